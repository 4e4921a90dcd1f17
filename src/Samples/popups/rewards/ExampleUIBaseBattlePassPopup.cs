/*
 * Gives the popups of a battle pass their common state and view. The view lays the tiers out in a
 * long list that asks back for the number, height and content of its cells, and scrolls to the
 * tier that matters. The state redraws it on a new day or a changed pass, and jumps to the next
 * unclaimed tier when a claim skipped one. Derived models supply BaseData, which both the state
 * and the view read.
 */
namespace Tovrin;

/// <summary>What the popup of any pass needs, whatever its record is.</summary>
public abstract class ExampleUIBaseBattlePassPopupModel : ExamplePopupModel<ExampleUIBattlePassPopupParam>
{
    public abstract ExampleUserBaseBattlePassData BaseData { get; }
}

/// <summary>For a pass that follows the day, and leads a player who skips a tier back to it.</summary>
public abstract class ExampleUIBaseBattlePassPopupState<TModel, TView> : ExamplePopupState<TModel, TView>
    where TModel : ExampleUIBaseBattlePassPopupModel, new()
    where TView : ExampleUIBaseBattlePassPopupView<TModel>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // Tiers count from 1 and cells from 0, so the last claimed tier is also the index of the
        // next one: after tier 3, index 3 is the cell of tier 4.
        int? skipped = msg.Msg switch
        {
            ExampleEventName.OnBattlePassPrevRewardFree => Model?.BaseData.rewardFreeTier,
            ExampleEventName.OnBattlePassPrevRewardPremium => Model?.BaseData.rewardPrimiumTier,
            _ => null,
        };
        if (skipped is not null || msg.Msg is ExampleEventName.OnNewDay or ExampleEventName.OnBattlePassReflash) View?.OnRefresh();
        // Comes after OnRefresh, which makes a jump of its own; this later one stops it and wins.
        if (skipped is { } index) View?.JumpTo(index);
    }
}

/// <summary>Answers the questions of a list whose cells are used again.</summary>
public abstract class ExampleUIBaseBattlePassPopupView<TModel> : ExamplePopupView<TModel> where TModel : ExampleUIBaseBattlePassPopupModel
{
    private const float FirstCellSize = 300;

    private LongList scroll = null!;
    private ExampleUIBattlePassProgress battlePassProgress = null!;
    private SceneObject GoPremiumButton = null!;

    // The prefab says what these two read.
    public Label? textSeason { get; set; }

    public Label? textSeasonTime { get; set; }

    public float cellSize { get; set; }

    /// <summary>What the cells are copied from.</summary>
    protected ExampleUIBaseBattlePassRewardElement? battlePassRewardFrame => scroll.Pattern.Get<ExampleUIBaseBattlePassRewardElement>();

    public override void OnRefresh()
    {
        var pass = Model.BaseData;
        // Only the first refresh wires the list; the callbacks stand before Count is set, since
        // the cells are sized and filled through them.
        if (scroll.Show is null)
        {
            (scroll.LengthOf, scroll.Show) = (GetCellViewSize, GetCellView);
            Layouts.Refresh();
            scroll.Count = GetNumberOfCells();
        }
        JumpTo(pass.GetRewardTireMinIndex());
        GoPremiumButton.SetActive(!pass.IsPremiumIsPurchased());
        battlePassProgress.OnRefresh(pass);
        foreach (var (_, cell) in scroll.Rows) cell.Get<ExampleUIBaseBattlePassRewardElement>()!.RefreshCellView();
    }

    /// <summary>Brings a cell to a tenth of the list's height.</summary>
    public void JumpTo(int index)
    {
        var view = scroll.View;
        // With a cellSize of 200 and a gap of 10, index 2 starts at 310 + 210 = 520; a view 1000
        // high then scrolls to 420, kept within 0 and Most.
        var start = Enumerable.Range(0, index).Sum(above => GetCellViewSize(above) + scroll.Gap.Y);
        var (from, to) = (view.Offset, Vector2.Clamp(new Vector2(0, start - (0.1f * view.ViewSize.Y)), Vector2.Zero, view.Most));
        Tween.StopAll(view);
        // The curve is applied by hand to a linear part, so it isn't eased twice.
        Tween.Value(0, 1, 0.1f, part => view.Offset = Easing.Ease(EaseType.InExpo, from, to, part), view).With(Ease.Linear);
    }

    public virtual int GetNumberOfCells() => Model.BaseData.GetBattlePassCount();

    public virtual float GetCellViewSize(int index) => index == 0 ? FirstCellSize : cellSize;

    public virtual void GetCellView(SceneObject cell, int index) => cell.Get<ExampleUIBaseBattlePassRewardElement>()!.OnEnter(Model.BaseData, index);

    public virtual void OnPremiumClick() { }

    public virtual void OnInfoClick() { }
}

/// <summary>The tier, and the stars towards the next.</summary>
public class ExampleUIBattlePassProgress : Component
{
    private Label textTier = null!, textStarRange = null!;
    private Bar tmageFill = null!;
    private SceneObject goStar = null!;

    public void OnRefresh(ExampleUserBaseBattlePassData pass)
    {
        const int whole = ExampleUserBaseBattlePassData.StarsOfATier;
        goStar.SetActive(!pass.IsRewardedMaxTier());
        // The cast keeps the fraction: 3 of 10 stars fill 0.3, not 0.
        textTier.Text = $"{pass.Tier}";
        (textStarRange.Text, tmageFill.Value) = pass.IsMaxStar() ? ("MAX", 0) : ($"{pass.ViewStar}/{whole}", (float)pass.ViewStar / whole);
    }
}
