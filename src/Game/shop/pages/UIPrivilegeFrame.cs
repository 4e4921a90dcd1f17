/*
 * Hands Tick one action that refreshes the privilege cells in turn.
 */
namespace Tovrin;

public sealed class UIPrivilegeFrame : UIShopSubFrameBase
{
    private List<UIShopPrivilegeCell> cell = [];

    public override void OnRefresh() => Tick(() => cell.ForEach(static privilege => privilege.OnRefresh()));
}
