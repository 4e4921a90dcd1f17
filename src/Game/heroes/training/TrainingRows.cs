namespace Tovrin;

/// <summary>The steps of a world's training as its list shows them: from the top down, the highest first.</summary>
public sealed class TrainingRows(WORLD_TYPE world)
{
    private const int TopmostOpeningRow = 3;

    private readonly TrainingTrack _default = TrainingTrack.Default(world);
    private readonly TrainingTrack _special = TrainingTrack.Special(world);

    public List<TableGlobalUpgradeData> Steps { get; } = [.. TrainingTrack.Default(world).Steps.OrderByDescending(static step => step.level)];

    /// <summary>How many default steps lie below the next special one or beside it.</summary>
    private int RowsUpToSpecial => _special.Next is { } special ? Steps.Count(row => row.limitLv <= special.limitLv) : Steps.Count;

    /// <summary>The row of a track's next step.</summary>
    public int NextOf(UPGRADE_TYPE track) => Math.Max(0, Steps.Count - 1 - (track == UPGRADE_TYPE.TRAINING_SPECIAL ? RowsUpToSpecial : _default.Level));

    /// <summary>The row of what can be bought next; the special step has the right of way.</summary>
    /// <param name="wantsDefault">The next default step must be in sight.</param>
    public int Opening(bool wantsDefault)
    {
        wantsDefault |= !IsAffordable(_special) && (IsAffordable(_default) || _default.Level < RowsUpToSpecial);
        return Math.Max(TopmostOpeningRow, NextOf(wantsDefault ? _default.Kind : _special.Kind));
    }

    private static bool IsAffordable(TrainingTrack track) => Logic_Training.IsPossibleUpgrade(track.Kind) == track.Kind;
}
