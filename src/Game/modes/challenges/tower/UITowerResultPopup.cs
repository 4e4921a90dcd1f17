/*
 * Shows how a tower floor ended and hands the player's choice back through a callback. OnEnter
 * takes the callback and locks closing while the opening plays; AnimEnd lifts the lock, presents
 * the rewards and, after a win that can go on, starts a countdown that presses the button by
 * itself. Every way out runs through Answer, which passes on the first answer only, so leaving
 * without a choice counts as EXIT.
 */
using System.Collections;

namespace Tovrin;

public enum RESULT_CALLBACK
{
    EXIT,
    RETRY,
    NEXT,
}

/// <summary>After a floor: on to the next, the same once more, or out. It answers once.</summary>
public class UITowerResultPopupParam : UIBasePopupParam<UITowerResultPopupParam>
{
    /// <summary>
    /// A row of either tower table; ShowWin tells them apart by type.
    /// </summary>
    public ITableData? TableTowerData { get; set; }

    public bool Success { get; set; }

    public Action<RESULT_CALLBACK>? OnResult { get; set; }

    public FIELD_TYPE FieldType { get; set; }

    /// <summary>Whether it can go on at all.</summary>
    public bool showBtn { get; set; }

    public static UITowerResultPopupParam Create(ITableData tableTowerData, bool success, bool showBtn, FIELD_TYPE fieldType, Action<RESULT_CALLBACK> onResult)
    {
        var param = Create();
        (param.TableTowerData, param.Success, param.showBtn, param.FieldType, param.OnResult) = (tableTowerData, success, showBtn, fieldType, onResult);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (TableTowerData, Success, showBtn, FieldType, OnResult) = (null, false, true, FIELD_TYPE.TOWER, null);
    }

    public override void Sample(SampleContent content)
    {
        ModeExhibits.Sample(content);
        (TableTowerData, Success) = (Towers.NextFloor(UNIT_ATTRIBUTE.NONE), content != SampleContent.Empty);
    }
}

public class UITowerResultPopupModel : UIBasePopupModel<UITowerResultPopupParam>;

[OpenedBy(EventMessageKeys.OpenTowerResultPopup)]
public class UITowerResultPopupState : UIBasePopupState<UITowerResultPopupModel, UITowerResultPopupView>;

public class UITowerResultPopupView : UIBasePopupView<UITowerResultPopupModel>
{
    private const float CountdownSeconds = 5;

    private ResultOpening Opening = null!;
    private SceneObject RewardObj = null!;
    private SceneObject TipObj = null!;
    private RewardRow Rewards = null!;
    private Label FloorText = null!;
    private SceneObject GoOnObj = null!;
    private Label ButtonText = null!;
    private SceneObject objDPS = null!;

    /// <summary>
    /// Null once the answer has been given.
    /// </summary>
    private Action<RESULT_CALLBACK>? _onResult;
    private bool _isWon;

    private string ButtonWords => UtilDunmere.Localize(_isWon ? "LocalizeUITower000006" : "LocalizeUITower000005");

    public override void OnEnter(UITowerResultPopupModel model)
    {
        base.OnEnter(model);
        WorldBehind.ReleaseJoystick();
        (_onResult, _isWon, IsCloseLock) = (model.Param.OnResult, model.Param.Success, true);
        RewardObj.SetActive(_isWon);
        TipObj.SetActive(!_isWon);
        GoOnObj.SetActive(model.Param.showBtn);
        ButtonText.Text = ButtonWords;
        objDPS.SetActive(DPS.IsDPSCheckTypeDungeon(model.Param.FieldType));
        if (_isWon) ShowWin(model.Param.TableTowerData);
        Opening.Play(_isWon, "LocalizeUICommon000007", AnimEnd);
    }

    public override void OnClear() => Rewards.Clear();

    public override void OnExit()
    {
        // Stops the countdown, so it cannot press the button after the popup has gone.
        StopRoutines();
        base.OnExit();
        // Does nothing when the button has already answered; otherwise this is what ends the wait
        // with a plain exit.
        Answer(RESULT_CALLBACK.EXIT);
    }

    /// <summary>Up after a win, once more after a loss.</summary>
    public void OnClickGoOn()
    {
        if (IsCloseLock) return;
        APIManager.Instance.ImmediateCheckVersion(() =>
        {
            // Must come before CloseSelf: leaving answers EXIT, and the first answer wins.
            Answer(_isWon ? RESULT_CALLBACK.NEXT : RESULT_CALLBACK.RETRY);
            CloseSelf();
        }, true);
    }

    public override void OnCloseClick()
    {
        // While the opening plays, a click only speeds it up; the popup closes on a later one.
        if (IsCloseLock) Opening.Hurry();
        else CloseSelf();
    }

    public void OnBtnOpenDPS() => DPS.OnOpenPopDPS();

    /// <summary>An event's floor shows its prizes only the first time.</summary>
    private static IEnumerable<RewardData> FirstPrizes(TableEventTowerData row) => Logic_Event.curEWorldData?.IsReceivedReward(row.floor - 1) == false
        ? RewardData.FromLists(row.firstReward, row.reawrdCount).Concat(HeroManager.Instance.DropItems.Select(static drop => new RewardData(drop.Key, drop.Value)))
        : [];

    private void ShowWin(ITableData? played)
    {
        // An event's row brings first prizes only while they are unpaid, so this has to run before
        // the prize is marked as received. A row of any other type, or none, shows floor 0 without
        // prizes.
        var (floor, prizes) = played switch { TableTowerData row => (row.floor, row.Rewards), TableEventTowerData row => (row.floor, FirstPrizes(row)), _ => (0, []) };
        // What the party found comes first in the row, ahead of the floor's own prizes; without a
        // party it is empty.
        var found = LiveField.Party?.DropResources.Select(static drop => new RewardData(REWARD_TYPE.RESOURCE, drop.Key.ToString(), drop.Value)) ?? [];
        FloorText.Text = UtilDunmere.LocalizeFormat("LocalizeTowerFloorLit", floor);
        Rewards.Show(found.Concat(prizes));
        if (played is TableEventTowerData) HeroManager.Instance.InstantDungeonPopup = FIELD_TYPE.EVENT_TOWER;
    }

    private void AnimEnd()
    {
        IsCloseLock = false;
        Rewards.Present();
        // After a loss, or with the button hidden, the popup waits for the player.
        if (_isWon && GoOnObj.IsSwitchedOn) StartRoutine(CorCountdown());
    }

    private IEnumerator CorCountdown()
    {
        // Time stands still while the DPS popup is open, so the player can read it without being
        // carried on to the next floor.
        for (var left = CountdownSeconds; left > 0; left -= DPS.IsOpen ? 0 : Clock.Delta)
        {
            // Rounded up: 4.2 seconds left read as 5 and 0.3 as 1, so 0 is not shown.
            ButtonText.Text = $"{ButtonWords} ({MathF.Ceiling(left)})";
            yield return null;
        }
        ButtonText.Text = ButtonWords;
        // Takes the same way as a click, and as the countdown runs only after a win, the answer is
        // NEXT.
        OnClickGoOn();
    }

    /// <summary>
    /// The callback is cleared before it is called, so a further answer, even one made from within
    /// it, finds nothing to tell.
    /// </summary>
    private void Answer(RESULT_CALLBACK answer)
    {
        (var tell, _onResult) = (_onResult, null);
        tell?.Invoke(answer);
    }
}
