/*
 * Shows a hero's potential as stars, with the bonuses now and after the next step and the price of
 * that step, and runs the purchase. OnClickUpgrade checks, Upgrade buys and starts the star's
 * animation, and Finish ends the busy state and redraws. Refreshes may arrive in between; while
 * IsBusy is set they leave stars, bonuses and button as they are.
 */
namespace Tovrin;

/// <summary>The second tab of a hero's page: three stars on Chalk's blackboard, each bought with old clothes.</summary>
public sealed class UIInformationPotential : UIInformationSummary
{
    private List<UIPotentialGrade> UIPotentialGrades = [];

    /// <summary>One for each <see cref="PotentialBonus.ValueType"/>.</summary>
    private List<Label> curStats = [];

    /// <inheritdoc cref="curStats"/>
    private List<Label> nextStats = [];
    private List<UIResourcePart> Costs = [];
    private Label RemarkText = null!;
    private Picture objBtn = null!;
    private SceneObject Finished = null!;

    private int Level => Logic_Potential.GetPotentialLv(Key);

    private bool CanRise => Hero is not null && !Logic_Potential.IsMaxLevel(Key);

    public override void OnRefresh()
    {
        if (Logic_Potential.GetPotentialData(Key) is not { } row) return;
        OnRefreshAsset();

        // What was bought shows when its star has landed.
        if (IsBusy) return;
        ShowSummary();
        for (var i = 0; i < UIPotentialGrades.Count; i++) UIPotentialGrades[i].OnRefresh(isUnlock: i < Level);
        RemarkText.Key = $"LocalizeTalent_Mark{Math.Min(Level, UIPotentialGrades.Count)}";
        // At the top level, or for a hero not owned, both bonuses are built from the same level,
        // so ShowBonuses finds no difference and hides the next values.
        ShowBonuses(new PotentialBonus(row, Level), new PotentialBonus(row, CanRise ? Level + 1 : Level));
    }

    public override void OnRefreshAsset()
    {
        // Runs even while busy, so the items shown keep up with the inventory during the
        // animation.
        infoView.OnRefreshPotentialItems();
        if (!IsBusy) OnRefreshUpgradeBtn();
    }

    public override void OnClickUpgrade()
    {
        if (IsBusy || !CanRise || Logic_Potential.GetPotentialData(Key) is null) return;
        if (Logic_Potential.NextPrice(Key).TrueForAll(static cost => UserDataManager.UserInventory.IsEnoughInventoryItem(cost.Item, cost.Amount))) Upgrade().Forget();
        else Toast.Show("LocalizeUIToast000000");
    }

    private async Task Upgrade()
    {
        // Read before the purchase, so that Finish can count up from the old strength.
        var before = Strength;
        // The index relies on Level having risen by the time the wait ends: a step from 1 to 2
        // animates the star at index 1.
        if (await WhileBusy(() => Logic_Potential.UpgradeAsync(Hero!)))
            UIPotentialGrades[Level - 1].OnPlayAnim(UnitData.type, () => Finish(before));
    }

    private void Finish(Vector3 before)
    {
        if (UserDataManager.UserTutorial.IsPlaying()) UIStateManager.Send(EventMessageKeys.COMPLETE_ANIM);
        // Must come before OnRefresh, which would otherwise return before it draws the new star
        // and bonuses.
        IsBusy = false;
        OnRefresh();
        CountUp(before, isNewLevel: false);
        infoView.Celebrate(UIPotentialGrade.ColorOf(UnitData.type));
    }

    private void ShowBonuses(PotentialBonus now, PotentialBonus next)
    {
        foreach (var kind in Enum.GetValues<PotentialBonus.ValueType>())
        {
            (curStats[(int)kind].Text, nextStats[(int)kind].Text) = (now.Text(kind), next.Text(kind));
            nextStats[(int)kind].Object.Parent!.SetActive(next[kind] != now[kind]);
        }
    }

    private void OnRefreshUpgradeBtn()
    {
        objBtn.Object.SetActive(CanRise);
        Finished.SetActive(!CanRise);
        // Finished replaces the button in two cases, and its text tells them apart: the hero is
        // not owned, or no level is left.
        Finished.GetBelow<Label>()!.Key = Hero is null ? "LocalizeHeroScreen_NotMet" : "LocalizeUICommon000011";

        var price = Logic_Potential.NextPrice(Key);
        objBtn.Sprite = ResourceManager.GetSprite(Logic_Potential.CanPay(price) ? "button-green" : "button-grey");
        for (var i = 0; i < Costs.Count; i++)
        {
            // The slots are fixed in number, so those beyond the price are hidden: one cost and
            // two slots leave the second off.
            Costs[i].Object.SetActive(i < price.Count);
            if (i < price.Count) Costs[i].Init(price[i].Item, price[i].Amount, UserDataManager.UserInventory.GetInventoryItemCount(price[i].Item));
        }
    }
}
