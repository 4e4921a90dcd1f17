namespace Tovrin;

/// <summary>The pass that runs beside the season's, and pays the cards of a hero whom the player names. After the calendar's last turn it goes by the month.</summary>
public sealed class GrowthPass : TwoTierPass
{
    private const string HeroChoice = "Item006003";

    /// <summary>The last second before there was such a pass.</summary>
    private const long Introduced = 1725116399;

    private readonly SeasonPass _season = new();

    public override TablePassGroupData? Group => Data.CurrentPassData;

    public override int Level => Data.level;

    public override int Exp => Data.passExp;

    public override long SecondsLeft => _season.Group is null ? APIManager.MonthAfter(APIManager.GetNowUnixTime()) - APIManager.GetNowUnixTime() : _season.SecondsLeft;

    public override bool IsShown => SeasonPass.IsOpen && Group is not null && APIManager.GetNowUnixTime() > Introduced;

    public override bool IsBought => Data.CurrentPassActive;

    public override string Product => GrowthPassData.PASS_SHOP_KEY;

    public TableUnitData? Hero => TableAccess.GetTableUnitData(Data.selectKey);

    protected override string Reason => RSN_KEY.GROWTH_PASS;

    protected override (List<int> Free, List<int> Premium) Taken => (Data.FreePassRewards, Data.PremiumPassRewards);

    private static GrowthPassData Data => Shop.gPassData;

    public override RewardData RewardOf(TablePassItemData row, int tier) =>
        IsChoice(row, tier) && Hero is { } hero && Logic_Shop.CardsOf(hero.Key) is { } cards ? new RewardData(cards.Key, row.premiumAmount) : base.RewardOf(row, tier);

    public override void Reach(TablePassItemData row, int tier, Vector2 place)
    {
        if (IsChoice(row, tier) && Hero is null) ChooseHero();
        else base.Reach(row, tier, place);
    }

    /// <summary>The first bought reward fixes the choice; whoever has made none by then may still make one.</summary>
    public void ChooseHero()
    {
        if (Hero is not null && !Data.ChangeableHeroKey())
        {
            Toast.Show("LocalizeEvents_HeroFixed");
            return;
        }
        var question = new HeroSelectData(Data.selectKey, GRADE_TYPE.LEGEND, UIHeroSelectPopupType.CONTRACT, UNIT_ATTRIBUTE.NONE);
        UIStateManager.Send(EventMessageKeys.OpenHeroSelectPopup, UIHeroSelectPopupParam.Create(question, static (hero, isChanged) =>
        {
            if (isChanged) Data.SetSelectHeroKey(hero);
            UserDataManager.Instance.OnSaveData(UserDataType.SHOP);
            UIHeroSelectPopupView.Close();
            UIStateManager.Send(EventMessageKeys.Update_SeasonPass);
        }));
    }

    protected override void AddExp(int exp) => Data.AddPassExp(exp);

    private static bool IsChoice(TablePassItemData row, int tier) => tier == Premium && row.premiumReward == HeroChoice;
}
