using System.Collections;

namespace Tovrin;

/// <summary>The box of a prize draw: it rattles, springs open, and shuts again.</summary>
public sealed class UILumberjackGacha : Component
{
    private Picture Box = null!;
    private Particles Sparks = null!;
    private SceneObject Light = null!;

    public Sprite? Open { get; set; }

    /// <summary>It plays on while its tab is off.</summary>
    /// <param name="onComplete">Is called when it stands open.</param>
    public void StartGacah(Action onComplete) => StartRoutine(Play(onComplete), runsWhileOff: true);

    private IEnumerator Play(Action onComplete)
    {
        var shut = Box.Sprite;
        SoundManager.OnPlay("SOUND_EVENT_RUMBERJACK_0000");
        yield return Tween.Value(0, 1, 0.6f, part => Box.Object.LocalRotation = MathF.Sin(part * MathF.Tau * 4) * 10 * part, this).With(Ease.Linear).Ended;
        Box.Sprite = Open;
        Light.SetActive(true);
        Sparks.Play();
        SoundManager.OnPlay("SOUND_EVENT_CARD_0000");
        yield return Tween.Punch(Box.Object, 0.25f, 0.55f).Ended;
        onComplete();
        Box.Sprite = shut;
        Light.SetActive(false);
    }
}
