/*
 * Builds the compensation popup's parameter through the inherited Create; the arguments aren't
 * stored.
 */
namespace Tovrin;

public class UICompensationPopupParam : UIBasePopupParam<UICompensationPopupParam>
{
    public static UICompensationPopupParam Create(List<RewardData> rewards, string? title, Action? onClose) => Create();
}
