/*
 * Shows how a run in the abyss ended and hands the player's choice to a callback. The opening
 * animation runs first under the close lock; until AnimEnd lifts it, the buttons that lead on do
 * nothing and a close click hurries it. The level buttons, the main button and the retry, which
 * can also arrive as an event, then meet in GoOn, which moves the stored level, answers and
 * closes. Leaving without such a choice answers EXIT from OnExit. They share _onResult, which the
 * first answer empties.
 */
namespace Tovrin;

/// <summary>After a stage of the abyss: on, a level deeper or some higher, or out. It answers once.</summary>
public class UIAbyssResultPopupParam : UIBasePopupParam<UIAbyssResultPopupParam>
{
    public TableDungeonData? TableDungeonData { get; set; }

    public bool Success { get; set; }

    /// <summary>The tab is at its highest level.</summary>
    public bool IsMax { get; set; }

    /// <summary>And has never been there before.</summary>
    public bool IsFirstClear { get; set; }

    public Action<RESULT_CALLBACK>? OnResult { get; set; }

    public static UIAbyssResultPopupParam Create(TableDungeonData tableData, bool success, bool isMax, bool isFirstClear, Action<RESULT_CALLBACK> onResult)
    {
        var param = Create();
        (param.TableDungeonData, param.Success, param.IsMax, param.IsFirstClear, param.OnResult) = (tableData, success, isMax, isFirstClear, onResult);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (TableDungeonData, Success, IsMax, IsFirstClear, OnResult) = (null, false, false, false, null);
    }

    /// <summary>
    /// Empty shows a defeat, and Longest a first win at the highest level; other content shows a
    /// plain win.
    /// </summary>
    public override void Sample(SampleContent content)
    {
        AbyssExhibits.Load(content);
        (Success, IsMax, IsFirstClear) = (content != SampleContent.Empty, content == SampleContent.Longest, content == SampleContent.Longest);
    }
}

public class UIAbyssResultPopupModel : UIBasePopupModel<UIAbyssResultPopupParam>;

[OpenedBy(EventMessageKeys.OpenAbyssResultPopup)]
public class UIAbyssResultPopupState : UIBasePopupState<UIAbyssResultPopupModel, UIAbyssResultPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.UpdateAbyssResultRetry) View?.OnRetryClick();
    }
}

public class UIAbyssResultPopupView : UIBasePopupView<UIAbyssResultPopupModel>
{
    private const int LongStep = 3;

    private ResultOpening Opening = null!;
    private SceneObject RewardObj = null!;
    private RewardRow Rewards = null!;
    private Label RewardText = null!;
    private SceneObject TipObj = null!;
    private SceneObject BottomObj = null!;
    private SceneObject MainBtn = null!;
    private Label ButtonText = null!;
    private SceneObject ButtonPlus = null!;
    private SceneObject goFails = null!;
    private SceneObject goBtnLevel3 = null!;
    private Label HarderText = null!;
    private List<Label> EasierTexts = [];
    private Action<RESULT_CALLBACK>? _onResult;
    private bool _isWon;

    private static UserAbyss Abyss => UserDataManager.UserAbyss;

    private static IEnumerable<RewardData> Loot => LiveField.Party is not { } party ? []
        : party.DropResources.Select(static drop => new RewardData(REWARD_TYPE.RESOURCE, drop.Key.ToString(), drop.Value))
            .Concat(party.DropItems.Select(static drop => new RewardData(drop.Key, drop.Value)));

    /// <summary>Where the way goes on. A defeat has already taken its level.</summary>
    private static int Level => LiveField.Party is { } party ? Abyss.GetAbyssProgressLevel(party.InstantAbyssCategory, party.InstantAbyssType) : 0;

    /// <summary>
    /// A first clear of the highest level ends the way, so it offers no further stage, and neither
    /// does a season that isn't open.
    /// </summary>
    private bool CanGoOn => _isWon && !Model.Param.IsFirstClear && Abyss.HasOpenAbyssSeason();

