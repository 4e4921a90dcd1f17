namespace Tovrin;

/// <summary>The turns of day, week, month and season.</summary>
public sealed partial class UserDataManager
{
    /// <summary>Their lists of what can still be made today are out of date with the day.</summary>
    private static readonly Type[] CraftPopups = [typeof(UICraftPopupState), typeof(UICraftInfoPopupState), typeof(UICraftItemSelectPopupState)];

    public void ChangeDay()
    {
        Preferences.Set(TOWER, 0);
        Preferences.Set(LIMIT_POP, 0);
        AsOneStep(UserData.ChangeDay);
        AllCraftPopupClear();
        UIStateManager.Send(EventMessageKeys.SHOP_NOTE_UPDATE);
    }

    public void ChangeWeek() => AsOneStep(UserData.ChangeWeek);

    public void ChangeMonth() => AsOneStep(UserData.ChangeMonth);

    public void EndSeason(FIELD_TYPE fieldType) => AsOneStep(() => UserData.EndSeason(fieldType));

    public static void AllCraftPopupClear()
    {
        foreach (var popup in CraftPopups) UIStateManager.Send(EventMessageKeys.RemoveTypePopup, popup);
    }
}
