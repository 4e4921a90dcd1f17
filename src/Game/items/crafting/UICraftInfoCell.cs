/*
 * Shows one material of a recipe as held against needed, and marks whether another recipe of the
 * same group takes something else in that place.
 */
namespace Tovrin;

/// <summary>One material of a recipe: what the player holds of what it takes.</summary>
public sealed class UICraftInfoCell : UIBaseCell
{
    private UIInventoryCell InventoryCell = null!;
    private Label titleText = null!;
    private Label costText = null!;
    private SceneObject objChange = null!;

    /// <param name="pos">Its place among the recipe's materials.</param>
    public void Initialize(TableCraftData recipe, int pos)
    {
        // ElementAt throws past the last material, so the caller must pass only places that the
        // recipe has.
        var (key, cost) = Recipes.Materials(recipe).ElementAt(pos);
        Initialize(key);
        Logic_ItemNavigation.SetInvenCellNonDisplayCount(InventoryCell, key);
        titleText.Text = UtilDunmere.Localize(InventoryCell.TableItemData?.name ?? "");
        var held = Logic_ItemNavigation.GetItemCount(key);
        costText.Text = $"{UtilDunmere.AddColor($"{held}", Prices.ColorOf(held >= cost))}/{cost}";

        var others = Recipes.GroupOf(recipe).Select(row => Recipes.Materials(row).ElementAtOrDefault(pos)).Where(other => other.Key is not null && other.Key != key).ToList();
        objChange.SetActive(others.Count > 0);
        // The note needs a shortage here and a way out: 3 held of 5, while 12 are held of another
        // material that takes 10.
        InventoryCell.SetNote(held < cost && others.Exists(static other => Logic_ItemNavigation.GetItemCount(other.Key) >= other.Count));
    }
}
