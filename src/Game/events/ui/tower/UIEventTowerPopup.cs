/*
 * Shows the entrance of an event's tower: the chosen floor with its first reward, the favoured
 * heroes, the stat bonuses, and the ways to the ranking and the shop. OnEnterEvent loads the world
 * record and the floors and starts at the stored LvC; the arrows then move curLv, and OnRefresh
 * redraws what depends on it. Entering writes curLv back to LvC and goes on to the bonfire popup
 * or straight into the tower. Events flagged NEWBIE_TOWER get other pictures, party advice and a
 * clock for the next tower event.
 */
namespace Tovrin;

/// <summary>The door of an event's candle.</summary>
public class UIEventTowerPopupParam : UIEventPopupParam<UIEventTowerPopupParam>
{
    public override void Initialize()
    {
        base.Initialize();
        (PopupPath, PopupName) = (EventFolder, "UIEnterEventTowerPopup");
    }

    public override void Sample(SampleContent content) => eventKey = EventSamples.Candle(content);
}

public class UIEventTowerPopupModel : UIBasePopupModel<UIEventTowerPopupParam>;

[OpenedBy(EventMessageKeys.OpenEventTowerPopup)]
public class UIEventTowerPopupState : UIEventPopupState<UIEventTowerPopupModel, UIEventTowerPopupView>;

public class UIEventTowerPopupView : UIEventPopupView<UIEventTowerPopupModel>
{
    private Label LevelText = null!;
    private Label MaxText = null!;
    private SceneObject LeftBtn = null!;
    private SceneObject RightBtn = null!;
    private UIInventoryCell InventoryCelll = null!;
    private SceneObject RankObj = null!;
    private SceneObject ShopObj = null!;
    private Picture imgRewardBtn = null!;
    private SceneObject objBuff = null!;
    private List<Picture> imgHero = [];
    private Label txtBuffHeroDesc = null!;
    private List<Picture> imgStatIcon = [];
    private List<Label> txtStatValue = [];
    private SceneObject objAdvice = null!;
    private Label txtRLv = null!;
    private Label txtRCnt = null!;
    private SceneObject objBTab = null!;
    private EventClock txtBLeftTime = null!;
    private List<TableEventTowerData> tblEventTower = [];
    private WorldEventData _world = null!;
    /// <summary>
    /// The chosen floor from 0: the index into tblEventTower, and shown as curLv + 1.
    /// </summary>
    private int curLv;
    /// <summary>
    /// True while an entry is under way, and afterwards if OnEnterTower answered true; it holds
    /// back a second direct entry.
    /// </summary>
    private bool isClick;

    private bool IsNewbie => Record.HasFlag(EVENT_ELEMENT_FLAG.NEWBIE_TOWER);

    public override void OnRefresh()
    {
        (LevelText.Text, MaxText.Text) = ($"{curLv + 1}", UtilDunmere.LocalizeFormat("LocalizeUIRegion000005", tblEventTower.Count));
        LeftBtn.SetActive(curLv > 0);
        // Stops at LvM or at the last floor, whichever is lower: with an LvM of 7 and 5 floors the
        // arrow disappears at index 4.
        RightBtn.SetActive(curLv < Math.Min(_world.LvM, tblEventTower.Count - 1));
        RankObj.SetActive(Record.HasFlag(EVENT_ELEMENT_FLAG.RANKING) && Record.IsRanked);
        // Shows the first entry of each list; a floor that lacks either leaves the cell untouched.
        if (tblEventTower.ElementAtOrDefault(curLv) is { firstReward: [var prize, ..], reawrdCount: [var count, ..] })
        {
            InventoryCelll.Initialize(new RewardData(prize, count));
            InventoryCelll.SetCheck(_world.IsReceivedReward(curLv));
        }
        var (levels, sizes) = (UtilDunmere.DefineInts("Define_EVENTTOP_RCD_PARTY_LEVEL"), UtilDunmere.DefineInts("Define_EVENTTOP_RCD_PARTY_COUNT"));
        // Past the end of either list the texts below fall back to a default, so the advice is
        // hidden there.
        objAdvice.SetActive(IsNewbie && curLv < levels.Count && curLv < sizes.Count);
        (txtRLv.Text, txtRCnt.Text) = ($"{levels.ElementAtOrDefault(curLv)}", $"{sizes.ElementAtOrDefault(curLv)}");
    }

    public void OnClickArrow(int value)
    {
        // A step past either end stays put: from 0 a value of -1 gives 0, and from an LvM of 3 a
        // value of 1 gives 3.
        curLv = Math.Clamp(curLv + value, 0, _world.LvM);
        OnRefresh();
    }

