namespace Tovrin;

/// <summary>The look of a quest in a list: open with a way to it, finished and ready to claim, or done.</summary>
public sealed class GoalRow : Component
{
    private Picture Card = null!;
    private Picture Frame = null!;
    private Picture Icon = null!;
    private Label TitleText = null!;
    private Label CountText = null!;
    private Bar FillImg = null!;
    private GroupTint Fading = null!;
    private SceneObject RewardObj = null!;
    private SceneObject EarlyObj = null!;
    private SceneObject HintObj = null!;
    private SceneObject WaitObj = null!;
    private SceneObject CompleteObj = null!;

    public float Progress { get; private set; }

    public void SetGoal(string? icon, string title) => (Icon.Sprite, TitleText.Text) = (ResourceManager.GetSprite(icon), title);

    /// <param name="showsClaim">While it is open, its claim button is there already, but grey.</param>
    public void SetProgress(int value, int target, bool isClaimed, bool hasHint, bool showsClaim = false)
    {
        var (isOpen, isReady) = (!isClaimed && value < target, !isClaimed && value >= target);
        FillImg.Value = Progress = value >= target ? 1 : MathF.Max(0, (float)value / target);
        CountText.Text = $"{Math.Min(value, target)}/{target}";
        Card.Sprite = ResourceManager.GetSprite(isClaimed ? "card-done" : isReady ? "card-hot" : "card");
        Frame.Sprite = ResourceManager.GetSprite(isReady ? "slot-gold" : "slot-grey");
        Fading.Tint = Color.White.Faded(isClaimed ? 0.75f : 1);
        RewardObj.SetActive(isReady);
        HintObj.SetActive(isOpen && hasHint);
        EarlyObj.SetActive(isOpen && !hasHint && showsClaim);
        WaitObj.SetActive(isOpen && !hasHint && !showsClaim);
        CompleteObj.SetActive(isClaimed);
    }
}