    public override void OnEnter(UIAbyssResultPopupModel model)
    {
        base.OnEnter(model);
        WorldBehind.ReleaseJoystick();
        var param = model.Param;
        (_onResult, _isWon, IsCloseLock) = (param.OnResult, param.Success, true);
        RewardObj.SetActive(_isWon);
        TipObj.SetActive(!_isWon);
        BottomObj.SetActive(_isWon && param.IsFirstClear);
        // Hidden just for a win that can't go on while AbsSeasonEnd is false. After a defeat it
        // stays, and then means a retry.
        MainBtn.SetActive(CanGoOn || !_isWon || Abyss.AbsSeasonEnd);
        ButtonPlus.SetActive(CanGoOn && !param.IsMax);
        goFails.SetActive(!_isWon && Level > 0);
        // Three levels down need three below: at Level 3 the button leads to 0, shown as 1; at 2
        // it would fall under the lowest.
        goBtnLevel3.SetActive(Level >= LongStep);
        HarderText.Text = Naming("LocalizeAbyss_LevelUp", 1);
        // Labels and steps are matched by position, the first with one level down and the second
        // with three, so the list's order matters.
        foreach (var (text, step) in EasierTexts.Zip([1, LongStep])) text.Text = Naming("LocalizeAbyss_LevelDown1", -step);
        ButtonText.Text = _isWon ? UtilDunmere.Localize("LocalizeAbyssDungeon000001") : Naming("LocalizeAbyss_Again", 0);
        if (_isWon && param.IsFirstClear && !Abyss.AbsSeasonEnd) LiveField.Party?.InstantDungeonPopup = FIELD_TYPE.ABYSS;
        if (_isWon) Rewards.Show(Loot);
        RewardText.Key = "LocalizeUIDungeonResult000000";
        RewardText.Object.SetActive(Rewards.Cells.Count > 0);
        Opening.Play(_isWon, "LocalizeUICommon000007", AnimEnd);
    }

    public void OnClickMain()
    {
        if (_isWon) GoOn(0, RESULT_CALLBACK.NEXT);
        else OnRetryClick();
    }

    /// <summary>Also the automatic entry goes on by this; in its first mode a level deeper after a win.</summary>
    public void OnRetryClick()
    {
        if (IsCloseLock) return;
        // Deeper needs a win, the privilege and that mode of automatic entry together; otherwise
        // the retry keeps the level that stands.
        var goesDeeper = _isWon && Abyss.privilege.HasPrivilege() && PlayerPrefsManager.AbyssAutoEnter == UIAbyssAutoEnterFrame.Deeper;
        UIManager.Instance.DeActiveAutoPopup();
        // Who declines must not meet a countdown that runs on without its frame.
        Logic_InventoryCheck.CheckItemCount(
            FIELD_TYPE.ABYSS, () => GoOn(goesDeeper ? 1 : 0, RESULT_CALLBACK.RETRY, static () => UIManager.Instance.ActiveAutoPopup()), PrivilegeManager.Instance.StopReenter);
    }

    public void OnClickLevel(int change) => GoOn(change, RESULT_CALLBACK.RETRY);

    public void OnBtnOpenDPS() => DPS.OnOpenPopDPS();

    public override void OnCloseClick()
    {
        if (IsCloseLock)
        {
            Opening.Hurry();
            return;
        }
        UIManager.Instance.DeActiveAutoPopup();
        PrivilegeManager.Instance.StopReenterByScene();
        CloseSelf();
    }

    public override void OnClear() => Rewards.Clear();

    public override void OnExit()
    {
        base.OnExit();
        Answer(RESULT_CALLBACK.EXIT);
        DPS.OnEndDPSMeasurment();
    }

    /// <summary>Names the level to which a button leads.</summary>
    private static string Naming(string key, int change) => UtilDunmere.LocalizeFormat(key, Level + change + 1);

    private void AnimEnd()
    {
        IsCloseLock = false;
        // Automatic entry is woken here and not in OnEnter, because GoOn and the retry refuse
        // while the lock is set.
        if (CanGoOn) PrivilegeManager.Instance.UpdateState(EStepPrivilege.OpenAutoEnter);
    }

    private void GoOn(int levels, RESULT_CALLBACK answer, Action? then = null)
    {
        if (IsCloseLock) return;
        APIManager.Instance.ImmediateCheckVersion(() =>
        {
            // The version check may answer after the popup was left or another tap went through.
            // The callback is gone by then, and the level must not move again.
            if (_onResult is null) return;
            if (LiveField.Party is { } party) Abyss.AddAbyssDiffLevel(party.InstantAbyssCategory, party.InstantAbyssType, levels);
            // Comes after the level has moved, so that the one told finds the new level, and
            // before closing, or OnExit would report EXIT instead.
            Answer(answer);
            CloseSelf();
            then?.Invoke();
        }, true);
    }

    /// <summary>
    /// Empties the field before the call, so that a callback leading back into this popup can't be
    /// told twice.
    /// </summary>
    private void Answer(RESULT_CALLBACK answer)
    {
        (var tell, _onResult) = (_onResult, null);
        tell?.Invoke(answer);
    }
}
