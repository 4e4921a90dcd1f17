using System.Collections;
using System.Globalization;

namespace Tovrin;

/// <summary>A few words over somebody's head: written letter by letter, held, and taken back.</summary>
public sealed class WorldUISimpleTalk : Component
{
    private const int FramesForLetter = 4;
    private const float HoldSeconds = 3;
    private const float Earshot = 4.5f;

    private static readonly Held<List<WorldUISimpleTalk>> Talking = new(() => []);

    private SceneObject? _speaker;
    private string _words = "";

    /// <summary>It has been over its speaker's head for a frame.</summary>
    private bool _isPlaced;

    public Label TalkText { get; set; } = null!;

    /// <summary>On the screen.</summary>
    private Box Place
    {
        get
        {
            var (at, box, scale) = (Object.Position, Object.Layout!.Box, Object.LocalScale.X);
            return new Box(at.X + (box.X * scale), at.Y + (box.Y * scale), box.Width * scale, box.Height * scale);
        }
    }

    public void OnEnter(SceneObject root, string str)
    {
        // A chorus says it once.
        if (Talking.Value.Exists(other => other._words == str && other._speaker.Exists()))
        {
            PoolManager.WorldUIPool.Despawn(this);
            return;
        }
        // Two bubbles in one place can't be read: who speaks last has the word.
        foreach (var other in Talking.Value.Snapshot())
            if (other._speaker.Exists() && Vector2.Distance(other._speaker.Position, root.Position) < Earshot) PoolManager.WorldUIPool.Despawn(other);
        Talking.Value.Add(this);
        _words = str;
        // Prices stand in the HUD, and lie below what is said. Without a HUD people talk, too.
        Object.SetParent(UIWorldMainView.Current is { HideObj.IsActive: true } hud ? hud.SpeechRoot : PoolManager.WorldUIPool.Object);
        Get<WorldMark>()!.Target = _speaker = root;
        StopRoutines();
        StartRoutine(CorTalk(root, new StringInfo(str)), runsWhileOff: true);
    }

    protected override void OnSwitchedOff()
    {
        _isPlaced = false;
        Talking.Value.Remove(this);
    }

    /// <summary>Speakers walk on, and bubbles grow with their words.</summary>
    protected override void OnStep()
    {
        foreach (var earlier in Talking.Value.Snapshot())
        {
            if (earlier == this) return;
            if (_isPlaced && Place.Meets(earlier.Place)) PoolManager.WorldUIPool.Despawn(earlier);
        }
    }

    protected override void OnLateStep() => _isPlaced = true;

    private IEnumerator CorTalk(SceneObject root, StringInfo text)
    {
        bool IsThere() => root.Exists() && root.IsActive;
        var letters = text.LengthInTextElements;
        for (var shown = 1; shown <= letters && IsThere(); shown++)
        {
            if (shown > 1) yield return Wait.Frames(FramesForLetter);
            TalkText.Text = text.SubstringByTextElements(0, shown);
        }
        for (var held = 0f; held < HoldSeconds && IsThere(); held += Clock.Delta) yield return null;
        for (var shown = letters - 1; shown >= 2 && IsThere(); shown--)
        {
            TalkText.Text = text.SubstringByTextElements(0, shown);
            yield return Wait.Frames(FramesForLetter);
        }
        PoolManager.WorldUIPool.Despawn(this);
    }
}
