/*
 * Lets the player pick a dungeon key and shows the dungeon that it opens. A Click_Map_Item message
 * reaches the state, which hands the key to SetItem; that looks up the item and its dungeon and
 * starts CorUnlock. The routine dims the old picture, has OnRefresh fill in the new one, brings it
 * up again and sends COMPLETE_DUNGEON_ANIM. IsCloseLock is shared with the paying and sweeping
 * half of the class: while it is set, choosing, entering and sweeping return at once. Until a key
 * is chosen _dungeon is null, and OnRefresh changes nothing.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Before the Cupboard: a key is chosen, and the door shows where it leads.</summary>
public class UIDungeonPopupParam : UIBasePopupParam<UIDungeonPopupParam>
{
    public override void Sample(SampleContent content) => HeroSamples.Load(content);
}

public class UIDungeonPopupModel : UIBasePopupModel<UIDungeonPopupParam>;

[OpenedBy(EventMessageKeys.OpenDungeonPopup, blur: true)]
public class UIDungeonPopupState : UIBasePopupState<UIDungeonPopupModel, UIDungeonPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // A message whose parameter is not a string is passed over, as is one that comes while
        // there is no view.
        if (msg.Msg == EventMessageKeys.Click_Map_Item && msg.InParams.TryCast<string>(out var key)) View?.SetItem(key);
    }
}

/// <summary>While its close lock is set it is busy, and its buttons do nothing.</summary>
public partial class UIDungeonPopupView : UIBasePopupView<UIDungeonPopupModel>
{
    private GroupTint LockGroup = null!;
    private GroupTint UnLockGroup = null!;
    private Picture TitleImg = null!;
    private Particles PortalBurst = null!;
    private Label NameText = null!;
    private Label DifficultyText = null!;
    private Label DescText = null!;
    private Label MapItemText = null!;
    private Label LvLimitText = null!;
    private SceneObject LvLcokObj = null!;
    private Picture MapBGImg = null!;
    private Picture MapIconImg = null!;
    private UIDungeonMapCount UIDungeonMapCount = null!;
    private UIPowerDiff UIPowerDiff = null!;
    private RewardRow Rewards = null!;
    private SceneObject UnknownObj = null!;
    private Button EnterBtn = null!;
    private Button SelectBtn = null!;
    private UIButtonBase objSweep = null!;
    private SceneObject autoToggle = null!;
    private SceneObject AgainLock = null!;

    /// <summary>
    /// Set together with _dungeon in SetItem, so that the key that is spent and the dungeon that is
    /// entered belong together.
    /// </summary>
    private string _itemKey = "";
    /// <summary>
    /// Null before the first choice, and also when the item's itemDetailKey has no dungeon row;
    /// refreshing and entering both stop on null.
    /// </summary>
    private TableDungeonData? _dungeon;

    private static UserInventory Bag => UserDataManager.UserInventory;

    private static bool HasAdSkip => UserDataManager.UserShop.AdSkip;

    public override void OnEnter(UIDungeonPopupModel model)
    {
        base.OnEnter(model);
        WorldBehind.ReleaseJoystick();
        // Set before the hint text below, which reads it back to tell a bag with keys from one
        // without.
        SelectBtn.IsEnabled = !Bag.EmptyInventoryItemByType(ITEM_TYPE.MAP);
        // Stays off until OnRefresh has a dungeon and can compare the levels.
        EnterBtn.IsEnabled = false;
        DescText.Key = "LocalizeDungeonExplanation000000";
        MapItemText.Key = SelectBtn.IsEnabled ? "LocalizeDungeonExplanation000002" : "LocalizeDungeonExplanation000003";
        // The stored wish alone is not enough: without AdSkip the toggle shows as off, even if the
        // preference is still on.
        autoToggle.SetActive(PlayerPrefsManager.AutoReenter && HasAdSkip);
        AgainLock.SetActive(!HasAdSkip);
        UserDataManager.UserTutorial.CheckTutorial(TUTORIAL_CONDITION.SDUNGEON_POPUP);
    }

    public void SetItem(string key)
    {
        // An unknown key leaves the earlier choice and its picture as they were.
        if (TableAccess.GetTableItemData(key) is not { } item) return;
        (_itemKey, _dungeon) = (key, TableAccess.GetTableDungeonData(item.itemDetailKey));
        objSweep.Object.SetActive(Logic_Dungeon.GetSweepData(key) is not null);
        (MapBGImg.Sprite, MapIconImg.Sprite) = (ResourceManager.GetItemBGSprite(item.itemGrade), ResourceManager.GetSprite(item.image));
        MapItemText.Key = item.name;
        // A key chosen during the animation must end the running routine first, or two of them
        // would fade the same groups. The stopped one may leave IsCloseLock set; the new CorUnlock
        // clears it at its end.
        StopRoutines();
        StartRoutine(CorUnlock());
    }

    public override void OnRefresh()
    {
        if (_dungeon is not { } dungeon) return;
        // Levels count from 0 here, while the text below adds 1 for the player. With a limitLv of
        // 9, level 8 is locked, level 9 may enter, and the label says 10.
        var (isLocked, difficulty) = (UserDataManager.User.Level < dungeon.limitLv, Difficulty.Of(dungeon));
        LockGroup.Object.SetActive(false);
        UnknownObj.SetActive(false);
        UnLockGroup.Object.SetActive(true);
        (DescText.Key, NameText.Key, EnterBtn.IsEnabled) = ("LocalizeDungeonExplanation000001", dungeon.name, !isLocked);
        TitleImg.Sprite = ResourceManager.GetSprite(dungeon.image);
        TitleImg.SetGrey(isLocked);
        LvLcokObj.SetActive(isLocked);
        LvLimitText.Text = UtilDunmere.LocalizeFormat("LocalizeCupboardFromLevel", dungeon.limitLv + 1);
        DifficultyText.Show(difficulty);
        UIPowerDiff.Initialize(dungeon.power, difficulty);
        // Shown unasked only from HARD upwards. OnClickInfo can flip it, but the next refresh sets
        // it by difficulty again.
        UIPowerDiff.Object.SetActive(difficulty >= DIFFICULTY_TYPE.HARD);
        UIDungeonMapCount.Object.SetActive(true);
        // A run takes one key, hence the 1. The count only colours the label; EnterBtn depends on
        // the level, and the key itself is checked on paying.
        UIDungeonMapCount.SetCount(Bag.GetInventoryItemCount(_itemKey), 1);
        Rewards.Preview(dungeon.displayItems);
    }

    public override void OnClear() => Rewards.Clear();

    public void OnClickSelectMap()
    {
        if (!IsCloseLock) UIStateManager.Send(EventMessageKeys.OpenTresureMapPopup);
    }

    public void OnClickInfo() => UIPowerDiff.Object.SetActive(!UIPowerDiff.Object.IsSwitchedOn);

    public void OnBtnAuto()
    {
        // The assignment stores the new preference and passes it on to the toggle in one step.
        // Without AdSkip the stored value becomes false whatever it was, and the popup for
        // removing ads is opened instead.
        autoToggle.SetActive(PlayerPrefsManager.AutoReenter = HasAdSkip && !PlayerPrefsManager.AutoReenter);
        AgainLock.SetActive(!HasAdSkip);
        if (!HasAdSkip) UIStateManager.Send(EventMessageKeys.OpenRemoveAdsPopup, UIRemoveAdsPopupParam.Create(RSN_KEY.DUNGEON_BONUS));
    }

    /// <summary>
    /// Asked at every step and not only in OnRefresh, so the button follows changes that happen
    /// while the popup stands open.
    /// </summary>
    protected override void OnStep() => objSweep.IsIdle = !Logic_Dungeon.IsSweepable();

    /// <summary>The door shakes, gives way, and the room behind it comes out of the dark.</summary>
    private IEnumerator CorUnlock()
    {
        IsCloseLock = true;
        SoundManager.OnPlay("SFX_0015");
        Tween.Punch(MapBGImg.Object, 0.2f, 0.3f);
        // The locked group is on only until the first OnRefresh, which turns it off for good; from
        // the second key on, the unlocked group is the one to dim.
        yield return Tween.Fade(LockGroup.Object.IsSwitchedOn ? LockGroup : UnLockGroup, 0.2f, 0.3f).With(Ease.InQuad).Ended;
        // Called while the picture is dimmed, so that the change of texts and sprites is hardly
        // seen.
        OnRefresh();
        // Switching it off first makes the next line a real change even when the burst is still on
        // from the key before.
        PortalBurst.Object.SetActive(false);
        PortalBurst.Object.SetActive(true);
        // On the first key it was the locked group that faded, so this one has to be brought down
        // to 0.2 by hand to rise from there.
        UnLockGroup.Tint = UnLockGroup.Tint.Faded(0.2f);
        yield return Tween.Fade(UnLockGroup, 1, 0.7f).With(Ease.OutQuart).Ended;
        IsCloseLock = false;
        // Sent after the lock is released, so whoever hears it can use the buttons straight away.
        UIStateManager.Send(EventMessageKeys.COMPLETE_DUNGEON_ANIM);
    }
}
