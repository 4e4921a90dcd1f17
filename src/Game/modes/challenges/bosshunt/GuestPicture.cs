/*
 * Paints a guest and his room by following two keys of his row, one into the dungeon table, the
 * other into the unit table.
 */
namespace Tovrin;

/// <summary>A guest of Late Checkout in his room.</summary>
public sealed class GuestPicture : Component
{
    private Picture MainImage = null!;
    private Standee GuestImage = null!;

    public void Show(TableBossHuntDungeonData row)
    {
        MainImage.Sprite = ResourceManager.GetSprite(TableAccess.GetTableDungeonData(row.dungeonKey)?.image);
        GuestImage.Sprite = ResourceManager.GetSprite(TableAccess.GetTableUnitData(row.bossKey)?.illust);
    }
}
