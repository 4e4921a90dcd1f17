/*
 * Declares the hero information popup's types; Create returns a new parameter object that keeps
 * none of its arguments.
 */
namespace Tovrin;

public sealed class UICCDetailPopover : UIBasePopover;

public enum ManagementParent { Management }

public enum UIHeroInfoState { HERO }

public class UIHeroInformationPopupParam
{
    public static UIHeroInformationPopupParam Create(string key, ManagementParent parent, UIHeroInfoState state) => new();
}

public class UIHeroInformationPopupState : BaseUISubState;
