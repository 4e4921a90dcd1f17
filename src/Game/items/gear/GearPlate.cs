namespace Tovrin;

/// <summary>A piece's picture on the plate of its grade: the same in lists, slots and details.</summary>
public sealed class GearPlate : Component
{
    /// <summary>Of items.</summary>
    private const int NecklaceCategory = 107;

    private Picture BgImg = null!;
    private Picture ItemImg = null!;
    private Picture SymbolBgFront = null!;
    private SceneObject addOptionIcon = null!;

    public void Show(EquipmentItemData piece)
    {
        var engravings = Logic_SymbolOptions.GetOptionCount(piece);
        BgImg.Sprite = engravings == 2 ? ResourceManager.GetSprite("UI_Item_Symbol_04") : ResourceManager.GetItemBGSprite(piece.TableItemData.itemGrade);
        SymbolBgFront.Object.SetActive(engravings > 0);
        SymbolBgFront.Sprite = ResourceManager.GetSprite(engravings == 2 ? "UI_Item_Symbol_02" : "UI_Item_Symbol_01");
        (ItemImg.Sprite, ItemImg.Tint) = (ResourceManager.GetSprite(piece.TableItemData.image), Color.White);
        addOptionIcon.SetActive(piece.AddMains.Count > 0);
        Frame(piece.TableItemData.category is NecklaceCategory || (piece.Level > 0 && !piece.IsCrest()) ? 0.02f : 0.15f);
    }

    /// <summary>The shadow of what belongs here.</summary>
    public void ShowEmpty(int category)
    {
        BgImg.Sprite = ResourceManager.GetItemBGSprite(GRADE_TYPE.NONE);
        (ItemImg.Sprite, ItemImg.Tint) = (ResourceManager.GetItemDefaultSprite(category), ColorSet.EquipDisable.Faded(0.4f));
        SymbolBgFront.Object.SetActive(false);
        addOptionIcon.SetActive(false);
        Frame(0.15f);
    }

    /// <param name="edge">The share of the plate that stays free on each side.</param>
    private void Frame(float edge)
    {
        var layout = ItemImg.Layout;
        layout.Left = layout.Top = layout.Right = layout.Bottom = new Length(0, edge);
    }
}