    /// <summary>Where the event has a party of its own, that is chosen first.</summary>
    public void OnEnterTower()
    {
        // Stored before the ways part, because the bonfire popup is handed the record but not the
        // floor.
        _world.LvC = curLv;
        if (Record.HasFlag(EVENT_ELEMENT_FLAG.BONFIRE))
            UIStateManager.Send(EventMessageKeys.OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.EVENT_TOWER, UNIT_ATTRIBUTE.NONE, Record));
        else if (!isClick) EnterAsTheyAre().Forget();
    }

    public void OnClickEventRank() => Logic_Event.OnClickRank(Record);

    public void OnClickEventShop() => Logic_Event.OnClickRewardShop(Row.Key);

    public void OnBtnHeroTower() => Toast.Show("LocalizeEvents_NextCandleLocked");

    protected override void OnEnterEvent()
    {
        (_world, tblEventTower) = (Record.worldData ?? new(Row), Row.GetFloors());
        curLv = _world.LvC;
        ShopObj.SetActive(Row.HasEventRewardShop());
        imgRewardBtn.Sprite = Row.GetRewardShopIconSprite();
        // A tower without the newbie flag looks for no successor, so its tab stays hidden, as it
        // does when the next key has no row.
        var next = IsNewbie ? TableAccess.GetTableEventInfoData(Logic_Event.GetNextTowerEventKey()) : null;
        objBTab.SetActive(next is not null);
        if (next is not null) txtBLeftTime.Follow(next);
        ShowFavoured();
        ShowBonuses();
        OnRefresh();

        // The question lies over this popup, which has to be open first.
        if (Record.HasFlag(EVENT_ELEMENT_FLAG.RANKING)) UtilDunmere.WaitFrame(static () => APIManager.Instance.SetNickname(null), 1);
    }

    private async Task EnterAsTheyAre()
    {
        isClick = true;
        // The flag was set before this wait, so a second click meanwhile starts nothing; an answer
        // of false opens the way for another try.
        isClick = await _world.OnEnterTower(curLv, true);
    }

    /// <summary>
    /// Lays the favoured heroes over the picture slots and names up to three of them. The newbie
    /// tower is handled apart and doesn't read the preset's heroes.
    /// </summary>
    private void ShowFavoured()
    {
        if (IsNewbie)
        {
            ShowSomebodyAtTheTop();
            return;
        }
        var heroes = Row.tblPreset.targetHeros.ConvertAll(TableAccess.GetTableUnitData);
        objBuff.SetActive(heroes.Count > 0);
        // A lone hero goes to the last slot. With 3 pictures first is 2, so slots 0 and 1 look up
        // -2 and -1, find nobody and are hidden, and slot 2 gets hero 0.
        var first = heroes.Count == 1 ? imgHero.Count - 1 : 0;
        foreach (var (slot, picture) in imgHero.Index())
        {
            var hero = heroes.ElementAtOrDefault(slot - first);
            picture.Object.SetActive(hero is not null);
            // The place goes by slot and not by hero, so a lone hero stands where the last slot
            // belongs.
            if (hero is not null) (picture.Sprite, picture.Object.LocalPosition) = (ResourceManager.GetSprite(hero.illust), Row.tblPreset.GetHeroPos(slot));
        }
        txtBuffHeroDesc.Text = UtilDunmere.LocalizeFormat("LocalizeSeasonEventUiInfo9", NameOf(0), NameOf(1), NameOf(2));

        string NameOf(int index) => heroes.ElementAtOrDefault(index) is { } hero ? UtilDunmere.Localize(hero.name) : "";
    }

    /// <summary>The first candle favours nobody. Who waits up there is a surprise.</summary>
    private void ShowSomebodyAtTheTop()
    {
        objBuff.SetActive(false);
        foreach (var (slot, picture) in imgHero.Index())
        {
            // Slots 0 and 1 are hidden; from slot 2 on the same fixed picture is shown in place of
            // a hero.
            picture.Object.SetActive(slot > 1);
            if (slot > 1) (picture.Sprite, picture.Object.LocalPosition) = (ResourceManager.GetSprite("UI_Event_008"), Row.tblPreset.GetHeroPos(slot));
        }
    }

    private void ShowBonuses()
    {
        foreach (var (slot, icon) in imgStatIcon.Index())
        {
            var bonus = TableAccess.GetTableUpgradeStatData(Row.GlobalUpgradeStat.ElementAtOrDefault(slot));
            // Hides the icon's parent and not just the icon, so whatever else hangs under that
            // parent goes with it.
            icon.Object.Parent!.SetActive(bonus is not null);
            if (bonus is null) continue;
            // Multipliers and values up to 1 are shown as percentages: 0.15 becomes 15%, and a
            // multiplier of 1.5 becomes 150%. An added 20 stays 20.
            var value = bonus.upgradeType == ADDITION_TYPE.MULTIPLICATION || bonus.addValue <= 1 ? $"{UtilDunmere.ToIntRound(bonus.addValue * 100)}%" : $"{bonus.addValue}";
            icon.Sprite = ResourceManager.GetSprite(bonus.icon);
            // Labels are matched to icons by slot, so there must be a label for each icon that
            // gets a bonus. The value is first put into the bonus's own description, and that into
            // the shared line.
            txtStatValue[slot].Text = UtilDunmere.LocalizeFormat("LocalizeSeasonEventUiDesc0", UtilDunmere.LocalizeFormat(bonus.descStrKey, value));
        }
    }
}
