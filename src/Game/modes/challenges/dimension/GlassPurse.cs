/*
 * Reads both glass balances from the player's data at each Show and keeps nothing, so Show has to
 * run again after glass is spent.
 */
namespace Tovrin;

/// <summary>The player's keyhole glass of both kinds.</summary>
public sealed class GlassPurse : Component
{
    private Label DimensionText = null!;
    private Label RedText = null!;

    public void Show()
    {
        DimensionText.Text = UtilDunmere.IntToHighstring(UserDataManager.User.GetResource(RESOURCE_TYPE.DIMENSIONAL_STONE));
        RedText.Text = UtilDunmere.IntToCommaString(UserDataManager.User.GetResource(RESOURCE_TYPE.RED_DIMENSIONAL_STONE));
    }
}
