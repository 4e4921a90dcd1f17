namespace Tovrin;

/// <summary>Crock by her fire, what she has to say, and the heap of parcels on the mat.</summary>
public sealed class DoorstepGreeting : Component
{
    /// <summary>Each shows from this share of the longest time on.</summary>
    private static readonly float[] HeapShares = [0, 0.04f, 0.15f, 0.4f, 0.75f];

    private List<SceneObject> Heaps = [];
    private SceneObject Crock = null!;
    private SceneObject Bubble = null!;
    private Label Saying = null!;
    private SceneObject Shine = null!;
    private Particles Sparks = null!;

    /// <param name="fullness">0 while there is nothing to take, 1 when nothing more fits.</param>
    public void Show(float fullness, bool hasClaimed)
    {
        var saying = UtilDunmere.Localize(fullness > 0 ? "LocalizeDoorstepWelcome" : hasClaimed ? "LocalizeDoorstepTaken" : "LocalizeDoorstepEarly");
        if (Saying.Text != saying) Pop(Bubble, 0.15f);
        Saying.Text = saying;
        Shine.SetActive(fullness > 0);
        foreach (var (i, heap) in Heaps.Index())
        {
            var isThere = fullness > HeapShares[i];
            if (isThere && !heap.IsSwitchedOn) Pop(heap, 0.25f + (0.1f * i));
            heap.SetActive(isThere);
        }
    }

    public void Cheer()
    {
        Sparks.Play();
        Tween.Punch(Crock, 0.08f, 0.5f);
    }

    private static void Pop(SceneObject thing, float delay)
    {
        Tween.StopAll(thing);
        thing.LocalScale = Vector2.Zero;
        Tween.Scale(thing, 1, 0.3f).With(Ease.OutBack).After(delay).InRealTime();
    }
}
