/*
 * Holds the message names by which the demo's senders and listeners find each other, compared as
 * plain text. UISampleRunState maps each Open name to a popup state, while names such as OnToast
 * and OnMenuTab are picked up by sub-states in their OnEvent. A new popup needs both a name here
 * and a route there.
 */
namespace Tovrin;

/// <summary>The messages of the demo and its popups.</summary>
public static class ExampleEventName
{
    public const string OpenAlertPopup = "OpenAlertPopup";
    public const string OpenAttendancePopup = "OpenAttendancePopup";
    public const string OpenRewardPopup = "OpenRewardPopup";
    public const string OpenRatingUsPopup = "OpenRatingUsPopup";
    public const string OpenTermsAgreePopup = "OpenTermsAgreePopup";
    public const string OpenNetworkCheckPopup = "OpenNetworkCheckPopup";
    public const string OpenBattlePassPopup = "OpenBattlePassPopup";
    public const string OpenAttPromptPopup = "OpenAttPromptPopup";
    public const string OpenCloudDataPopup = "OpenCloudDataPopup";
    public const string OpenLanguagePopup = "OpenLanguagePopup";
    /// <summary>
    /// The text differs from the constant's name, so a sender that writes "OpenOptionPopup" by hand
    /// misses the route.
    /// </summary>
    public const string OpenOptionPopup = "OpenSettingPopup";
    public const string OnRewardAttendance = "OnRewardAttendance";
    public const string OnToast = "OnToast";
    /// <summary>
    /// Carries an int, the zero-based index into UISampleState.SubStateTypes.
    /// </summary>
    public const string OnMenuTab = "OnTab";
    public const string OnLanguage = "OnLanguage";
    public const string OnNewDay = "OnNewDay";
    public const string OnBattlePassRewardFree = "OnBattlePassRewardFree";
    public const string OnBattlePassRewardPremium = "OnBattlePassRewardPremium";
    public const string OnBattlePassReflash = "OnBattlePassReflash";
    public const string OnBattlePassPrevRewardFree = "OnBattlePassPrevRewardFree";
    public const string OnBattlePassPrevRewardPremium = "OnBattlePassPrevRewardPremium";
}
