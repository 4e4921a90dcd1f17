namespace Tovrin;

/// <summary>One season of the abyss.</summary>
public sealed record AbyssScheduleData(TableAbyssScheduleData scheduleInfo)
{
    /// <summary>Null for a key without a row.</summary>
    public static AbyssScheduleData? Of(string? key) => TableAccess.GetTableAbyssScheduleData(key) is { } row ? new(row) : null;

    /// <summary>The season is over: whoever is Underfloor is shown out.</summary>
    public static void EndAbyss()
    {
        if (!LiveField.IsAbyss) return;
        UIStateManager.Send(EventMessageKeys.EndAbyssSeason);
        PrivilegeManager.Instance.StopReenter();
        UIManager.Instance.DeActiveAutoPopup();
        WorldBehind.SetControl(false);
        // A run that is still being built ends by itself as soon as it has begun.
        if (DungeonManager.AbyssSystem is not null && !DungeonManager.Instance.isCompleteLoading) return;
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        if (DungeonManager.AbyssSystem is not null) DungeonManager.Instance.EndDungeonSystem(false, ParameterValue.EXIT).Forget();
        else AskToClimbOut();
    }

    public static void AskToClimbOut() => UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Tell(
        UtilDunmere.Localize("LocalizeAbyssUI000018"), UtilDunmere.Localize("LocalizeAbyssUI000019"), static () => MapManager.Instance.ChangeMap(1, 0, false)));
}
