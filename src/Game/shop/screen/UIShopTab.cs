namespace Tovrin;

/// <summary>A tab of the shop, in the top row or below it.</summary>
public class UIShopTab : UIButtonBase
{
    private Picture imgInner = null!;
    private SceneObject NoteObj = null!;

    public void SetNote(bool on) => NoteObj.SetActive(on);

    public void ActiveTab(bool on) => imgInner.Sprite = ResourceManager.GetSprite(on ? "button-yellow" : "button-brown");
}
