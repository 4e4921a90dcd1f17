namespace Tovrin;

/// <summary>One pass as a page: its time, its level, its button, a row for each level, and the last level once more at the foot.</summary>
public abstract class UIPassView : Component
{
    private LongList Scroller = null!;
    private UIPassCell BonusCell = null!;
    private EventClock TimeText = null!;
    private Label LevelText = null!;
    private Label ExpText = null!;
    private Bar ExpFillImg = null!;
    private SceneObject BuyBtn = null!;
    private Label BtnText = null!;

    public abstract Pass Pass { get; }

    /// <summary>What its button says; none hides it.</summary>
    protected abstract string? BuyLabel { get; }

    /// <summary>It has become the page that is shown.</summary>
    /// <param name="onEnd">The pass is over.</param>
    public virtual void TabTransition(Action onEnd)
    {
        TimeText.Run(() => Pass.SecondsLeft, onEnd);
        Scroller.Show = (row, index) => row.Get<UIPassCell>()!.Initialize(Pass.Rows[index], Pass);
        Scroller.Count = Pass.Rows.Count;
        OnRefresh();
    }

    public virtual void OnRefresh()
    {
        ResetCell();
        Scroller.ScrollTo(Pass.Rows.FindIndex(row => row.index == Pass.FocusLevel), 0.1f, place: 0.5f);
    }

    /// <summary>All that it shows, without moving the list.</summary>
    public void ResetCell()
    {
        if (Pass.Rows is not [.., var last]) return;
        BuyBtn.SetActive(BuyLabel is not null);
        BtnText.Key = BuyLabel;
        LevelText.Text = $"{Pass.Next?.index ?? Pass.Level}";
        (ExpText.Text, ExpFillImg.Value) = Pass.Next is { } next ? ($"{Pass.Exp}/{next.requireExp}", (float)Pass.Exp / next.requireExp) : (UtilDunmere.Localize("LocalizeTrack_Max"), 1);
        BonusCell.Initialize(last, Pass);
        BonusCell.DisableLevelObj();
        Scroller.RefreshRows();
    }

    public void OnExit() => TimeText.Stop();

    public abstract void OnClickBuy();
}
