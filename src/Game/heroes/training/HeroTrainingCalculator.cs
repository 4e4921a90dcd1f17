/*
 * Puts the table's three constants together with a slot's own reckoning to tell how many pieces
 * are ready and when the next one comes. UpdateDefine has to run before anything else, and again
 * after the table changes, because the other methods use the stored values. Both waiting-time
 * methods go through NextPiece, which first counts the ready pieces and then asks the slot for the
 * time of the following one.
 */
namespace Tovrin;

/// <summary>Turns a slot and the server's time into ready pieces and waiting times.</summary>
public sealed class HeroTrainingCalculator
{
    /// <summary>
    /// This and the two constants below are 0 until UpdateDefine has run once.
    /// </summary>
    public long DEFINE_TRAINING_TERM { get; private set; }

    public int DEFINE_DEFAULT_OPEN_SLOT_COUNT { get; private set; }

    public int DEFINE_DEFAULT_RECEIVE_STACK_COUNT { get; private set; }

    /// <summary>Reads the constants anew, and tells which have changed.</summary>
    public (bool Term, bool OpenSlotCount, bool StackCount) UpdateDefine()
    {
        // The old values are kept aside, as the comparison at the end needs them after they are
        // overwritten.
        var (term, slots, stack) = (DEFINE_TRAINING_TERM, DEFINE_DEFAULT_OPEN_SLOT_COUNT, DEFINE_DEFAULT_RECEIVE_STACK_COUNT);
        DEFINE_TRAINING_TERM = HeroTrainingDefine.GetHeroTrainingTerm();
        DEFINE_DEFAULT_OPEN_SLOT_COUNT = HeroTrainingDefine.GetDefaultOpenSlotCount();
        DEFINE_DEFAULT_RECEIVE_STACK_COUNT = HeroTrainingDefine.GetDefaultReceiveStackCount();
        return (term != DEFINE_TRAINING_TERM, slots != DEFINE_DEFAULT_OPEN_SLOT_COUNT, stack != DEFINE_DEFAULT_RECEIVE_STACK_COUNT);
    }

    public int GetReceiveEnableCount(UserHeroTrainingSlot slot) => GetReceiveEnableCount(APIManager.GetNowUnixTime(), slot);

    /// <summary>
    /// The caller gives the time, so NextPiece can count pieces at the same moment that its own
    /// caller reckons from.
    /// </summary>
    public int GetReceiveEnableCount(long now, UserHeroTrainingSlot slot) => slot.CalcReceiveEnableCount(now, DEFINE_TRAINING_TERM, DEFINE_DEFAULT_RECEIVE_STACK_COUNT);

    /// <summary>Seconds until the next piece; 0 when none is coming.</summary>
    public long GetNextRemainTime(long now, UserHeroTrainingSlot slot) => NextPiece(now, slot) is { } next ? Math.Max(next - now, 0) : 0;

    /// <summary>The running term; null when no piece is coming.</summary>
    public (long Start, long End)? GetRemainTimeInfo(UserHeroTrainingSlot slot) =>
        NextPiece(APIManager.GetNowUnixTime(), slot) is { } next ? (next - DEFINE_TRAINING_TERM, next) : null;

    public int GetReceiveStackMaxCount(UserHeroTrainingSlot slot) => slot.GetReceiveStackMaxCount(DEFINE_DEFAULT_RECEIVE_STACK_COUNT);

    /// <summary>
    /// Each upgrade has one price. With 5 prices, indexes 0 to 4 are for sale, and a slot with 5
    /// upgrades is at its maximum.
    /// </summary>
    public bool IsMaxUpgrade(UserHeroTrainingSlot slot) => slot.UpgradeCount == HeroTrainingDefine.GetSlotUpgradeMaxCount();

    /// <summary>
    /// An empty slot gives null, which becomes 0 seconds or no term. With a next piece at 1600, a
    /// term of 900 and the time at 1000, 600 seconds remain and the term runs from 700 to 1600.
    /// </summary>
    private long? NextPiece(long now, UserHeroTrainingSlot slot) =>
        slot.IsAssignedHero() ? slot.CalcNextReceiveTime(GetReceiveEnableCount(now, slot), DEFINE_DEFAULT_RECEIVE_STACK_COUNT, DEFINE_TRAINING_TERM) : null;
}
