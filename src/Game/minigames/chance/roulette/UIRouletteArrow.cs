/*
 * Swings the spoon aside and lets it spring back, first stopping a swing still under way so that
 * two tweens do not pull at the same rotation.
 */
namespace Tovrin;

/// <summary>The spoon, which every plate knocks aside.</summary>
public sealed class UIRouletteArrow : Component
{
    private Tween? _swing;

    public bool IsPlaySound { get; set; }

    public void Flick()
    {
        _swing?.Stop();
        _swing = Tween.Value(-24, 0, 0.35f, angle => Object.LocalRotation = angle, this).With(Ease.OutBack);
        if (IsPlaySound) SoundManager.OnPlay("SOUND_EVENT_ROULETTE_0003");
    }
}
