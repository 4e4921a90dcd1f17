/*
 * Handles the level button and the blank cards that stand in for missing pieces. OnClickUpgrade
 * checks what the player has and starts LevelUp, which lets LevelUpBill price and settle batches
 * until one comes out short, then announces the result. ShowUpgrade and ShowBlankCards draw the
 * matching buttons. _rising marks a purchase under way, and since saves and questions can outlast
 * the page, IsShown is checked before the page is touched again.
 */
namespace Tovrin;

/// <summary>Buying levels, and writing blank cards for them.</summary>
public sealed partial class UIInformationHero
{
    /// <summary>A long run of levels is saved on the server after every so many.</summary>
    public const int LIMIT_LEVEL_UP_COUNT = 39;

    private const string PubLesson = "TutorialGroup0002";

    /// <summary>Where calling cards come from, by grade.</summary>
    private static readonly string[] PICE_NAVI = ["ItemNavigation025", "ItemNavigation026", "ItemNavigation027", "ItemNavigation028"];

    private SceneObject GetObj = null!;
    private SceneObject lvUpLockBtn = null!;
    private SceneObject Finished = null!;
    private Picture UpgradeImg = null!;
    private Picture imgUpgradeBtnRes = null!;
    private Label txtUpgradeBtnCost = null!;
    private Label txtPieceCost = null!;
    private Picture imgPieceCost = null!;
    private Label lvUpLcokText = null!;
    private Toggle MaxLevelUp = null!;
    private GroupTint AllPieceConvertBtn = null!;
    private Picture BlankCardImg = null!;

    /// <summary>While his levels are bought.</summary>
    private UserHeroData? _rising;

    public bool IsMaxLevelUp
    {
        get => MaxLevelUp.IsOn;
        set => MaxLevelUp.IsOn = value;
    }

    /// <summary>
    /// Counts from 0 like the levels, so the text shows Cap + 1.
    /// </summary>
    private static int Cap => UserDataManager.UserHero.LimitLv;

    /// <summary>The pub, and in it the page on which this hero answers.</summary>
    private bool KnowsPub => UserDataManager.UserTutorial.IsComplete(PubLesson) && (!UnitData.IsAbyssHero || Logic_Abyss.IsEnterAbyss());

    /// <summary>Whoever lives Underfloor hears only the cards that are dropped there, in a season.</summary>
    private bool IsOutOfSeason => UnitData.IsAbyssHero && !UserDataManager.UserAbyss.HasOpenAbyssSeason();

    /// <summary>A save or a question may outlast the page.</summary>
    private bool IsShown => this.Exists() && infoView.IsEntered;

    private BlankCards Blanks => BlankCards.Of(UnitData.gradeType);

    public override void OnClickUpgrade()
    {
        // A second click during the count or the purchase would start another run on the same
        // hero.
        if (IsCounting || _rising is not null) return;
        if (Hero is null)
        {
            if (APIManager.IsInternetConnected(true) && KnowsPub) AskAtThePub();
            return;
        }
        if (Growth is not { } row) return;
        // The first obstacle decides the answer: pieces, then the resource, then the cap, and last
        // the connection. A hero at the cap who also lacks pieces is therefore sent for pieces.
        if (Pieces < row.partCount) PointToPieces(row.partCount);
        else if (!UserDataManager.User.CheckResource(row.requiredResource, row.resourceAmount, true)) return;
        else if (HeroLevel >= Cap) OnClickLockBtn();
        else if (APIManager.IsInternetConnected(true)) LevelUp(Hero).Forget();
    }

    public void OnClickLockBtn() => Toast.Show("LocalizeUIToast000017");

    public void OnClickConvertAllPiece()
    {
        if (Hero is not { } hero) return;
        if (HeroLevel >= Cap) Toast.Show("LocalizeUICommon000011");
        else if (Growth is null || Pieces >= Growth.partCount) return;
        else if (Blanks.Held == 0) Toast.Show("LocalizeUICommon000048", Blanks.Name);
        else AskToWrite(hero, Math.Min(Blanks.Held, Growth.partCount - Pieces));
    }

    private async Task LevelUp(UserHeroData hero)
    {
        // Taken before the first await and before any level is paid: the page may close meanwhile,
        // and the count needs the old strength to start from.
        var (unit, most, before) = (UnitData, IsMaxLevelUp ? LIMIT_LEVEL_UP_COUNT : 1, Strength);
        var firstLevel = hero.HeroLv;
        _rising = hero;
        try
        {
            while (true)
            {
                var bill = LevelUpBill.For(hero, unit, most);
                // A full batch may have more behind it, a shorter one can't. Eighty affordable
                // levels go as 39, 39 and 2; 78 end with an empty third bill, which still reports
                // what is lacking. The limit must stay above 1, or a single purchase would count
                // as full and buy on.
                var isLast = bill.Levels < LIMIT_LEVEL_UP_COUNT;
                bill.Settle(hero, showToast: isLast);
                if (isLast) break;
                await UtilDunmere.WaitSaveServerAsync("AUTO_LEVEL_UP", 0.35f);
            }
        }
        finally
        {
            // Reset even if a save throws, or the button would stay dead.
            _rising = null;
        }

        SoundManager.OnPlay("SOUND_ETC_0008");
        UIStateManager.Send(EventMessageKeys.UpdateHero, unit.Key);
        // The levels stand whether or not the page is open; what follows only shows them.
        if (!IsShown) return;
        OnRefresh();
        infoView.Celebrate(Color.Rgb(0xFFF0A0));
        if (Kind == LevelKind.Own) CountUp(before, isNewLevel: true);
        CelebrateSkills(unit, firstLevel, hero.HeroLv);
    }

