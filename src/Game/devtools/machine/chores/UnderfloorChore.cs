/*
 * Makes one round trip to the abyss field, in a fixed order: down, stages, shop, privilege,
 * crafting, cards, dressing, and up again. Do runs the errands, and each of them opens its own
 * popup and closes it before the next begins. A full bag skips the stages and the crafting, but
 * not the rest. The mimic can turn up between stages or as a popup elsewhere, and both ways lead
 * to Meet.
 */
namespace Tovrin;

/// <summary>A trip Underfloor: stage after stage until one is lost, then the shop, the recipes, the pub and the Coat Stand there, and back upstairs.</summary>
public sealed class UnderfloorChore() : DressingChore(FIELD_TYPE.ABYSS)
{
    private const int MostStages = 5;
    private const int MostPurchases = 6;

    /// <summary>The Hall has no corrosion, and so no rank: he leaves it as soon as this theme opens.</summary>
    private const int Larder = 1;

    /// <summary>The lesson leaves him down there.</summary>
    public override bool IsDue => Abyss.HasOpenAbyssSeason() && (Sees("GoDown") || (Sees("Map") && Logic_Abyss.IsEnterAbyssFull()));

    public override double Rest => 7200;

    public override ChoreOrder Order => ChoreOrder.Fight;

    private static UserAbyss Abyss => UserDataManager.UserAbyss;

    /// <summary>
    /// Only the mimic is answered here; null is given for every other popup.
    /// </summary>
    protected internal override Task? Answer(BaseUISubState popup) => popup.OwnerView is UIAbyssMimicPopupView mimic ? Meet(mimic) : null;

    protected override async Task Do()
    {
        // He may be down there already when the chore begins, and then there is no journey to
        // make.
        if (!LiveField.IsAbyss)
        {
            await Press("Map", "FOCUS_ABYSS");
            await Until(static () => Sees("GoDown"), "the party is Underfloor", 60);
            await Home();
        }
        if (!Logic_InventoryCheck.IsFull(FIELD_TYPE.ABYSS)) await GoDown();
        if (!HasSeen(typeof(UIPackageAbyssPrivilegeState))) await PressAll("Privilege", most: 1);
        await Shop();
        await ReadPrivilege();
        await Craft();
        await DropCards();
        // The Coat Stand is visited only when there is something better to wear, and left out when
        // it is not built.
        if (CanDressBetter && await Visit(BuildingKeys.CoatStand)) await Dress();
        await CloseAll();
        await Press("Upstairs", "OkBtn");
        await Until(static () => !LiveField.IsAbyss, "the party is upstairs", 60);
        await Home();
    }

    /// <summary>
    /// Compares the held draw currency with the price of that many draws, so an exact sum is
    /// enough.
    /// </summary>
    private static bool Affords(int draws) => User.GetResource(RESOURCE_TYPE.ABYSS_GACHA) >= Logic_PubAbyss.CostOf(draws);

    private async Task GoDown()
    {
        await Press("GoDown");
        await Await<UIAbyssSelectDungeonPopupView>();
        await TryPress("HelpNote");
        if (!HasSeen(typeof(UIAbyssRankPopupState))) await PressAll("Ranking", most: 1);
        await ReadRanking();
        // Theme1 is taken when state group 0 of the season is open, and Theme0 otherwise, also
        // when there is no season at all.
        var theme = Abyss.Season?.GetStateGroup(0) == AbyssEventState.Open ? Larder : 0;
        // Asked before the theme is pressed. If the category differs from the present one, the
        // press brings up a question, which OkBtn answers.
        var givesUp = !Abyss.SameAbyssCategory(theme);
        await Press($"Theme{theme}");
        if (givesUp) await Press("OkBtn");
        for (var stages = 1; ; stages++)
        {
            // Either the choice of ways or the mimic may come first. The mimic has to be dealt
            // with before the ways can be awaited.
            await Until(static () => Eyes.Popup?.OwnerView is UIAbyssRandomDungeonPopupView or UIAbyssMimicPopupView, "the way goes on");
            if (Open<UIAbyssMimicPopupView>() is not null) await Meet(await Await<UIAbyssMimicPopupView>());
            await Await<UIAbyssRandomDungeonPopupView>();
            await Press("Way0", "Enter");
            await PlayStage();
            // The tests stand in this order so that Deeper is pressed only when another stage is
            // wanted: not after the fifth, and not with a full bag. After a lost stage there is no
            // Deeper to press, which ends the loop too.
            if (stages == MostStages || Logic_InventoryCheck.IsFull(FIELD_TYPE.ABYSS) || !await TryPress("Deeper", 3)) break;
        }
        await Press("Done");
        await Home();
    }

    private async Task ReadRanking()
    {
        await Press("Ranking");
        var ranking = await Await<UIAbyssRankPopupView>();
        // The popup is locked against closing until then, and the way back below has to close it.
        await Until(() => !ranking.IsCloseLock, "the ranking has come");
        if (await TryPress("Rewards")) await Await<UIRankRewardPopupView>();
        await BackTo<UIAbyssSelectDungeonPopupView>();
    }

