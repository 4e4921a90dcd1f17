namespace Tovrin;

public static partial class Logic_Event
{
    /// <summary>What each kind of event begins with.</summary>
    public static EVENT_ELEMENT_FLAG GetEventType(EVENT_TYPE type) => type switch
    {
        EVENT_TYPE.Gathering => EVENT_ELEMENT_FLAG.GATHERING,
        EVENT_TYPE.HeroTower => EVENT_ELEMENT_FLAG.HERO_TOWER,
        EVENT_TYPE.Attendance => EVENT_ELEMENT_FLAG.ATTENDANCE,
        EVENT_TYPE.NewbieTower => EVENT_ELEMENT_FLAG.NEWBIE_TOWER,
        EVENT_TYPE.Fishing => EVENT_ELEMENT_FLAG.FISHING,
        EVENT_TYPE.ORB => EVENT_ELEMENT_FLAG.ORB,
        EVENT_TYPE.Infinity_Stairs => EVENT_ELEMENT_FLAG.INFINITY_STAIRS,
        EVENT_TYPE.Roulette => EVENT_ELEMENT_FLAG.ROULETTE,
        EVENT_TYPE.LumberJack => EVENT_ELEMENT_FLAG.LUMBER_JACK,
        EVENT_TYPE.Tamagotchi => EVENT_ELEMENT_FLAG.TAMAGOTCHI,
        EVENT_TYPE.Pinball => EVENT_ELEMENT_FLAG.PINBALL,
        EVENT_TYPE.TovrinSquad => EVENT_ELEMENT_FLAG.TOVRIN_SQUAD,
        _ => EVENT_ELEMENT_FLAG.NONE,
    };
}