    /// <summary>Only levels that teach something get a screen of their own.</summary>
    private static void CelebrateSkills(TableUnitData unit, int from, int to)
    {
        // SkillNews also yields the next skill beyond the new level, so rows above it are left
        // out. From 4 to 5 with the next skill at 10, no popup opens.
        if (!UserDataManager.Instance.IsPlayingTutorial() && UIAdvancementupPopupView.SkillNews(unit.category, from, to).Any(news => news.Row.level <= to))
            UIStateManager.Send(EventMessageKeys.OpenAdvancementPopup, UIAdvancementupPopupParam.Create(unit.Key, from, to));
    }

    private void AskAtThePub()
    {
        if (IsOutOfSeason) Toast.Show("LocalizeAbyssUI000030");
        else UIStateManager.Send(EventMessageKeys.OpenPubPopup, UIPubPopupParam.Create(UnitData.IsAbyssHero ? PubState.ABYSS : PubState.HERO, "HERO_INFO"));
    }

    private void PointToPieces(int needed)
    {
        // A negative grade uses the first entry, and the list must reach as far as the highest
        // grade that comes here.
        if (UnitData.IsAbyssHero) AskAtThePub();
        else UIStateManager.Send(EventMessageKeys.OpenItemNaviPopup, UIPopItemNavigationParam.Create(PICE_NAVI[Math.Max(0, (int)UnitData.gradeType)], needed, Key));
        // Out of season AskAtThePub has already shown a toast, and a second would cover the
        // reason.
        if (!IsOutOfSeason) Toast.Show("LocalizeUIToast000005");
    }

    private void AskToWrite(UserHeroData hero, int count)
    {
        var question = UtilDunmere.LocalizeFormat("LocalizeUICommon000080", Blanks.Name, count, UtilDunmere.Localize(UnitData.name), count);
        Question.Ask("LocalizeUICommon000081", question, Write);

        void Write()
        {
            // The count is the one named in the question. If the cards can't be written, there is
            // neither sound nor refresh.
            if (!Blanks.WriteFor(hero, count)) return;
            SoundManager.OnPlay("SOUND_ETC_0008");
            if (IsShown) OnRefresh();
        }
    }

    private void ShowBlankCards()
    {
        AllPieceConvertBtn.Object.SetActive(Hero is not null && Kind == LevelKind.Own);
        // Without a next level the need counts as 0, which any number of pieces meets, so the
        // button turns grey.
        AllPieceConvertBtn.SetGrey(HeroLevel >= Cap || Pieces >= (Growth?.partCount ?? 0) || Blanks.Held == 0);
        BlankCardImg.Sprite = ResourceManager.GetResourceSprite(Blanks.Resource);
    }

    /// <summary>
    /// Shows one of several faces: the way to the pub, a finished note, the level button or its
    /// locked form. With the switch for all levels on, the price is the sum of what can be paid; a
    /// bill with at least one level is sure to hold the next row's resource, so the lookup finds
    /// it.
    /// </summary>
    private void ShowUpgrade()
    {
        var canRise = Hero is not null && Growth is not null && !_showsContract;
        GetObj.SetActive(Hero is null && KnowsPub);
        Finished.SetActive(Hero is null ? !KnowsPub : !canRise);
        Finished.GetBelow<Label>()!.Key = Hero is null ? "LocalizeHeroScreen_NotMet" : _showsContract ? "LocalizeHeroScreen_Lent" : "LocalizeUICommon000011";
        MaxLevelUp.Object.SetActive(canRise);
        UpgradeImg.Object.SetActive(canRise && HeroLevel < Cap);
        lvUpLockBtn.SetActive(canRise && HeroLevel >= Cap);
        lvUpLcokText.Text = UtilDunmere.LocalizeFormat("LocalizeHeroScreen_Cap", Cap + 1);
        // Without a next level there is no price to write, and the button is already hidden.
        if (Growth is not { } row) return;

        var hasPieces = Pieces >= row.partCount;
        var hasResource = UnitData.IsAbyssHero || UserDataManager.User.GetResource(row.requiredResource) >= row.resourceAmount;
        // All the way costs all its levels; with nothing to pay them, the next one.
        var (cards, amount) = IsMaxLevelUp && Hero is { } hero && LevelUpBill.For(hero, UnitData, int.MaxValue) is { Levels: > 0 } bill
            ? (bill.Pieces, bill.Resources[row.requiredResource])
            : (row.partCount, row.resourceAmount);
        UpgradeImg.Object.GetBelow<Label>()!.Key = UnitData.IsAbyssHero ? "LocalizeHeroScreen_RankUp" : "LocalizeHeroScreen_LevelUp";
        // The colour follows the next level alone, even where the price shown covers many.
        UpgradeImg.Sprite = ResourceManager.GetSprite(hasPieces && hasResource ? "button-green" : "button-grey");
        // Borrows the picture that ShowBlankCards sets, so that has to run first.
        imgPieceCost.Sprite = UnitData.IsAbyssHero ? HeroLooks.Portrait(UnitData) : BlankCardImg.Sprite;
        txtPieceCost.ShowPrice(cards, hasPieces);
        imgUpgradeBtnRes.Object.Parent!.SetActive(!UnitData.IsAbyssHero);
        imgUpgradeBtnRes.Sprite = ResourceManager.GetResourceSprite(row.requiredResource);
        txtUpgradeBtnCost.ShowPrice(amount, hasResource);
    }
}
