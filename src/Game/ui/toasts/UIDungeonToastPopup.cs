/*
 * Adds a rarity mark to the common toast: OnEnter switches the particles off and picks the mark by
 * skin, then leaves text, colours, place and duration to the base class.
 */
namespace Tovrin;

/// <summary>Names a dungeon, with the mark of its rarity.</summary>
public class UIDungeonToastPopup : UIToastPopup
{
    private Particles DungeonParticle = null!;
    private Picture RarityImg = null!;

    public override void OnEnter(string str, Color bgColor, Color strColor, float posY, ToastSkinType toastSkinType, float duration)
    {
        DungeonParticle.Object.SetActive(false);
        // Any other skin keeps the sprite that is already there.
        RarityImg.Sprite = toastSkinType switch
        {
            ToastSkinType.DungeonRarity0 => ResourceManager.GetSprite("ui_112"),
            ToastSkinType.DungeonRarity1 => ResourceManager.GetSprite("ui_114"),
            ToastSkinType.DungeonRarity2 => ResourceManager.GetSprite("ui_113"),
            _ => RarityImg.Sprite,
        };
        base.OnEnter(str, bgColor, strColor, posY, toastSkinType, duration);
    }
}
