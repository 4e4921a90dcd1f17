/*
 * Fills a bar over a hero during the wait, then runs the caller's callback.
 */
using System.Collections;

namespace Tovrin;

/// <summary>How long a fallen hero still needs.</summary>
public sealed class WorldUIResurrection : Component
{
    public Bar BarImg { get; set; } = null!;

    public void Follow(SceneObject hero) => Get<WorldMark>()!.Target = hero;

    public void StartResurrection(float time, Action? onComplete)
    {
        // Stopping the earlier run first keeps two fills from driving one bar.
        StopRoutines();
        StartRoutine(CorFill(time, onComplete));
    }

    private IEnumerator CorFill(float time, Action? onComplete)
    {
        // With a time of 0 the loop is skipped, so the bar fills and the callback runs without
        // waiting.
        for (var passed = 0f; passed < time; passed += Clock.Delta)
        {
            BarImg.Value = passed / time;
            yield return null;
        }
        BarImg.Value = 1;
        onComplete?.Invoke();
    }
}
