namespace Tovrin;

public sealed partial class Doorstep
{
    /// <summary>One kind of thing that lies there.</summary>
    /// <param name="Count">With the bonus of the upgrades, before the reels.</param>
    /// <param name="Slot">Its place among the day's rare rewards; null for what gathers by the hour.</param>
    public sealed record Product(string Key, int Count, int? Slot = null)
    {
        /// <summary>It goes into the doorstep's own level, not into the bag.</summary>
        public bool IsExperience => Key == ExperienceKey;

        public bool isSpecial => Slot is not null;

        /// <summary>The reels multiply only goods that gather by the hour.</summary>
        public int Times(float weight) => isSpecial || IsExperience ? Count : UtilDunmere.ToIntRound(weight * Count);
    }
}
