/*
 * Trains one step at a time in the popup, going back to it after each, until Next finds nothing or
 * the limit is reached.
 */
namespace Tovrin;

/// <summary>Every step of training that he can pay for.</summary>
public sealed class TrainingChore : Chore
{
    private const int MostSteps = 40;

    public override bool IsDue => Sees("Training") && !Eyes.Saves(RESOURCE_TYPE.STONE) && Next is not null;

    public override double Rest => 600;

    /// <summary>
    /// ALL is the answer when no line can be upgraded, and gives null. It is worked out anew at
    /// each read, so every step sees what the last one left.
    /// </summary>
    private static TableGlobalUpgradeData? Next =>
        Logic_Training.IsPossibleUpgrade(UPGRADE_TYPE.ALL) is not UPGRADE_TYPE.ALL and var line ? new TrainingTrack(WORLD_TYPE.MAIN, line).Next : null;

    protected override async Task Do()
    {
        await Press("Training");
        await Await<UITrainingPopupView>();
        for (var steps = 0; steps < MostSteps && Next is { } next; steps++)
        {
            await Train(next);
            await BackTo<UITrainingPopupView>();
        }
    }
}
