/*
 * Each public refresh looks up an icon, an amount and the amount that counts as full, and hands
 * them to Show, which alone writes to the picture, bar and label. Nothing is watched, so the gauge
 * keeps its last figures until a caller refreshes it.
 */
namespace Tovrin;

/// <summary>A small gauge of one stock: a resource, an item of the bag, or a hero's cards.</summary>
public class UIResourceBar : Component
{
    private const int FullPieces = 400;
    private const int FullItems = 1000;
    private const int FullCards = 100;

    private Picture imgIcon = null!;
    private Label txtCost = null!;
    private Bar imgFill = null!;
    private SceneObject BlankCardsObj = null!;

    public void OnRefresh(RESOURCE_TYPE type)
    {
        var user = UserDataManager.User;
        // Relies on the piece types standing together in the enum; they are measured against 400
        // instead of the user's maximum.
        var areCards = type is >= RESOURCE_TYPE.PIECE_NORMAL and <= RESOURCE_TYPE.PIECE_LEGEND;
        Show(TableAccess.GetResourceItemSprite(type), user.GetResource(type), areCards ? FullPieces : user.GetMaxResource(type), areCards);
    }

    public void OnRefreshItem(string itemKey) =>
        Show(ResourceManager.GetSprite(TableAccess.GetTableItemData(itemKey)?.image), UserDataManager.UserInventory.GetInventoryItemCount(itemKey), FullItems);

    /// <summary>Hides itself for a hero who hasn't joined.</summary>
    public void OnRefreshHero(string hKey)
    {
        if (UserDataManager.UserHero.FindHero(hKey) is { } hero)
            Show(ResourceManager.GetSprite(TableAccess.GetTableUnitData(hKey)?.icon), hero.Count, hero.TableGrowthData?.partCount ?? FullCards);
        else Object.SetActive(false);
    }

    /// <summary>
    /// The cast keeps the fraction: 100 of 400 fills 0.25, where whole numbers would give 0.
    /// </summary>
    private void Show(Sprite? icon, int amount, int most, bool areBlankCards = false)
    {
        (imgIcon.Sprite, imgFill.Value, txtCost.Text) = (icon, (float)amount / most, $"{amount}");
        BlankCardsObj.SetActive(areBlankCards);
    }
}
