/*
 * Presents rewards as a grid of cells that jump up one after another, and keeps the window locked
 * until that opening has played. The param carries the rewards and the callback; OnEnter sets the
 * lock, fills the grid through GenerateCell and starts CorOpen, which scales the cells frame by
 * frame and ends in AnimEnd, where the lock falls. A press during the opening only raises _speed,
 * which the routine reads anew each frame. On exit the view announces that it is done and then
 * sends one message for each new hero.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Shows rewards that the player has been given already; it grants nothing.</summary>
public class UICompensationPopupParam : UIBasePopupParam<UICompensationPopupParam>
{
    public IReadOnlyList<RewardData> RewardDatas { get; set; } = [];

    /// <summary>Heroes who are presented when it closes.</summary>
    public IReadOnlyList<string>? newHero { get; set; }

    /// <summary>Rewards that shine.</summary>
    public IReadOnlyList<string>? targetKeys { get; set; }

    /// <summary>Keepsakes, which have a view of their own.</summary>
    public CharmRewardDatas? charmData { get; set; }

    /// <summary>Runs at every press that wants to close it, also at one that only hurries the opening.</summary>
    public Action? OnComplete { get; set; }

    public static UICompensationPopupParam Create(IEnumerable<RewardData> rewardDatas, Action? onComplete = null)
    {
        var param = Create();
        (param.RewardDatas, param.OnComplete) = ([.. rewardDatas], onComplete);
        return param;
    }

    public static UICompensationPopupParam Create(IEnumerable<RewardData> rewardDatas, IReadOnlyList<string>? newHero, IReadOnlyList<string>? targetKeys)
    {
        var param = Create(rewardDatas);
        (param.newHero, param.targetKeys) = (newHero, targetKeys);
        return param;
    }

    public static UICompensationPopupParam Create(CharmRewardDatas rData)
    {
        var param = Create().SetPopupName("UICompensationCharmPopup");
        param.charmData = rData;
        return param;
    }

    /// <summary>
    /// Params go back to a pool, so whatever is not put back here would turn up in the next popup:
    /// old rewards, or a callback that belongs to someone else.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        (RewardDatas, newHero, targetKeys, OnComplete, charmData) = ([], null, null, null, null);
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        // Any other content takes up to 33 items of the table, which at five columns makes six
        // full rows and one of three.
        RewardDatas = content switch
        {
            SampleContent.Usual => [new(ItemKeys.Gold, 12500), new(ItemKeys.Gleams, 50), new(REWARD_TYPE.HERO, "Unit000003", 5)],
            SampleContent.Empty => [],
            _ => [.. TableAccess.GetTableItemDictionary()!.Values.Take(33).Select(item => new RewardData(item.Key, 123456789))],
        };
        targetKeys = ["Unit000003"];
    }
}

public class UICompensationPopupModel : UIBasePopupModel<UICompensationPopupParam>;

[OpenedBy(EventMessageKeys.OpenCompensationPopup)]
public class UICompensationPopupState : UIBasePopupState<UICompensationPopupModel, UICompensationPopupView>;

public class UICompensationPopupView : UIBasePopupView<UICompensationPopupModel>
{
    private const int Columns = 5;
    private const float OpeningSeconds = 0.9f;
    private const float HurriedSpeed = 5;

    /// <summary>Share of the opening that one cell takes to jump up.</summary>
    private const float CellShare = 0.35f;

    private DynamicGrid DynamicGrid = null!;
    private Layout Window = null!;
    private SceneObject EmptyObj = null!;
    private SceneObject HintObj = null!;
    private List<string> _heros = [];
    private float _speed;

    protected List<UIInventoryCell> Cells { get; } = [];

    protected SceneObject Root => DynamicGrid.Object;

    /// <summary>The cells that jump up.</summary>
    protected virtual IReadOnlyList<Component> Shown => Cells;

    public override void OnEnter(UICompensationPopupModel model)
    {
        // The heroes are copied because OnExit needs them, when the param may already be back in
        // its pool. A null list becomes an empty one, so the loop there needs no check.
        base.OnEnter(model);
        (IsCloseLock, _speed, _heros) = (true, 1, [.. model.Param.newHero ?? []]);
        GenerateCell();
        StartRoutine(CorOpen());
    }

    public virtual void GenerateCell()
    {
        // Old cells must go first: Highlight pairs Cells with RewardDatas by position, and a
        // leftover would shift every pair.
        OnClear();
        foreach (var reward in Model.Param.RewardDatas)
        {
            var cell = PoolManager.UIPool.Spawn<UIInventoryCell>(Root)!;
            cell.Initialize(reward);
            Cells.Add(cell);
        }
        // A plain resource doesn't call for the legend sound, whatever its grade; only a cell
        // without a resource type does. With no rewards the test is false.
        Arrange(1, Cells.Exists(cell => cell.resourceType == RESOURCE_TYPE.NONE && cell.Grade == GRADE_TYPE.LEGEND));
    }

    public override void OnCloseClick()
    {
        if (IsCloseLock) _speed = HurriedSpeed;
        // Taken before the callback runs, so that a callback which changes the lock can't turn a
        // hurrying press into a closing one.
        var wasLocked = IsCloseLock;
        Model.Param.OnComplete?.Invoke();
        if (!wasLocked) CloseSelf();
    }

    public void AnimEnd()
    {
        IsCloseLock = false;
        HintObj.SetActive(true);
    }

    /// <summary>
    /// Each cell is told to exit while the list still holds it; clearing first would leave none to
    /// tell.
    /// </summary>
    public override void OnClear()
    {
        foreach (var cell in Cells) cell.OnExit();
        Cells.Clear();
    }

    public override void OnExit()
    {
        // The opening may still be running at this point, and must not go on scaling cells after
        // the exit.
        StopRoutines();
        base.OnExit();
        UIStateManager.Send(EventMessageKeys.OnCompletePubCharm);
        foreach (var hero in _heros) UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create(hero));
    }

    /// <param name="ratio">A cell's height for each pixel of its width.</param>
    protected void Arrange(float ratio, bool hasLegend)
    {
        DynamicGrid.SetDynamicGridWidth(Columns, ratio, 0);
        EmptyObj.SetActive(Shown.Count == 0);
        SoundManager.OnPlay(hasLegend ? "SOUND_CARD_0004" : "SOUND_CARD_0003");
    }

    /// <summary>In real time, since the lock must fall also while the game stands still.</summary>
    private IEnumerator CorOpen()
    {
        // Scale zero hides the cells during the frame of waiting; otherwise they would show at
        // full size and then vanish.
        ShowCells(0);
        // The grid knows its sizes a frame later.
        yield return null;
        Window.Height = Root.Layout!.WantedSize.Y;
        // Has to follow the wait as well, since the size of the effect is worked out from the
        // grid's width.
        Highlight();
        // Runs from 0 to 1 in 0.9 seconds at speed 1, or in 0.18 if hurried from the very start. A
        // press halfway speeds up only what is left.
        for (var part = 0f; part < 1; part += Clock.RealDelta * _speed / OpeningSeconds)
        {
            ShowCells(part);
            yield return null;
        }
        // The loop ends before it draws part 1, so this call brings the cells to their final size.
        ShowCells(1);
        AnimEnd();
    }

    private void ShowCells(float part)
    {
        for (var i = 0; i < Shown.Count; i++)
        {
            // Spreads the starts evenly below 0.65, so that even the last cell has its full 0.35
            // before the end. Three cells start at 0.1625, 0.325 and 0.4875, and the last is done
            // at 0.8375; the clamp below holds a cell at 0 before its turn and at 1 after it.
            var start = (1 - CellShare) * (i + 1) / (Shown.Count + 1);
            Shown[i].Object.LocalScale = new Vector2(Ease.OutBack.At(Math.Clamp((part - start) / CellShare, 0, 1)));
        }
    }

    /// <summary>
    /// Matches by reward ID, so two rewards with the same ID both shine; without targetKeys none
    /// does.
    /// </summary>
    private void Highlight()
    {
        foreach (var (reward, cell) in Model.Param.RewardDatas.Zip(Cells))
            if (Model.Param.targetKeys?.Contains(reward.RewardID) == true) cell.SpawnPubAbyssParticle("Fx_PubAbyss", DynamicGrid.width / 100 * 2.5f);
    }
}
