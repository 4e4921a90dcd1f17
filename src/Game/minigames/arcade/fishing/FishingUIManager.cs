/*
 * Shows the numbers that FishingManager pushes in and keeps no count of its own. Shield, catch and
 * countdown go through Jump, which makes the label bounce; depth changes too often for that and is
 * only written.
 */
namespace Tovrin;

/// <summary>What a run shows over the pond: depth, shield, catch and the countdown.</summary>
public sealed class FishingUIManager : Component
{
    public const string PrefabPath = "Prefab/UI/FishingHud";

    private Label txtDepth = null!;
    private Label txtShield = null!;
    private Label txtFishCnt = null!;
    private Label txtCount = null!;
    private Label txtHint = null!;
    private SceneObject Steering = null!;

    public ArcadePause Pause { get; set; } = null!;

    public void OnRefreshShield(int cur, int max) => Jump(txtShield, $"{cur}/{max}");

    public void OnRefreshFishCnt(int cur, int max) => Jump(txtFishCnt, $"{cur}/{max}");

    public void OnRefreshDepth(float depth, int maxDepth) => txtDepth.Text = $"{Math.Max(0, UtilDunmere.ToIntRound(depth))}/{maxDepth}";

    /// <summary>0 hides it.</summary>
    public void ShowCount(int seconds)
    {
        txtCount.Object.Parent!.SetActive(seconds > 0);
        Jump(txtCount, $"{seconds}");
    }

    public void ShowHint(FISHING_STATE state)
    {
        // Both comparisons rely on the order of the enum's values: the hint changes at HOOK_READY,
        // and the steering sign goes at RANDING.
        Steering.SetActive(state < FISHING_STATE.RANDING);
        txtHint.Key = state < FISHING_STATE.HOOK_READY ? "LocalizeArcade_FishDodge" : "LocalizeArcade_FishCatch";
    }

    private static void Jump(Label label, string text)
    {
        label.Text = text;
        // Finishes a bounce still under way, so that quick refreshes don't start from a
        // half-scaled label.
        Tween.StopAll(label.Object, finish: true);
        Tween.Punch(label.Object, 0.5f, 0.3f);
    }
}
