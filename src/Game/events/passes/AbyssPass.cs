/*
 * Presents the pass data kept in UserAbyss as a two-tier pass, and reads it anew at each access.
 * Outside an open season Group is null, which empties Rows and stops claims and level purchases in
 * Pass.
 */
namespace Tovrin;

/// <summary>The pass of a season Underfloor.</summary>
public sealed class AbyssPass : TwoTierPass
{
    public override TablePassGroupData? Group => UserDataManager.UserAbyss.HasOpenAbyssSeason() ? AbyssPassData.tblPass : null;

    public override int Level => Data.PassLv;

    public override int Exp => Data.CurPassExp;

    /// <summary>
    /// The subtraction binds before the ??, so a missing season gives 0; an end time 60 seconds
    /// ahead gives 60.
    /// </summary>
    public override long SecondsLeft => UserDataManager.UserAbyss.Season?.endTime - APIManager.GetNowUnixTime() ?? 0;

    public override bool IsShown => UserDataManager.UserTutorial.IsComplete(TUTORIAL_CONDITION.ABYSS) && Group is not null;

    public override bool IsBought => Data.CurrentPassActive;

    public override string Product => AbyssPassData.PassProduct;

    protected override string Reason => RSN_KEY.ABYSS_PASS;

    protected override (List<int> Free, List<int> Premium) Taken => (Data.FreePassRewards, Data.PremiumPassRewards);

    private static AbyssPassData Data => UserDataManager.UserAbyss.passData;

    protected override void AddExp(int exp) => Data.ForceAddExp(exp);
}
