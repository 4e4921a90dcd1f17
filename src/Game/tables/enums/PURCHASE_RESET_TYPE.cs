namespace Tovrin;

/// <summary>The period after which a purchase, craft or advertisement count resets.</summary>
public enum PURCHASE_RESET_TYPE
{
    NONE, DAILY, WEEKLY, DOUBLE_WEEKLY, MONTHLY, ETERNAL, SEASON_DIMENSION, RAID, EVENT_QUEST,
}