    private async Task PlayStage()
    {
        // The skill counts as charged when its points have reached their maximum and its button
        // can be seen as well.
        static bool IsCharged() => DungeonManager.AbyssSystem?.globalCondiSKill is { } skill && skill.curPt >= skill.maxPt && Sees("SeasonSkill");
        static bool IsOver() => Open<UIAbyssResultPopupView>() is not null;
        // The last stage's system may still be there, so it must be one that has not ended, with
        // the heroes under control.
        await Until(static () => DungeonManager.AbyssSystem is { IsEnd: false } && HeroManager.Instance.Control, "the stage begins", 60);
        while (UserDataManager.UserHero.AutoPlayType != 0 && await TryUntil(static () => IsCharged() || IsOver(), 200) && !IsOver()) await TryPress("SeasonSkill");
        var result = await Fight<UIAbyssResultPopupView>();
        await Until(() => !result.IsCloseLock, "the result stands");
    }

    /// <summary>One blow, if he can spare the gold.</summary>
    private async Task Meet(UIAbyssMimicPopupView mimic)
    {
        // A blow is struck only at an idle mimic and with ten times its price in gold: at a price
        // of 300 he needs 3000. Answer is pressed afterwards whether he struck or not.
        if (mimic.state == UIAbyssMimicPopupView.STATE.IDLE && Eyes.Gold >= 10 * UtilDunmere.DefineInt("Define_ABYSS_MIMIC_ATTACK_COST") && await TryPress("Attack")) await Wait(3);
        await TryPress("Answer");
    }

    private async Task Shop()
    {
        await Press("UnderfloorShop");
        await Await<UIAbyssShopPopupView>();
        for (var bought = 0; bought < MostPurchases; bought++)
        {
            // Looks for an affordable cell anew on each turn, since every purchase lowers what is
            // left to spend. When none is found, the shopping ends before the limit.
            if (!await TryPress(static button => button.Name == "Buy" && button.Object.GetAbove<UIAbyssScheduleRewardCell>()!.IsAffordable)) break;
            await Press("Confirm");
            await BackTo<UIAbyssShopPopupView>();
        }
        await CloseAll();
    }

    /// <summary>He only looks: it is paid at the till.</summary>
    private async Task ReadPrivilege()
    {
        await Press("Privilege");
        await Await<UIPackageAbyssPrivilegeView>();
        await CloseAll();
    }

    /// <summary>One piece for his screws.</summary>
    private async Task Craft()
    {
        // The last recipe on offer that nothing forbids is taken, and null means that there is
        // none. This is settled before the bag is opened, so that no popup is left behind when
        // there is nothing to make.
        var recipe = Recipes.OnOffer((int)UICraftPopupView.INVEN_TAB.Abyss, Recipes.AnyType).FindLast(static row => Recipes.Refusal(row) is null);
        if (recipe is null || Logic_InventoryCheck.IsFull(FIELD_TYPE.ABYSS) || !await TryPress("Bag")) return;
        await Press("Craft");
        await Await<UICraftPopupView>();
        await Press("UnderfloorTab");
        await Press(button => button.Get<UICraftCell>()?.Key == recipe.itemKey, $"the recipe of {recipe.itemKey}");
        await Press("Make");
        await Until(() => Recipes.Refusal(recipe) is not null, $"{recipe.itemKey} is made");
        await CloseAll();
    }

    private async Task DropCards()
    {
        if (!Affords(1) || !await Visit(BuildingKeys.Pub)) return;
        await Await<UIPubPopupView>();
        // A hero is wished for only if none has been chosen yet; an earlier choice is kept.
        if (Abyss.pubData.GetUserSelectReward() is null)
        {
            await Press("Wish");
            await Await<UIHeroSelectPopupView>();
            await Press(static button => button.Get<UIHeroRecCell>() is not null, "a hero");
            await Press("Confirm");
        }
        // The limit counts presses, not cards: six handfuls are allowed just as six single draws
        // are.
        for (var bought = 0; bought < MostPurchases && Affords(1); bought++)
        {
            // The largest draw is taken while the currency covers it, and single ones use up the
            // remainder.
            await Press(Affords(Logic_PubAbyss.MaxCount) ? "Handful" : "One", "Draw");
            await Until(static () => Open<UIPubPopupView>() is { IsCloseLock: false }, "the cards are answered");
        }
        // The track is opened only if at least one of its rewards can be received now.
        if (Logic_PubAbyss.GetAccRewardItemList().Exists(Logic_PubAbyss.IsReceivable))
        {
            await Press("Track");
            await PressAll(static button => button.Object.GetAbove<UIAbyssAccRewardCell>()?.IsReceivable() == true);
        }
        await CloseAll();
    }

    /// <returns>False where the town has not built it yet.</returns>
    private async Task<bool> Visit(string key)
    {
        // Being built is not enough: the building must also have an actor on the map, since that
        // is what he walks to.
        if (!UserDataManager.UserBuilding.IsBuild(key) || MapManager.Instance.BuildingActors.Find(actor => actor.Key == key) is not { } building) return false;
        await Enter(building);
        return true;
    }
}
