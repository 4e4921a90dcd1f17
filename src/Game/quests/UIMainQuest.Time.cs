/*
 * Shows a countdown while the current event world is timed and hides the label otherwise. SetUI
 * restarts one named routine, which rewrites the text each frame until time runs out or another
 * visit takes its place.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The time that is left of a visit to an event's world, if it has a limit.</summary>
public partial class UIMainQuest
{
    private const string QRTime = "QRTime";
    private const float FlashSeconds = 0.4f;

    private Label RemainText = null!;

    public void SetUI()
    {
        // Without this, a second call would leave two countdowns writing to one label.
        Routine.StopAll(this, QRTime);
        RemainText.Object.SetActive(UserDataManager.EventWorld is { IsTimed: true });
        if (UserDataManager.EventWorld is { IsTimed: true } visit) StartRoutine(CorRemain(visit), QRTime, runsWhileOff: true);
    }

    private IEnumerator CorRemain(WorldEventData visit)
    {
        RemainText.Color = Color.White;
        // Many frames round to the same second, so flashed holds the last one that flashed; -1
        // matches none.
        for (var flashed = -1; visit.RTime > 0.001f;)
        {
            var seconds = UtilDunmere.ToIntRound(visit.RTime);
            RemainText.Text = UtilDunmere.LocalizeFormat("LocalizeUICommon000027", UtilDunmere.GetTimeHMMText(visit.RTime));
            if (seconds % 60 == 0 && flashed != seconds) Flash(flashed = seconds);
            yield return null;
            // Checked right after the wait, so an old visit never writes the time-over text.
            if (UserDataManager.EventWorld != visit) yield break;
        }
        (RemainText.Text, RemainText.Color) = (UtilDunmere.Localize("LocalizeEvents_TimeOver"), ColorSet.Lacking);
    }

    /// <summary>At each whole minute the fog gets thicker.</summary>
    private void Flash(float left)
    {
        // Rises from 7 with all the time left, through 13.5 at half, towards 20 at the end.
        MapManager.Instance.WorldMap.SetMapEffectLifetime(((WorldEventData.MaxTime - left) * 13 / WorldEventData.MaxTime) + 7);
        Tween.Punch(RemainText.Object, 0.4f, FlashSeconds, swings: 2);
        Tween.Colour(RemainText, ColorSet.Lacking, FlashSeconds).Repeat(2, backAndForth: true);
    }
}
