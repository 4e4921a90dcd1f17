/*
 * Shows how far a board's score has come and which of its chests are taken, ready or out of reach.
 * The board view calls Show at each refresh, and the first call also starts the one routine that
 * rattles the ready chests. The lists of pictures, texts, notes and glows run in parallel: index i
 * in each belongs to step i.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The bar of a board with its chests. Those that can be opened rattle.</summary>
public sealed class QuestTrack : Component
{
    private const float Tilt = 5;
    private const float SwingSeconds = 0.1f;
    private const int Swings = 6;
    private const float RestSeconds = 0.25f;

    private List<Picture> RewardImg = [];
    private List<Label> StepText = [];
    private List<SceneObject> rewardNotes = [];
    private List<SceneObject> Glows = [];

    private Bar FillImg = null!;
    private Routine? _rattle;

    public SceneObject ChestAt(int index) => RewardImg[index].Object;

    public void Show(QuestBoard board)
    {
        // A cap of zero counts as full, which avoids dividing by it.
        FillImg.Value = board.Cap > 0 ? MathF.Min(1, (float)board.Score / board.Cap) : 1;
        var steps = board.Steps;
        for (var i = 0; i < RewardImg.Count; i++)
        {
            var (step, isTaken, isLast) = (steps.ElementAtOrDefault(i), i < board.Taken, i == RewardImg.Count - 1);
            // Without a step at this index the comparison with null is false, so the chest stays
            // quiet.
            var isReady = !isTaken && board.Score >= step?.score;
            RewardImg[i].Sprite = ResourceManager.GetSprite(isLast ? (isTaken ? "ui_327" : "ui_326") : (isTaken ? "ui_331" : "ui_330"));
            StepText[i].Text = $"{step?.score}";
            rewardNotes[i].SetActive(isReady);
            Glows[i].SetActive(isReady);
        }
        // Only once, or each refresh would add another routine pulling at the same chests.
        _rattle ??= StartRoutine(CorRattle());
    }

    private IEnumerator CorRattle()
    {
        while (true)
        {
            foreach (var (chest, note) in RewardImg.Zip(rewardNotes))
            {
                // Ends the last round's swing first, or it could turn the chest away from its
                // starting tilt.
                Tween.StopAll(chest.Object);
                chest.Object.LocalRotation = -Tilt;
                if (note.IsSwitchedOn) Tween.Rotate(chest.Object, Tilt, SwingSeconds).Repeat(Swings, backAndForth: true);
            }
            // Six swings of 0.1 plus a rest of 0.25 make a round of 0.85 seconds.
            yield return Wait.Seconds((Swings * SwingSeconds) + RestSeconds);
        }
    }
}
