using System.Collections;
using System.Globalization;

namespace Tovrin;

/// <summary>A few words over somebody's head: written letter by letter, held, and taken back. It steps after the marks, which put it there.</summary>
[StepOrder(1)]
public sealed class WorldUISimpleTalk : Component
{
    private const int FramesForLetter = 4;
    private const float HoldSeconds = 3;
    private const int MostAtOnce = 3;

    /// <summary>Pixels between two bubbles, where the upper one has its tail.</summary>
    private const float Air = 14;

    private static readonly Held<List<WorldUISimpleTalk>> Talking = new(() => []);

    private SceneObject? _speaker;
    private string _words = "";

    /// <summary>Pixels by which it stands higher than it would alone; below 0 for lower.</summary>
    private float _raised;

    public Label TalkText { get; set; } = null!;

    /// <summary>In a run he stands there from the start; the field is full of others who may be left alone.</summary>
    private static bool IsBossFight => DungeonManager.CurrentSystem?.CurrentMapData?.UnitActors.Exists(IsBoss) == true
        || (HeroManager.IsValid() && HeroManager.Instance.HeroUnits.Exists(static hero => IsBoss(hero.Target)));

    /// <summary>On the screen.</summary>
    private Box Place
    {
        get
        {
            var (at, box, scale) = (Object.Position, Object.Layout!.Box, Object.LocalScale.X);
            return new Box(at.X + (box.X * scale), at.Y + (box.Y * scale), box.Width * scale, box.Height * scale);
        }
    }

    /// <summary>Others may be heard out first: then this one keeps quiet.</summary>
    public void OnEnter(SceneObject root, string str)
    {
        var heard = Talking.Value.FindAll(other => other != this && other._speaker.Exists());
        // A chorus says it once, and a boss must be seen.
        if (heard.Count >= (IsBossFight ? 1 : MostAtOnce) || heard.Exists(other => other._words == str))
        {
            PoolManager.WorldUIPool.Despawn(this);
            return;
        }
        _words = str;
        // Prices stand in the HUD, and lie below what is said. Without a HUD people talk, too.
        Object.SetParent(UIWorldMainView.Current is { HideObj.IsActive: true } hud ? hud.SpeechRoot : PoolManager.WorldUIPool.Object);
        Get<WorldMark>()!.Target = _speaker = root;
        StopRoutines();
        StartRoutine(CorTalk(root, new StringInfo(str)), runsWhileOff: true);
    }

    private static bool IsBoss(Actor? actor) => actor is UnitActor { UnitData.EliteType: ELITE_TYPE.BOSS };

    protected override void OnSwitchedOn()
    {
        _raised = float.NaN;
        Talking.Value.Add(this);
    }

    protected override void OnSwitchedOff() => Talking.Value.Remove(this);

    /// <summary>Speakers walk on, and bubbles grow with their words: who spoke later stands above, or below where buttons or the screen's edge leave no room there.</summary>
    protected override void OnLateStep()
    {
        if (!_speaker.Exists()) return;
        var (place, rest, isAbove) = (Place, Place.Y, true);
        for (var i = 0; Talking.Value[i] != this; i++)
        {
            var taken = Talking.Value[i].Place;
            taken = taken with { Y = taken.Y - Air, Height = taken.Height + (2 * Air) };
            if (!taken.Meets(place)) continue;
            (place, i) = (place with { Y = isAbove ? taken.Y - place.Height - 1 : taken.Bottom + 1 }, -1);
            if (isAbove && (place.Y < 0 || KeepOut.All.Any(part => part.Object.Layout is { CanvasBox: { Width: > 0 } buttons } && buttons.Meets(place)))) (place, isAbove) = (place with { Y = rest }, false);
        }
        var raised = rest - place.Y;
        _raised = float.IsNaN(_raised) ? raised : float.Lerp(_raised, raised, MathF.Min(Clock.Delta * 10, 1));
        Object.Position -= new Vector2(0, _raised);
    }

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
