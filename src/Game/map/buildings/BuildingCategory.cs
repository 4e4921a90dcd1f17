namespace Tovrin;

/// <summary>The categories of the WorldBuilding table that have rules of their own. The last two digits are a building's kind.</summary>
public static class BuildingCategory
{
    public const int Camp = 0;

    /// <summary>Somebody who joins once he has been helped.</summary>
    public const int Helper = 3;

    public const int Keyhole = 5;
    public const int KeyCutter = 7;
    public const int BellPull = 9;
    public const int Cupboard = 13;

    /// <summary>Paid again and again, for a reward each time.</summary>
    public const int Repeatable = 15;

    public const int Statue = 17;
    public const int Fame = 25;

    /// <summary>Completed by a visit.</summary>
    public const int MapObject = 30;

    /// <summary>Bought in the shop, not built.</summary>
    public const int Package = 40;

    public const int Boat = 93;
    public const int RoomStatue = 94;
    public const int Notice = 95;
    public const int Treasure = 96;
    public const int Visitor = 97;

    /// <summary>Lifts the dust sheet from its cells.</summary>
    public const int Lamp = 99;

    public static int Kind(this TableWorldBuildingData row) => row.category % 100;

    /// <summary>Whether the map file's cells belong to it.</summary>
    public static bool CoversCells(this TableWorldBuildingData row) => row.Kind() is Camp or Treasure or Lamp;
}
