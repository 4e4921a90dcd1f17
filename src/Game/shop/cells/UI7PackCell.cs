/*
 * Draws one day's normal and premium rewards from the saved pack, and claims them on a press. A
 * successful claim runs Init again, which reads the taken and due states anew.
 */
namespace Tovrin;

/// <summary>One day of the pack.</summary>
public sealed class UI7PackCell : Component
{
    private List<UIInventoryCell> nCell = [];
    private List<UIInventoryCell> pCell = [];
    private Label txtLimit = null!;
    private Picture imgBg = null!;
    private TableSDPData tblSDP = null!;

    private static Day7PackData Pack => UserDataManager.UserShop.sdpData;

    public void Init(TableSDPData day)
    {
        tblSDP = day;
        txtLimit.Text = UtilDunmere.LocalizeFormat("LocalizeShop_Day", day.index);
        // With GetLeftDay at 3, days 4 and up are grey.
        imgBg.SetGrey(day.index > Pack.GetLeftDay());
        Show(nCell, REWARD_GRADE.NORMAL);
        Show(pCell, REWARD_GRADE.PREMIUM);

        void Show(List<UIInventoryCell> cells, REWARD_GRADE grade) =>
            cells.ShowClaim(day.GetReward(grade), Pack.IsReceivedReward(grade, day.Key), Pack.IsReceivableReward(grade, day.Key), () => ClaimAsync(grade, day).Forget());
    }

    private async Task ClaimAsync(REWARD_GRADE grade, TableSDPData day)
    {
        // Sent before the claim is answered, so failed tries are logged too.
        LogManager.Send(LogData.Create("Log_SEASON_PASS").Add(ParameterKey.ACHIVE_CAT, RSN_KEY.LOGIN_FUND).Add(ParameterKey.TYPE, $"{grade}").Add(ParameterKey.ACHIVE_ID, day.index));
        if (!await Pack.ClaimAsync(grade, day, ShopClaim.PlaceOf(this))) return;
        UIStateManager.Send(EventMessageKeys.NEWBIE_SHOP_NOTE_UPDATE);
        // The cell may be gone after the wait; if not, it redraws the day it holds now.
        this.OrNull()?.Init(tblSDP);
    }
}
