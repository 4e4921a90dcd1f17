namespace Tovrin;

/// <summary>The way into the abyss.</summary>
public static partial class Logic_Abyss
{
    public static Task EnterAbyssDungeon(int dungeonCategory, ABYSS_TYPE abyssType, TableAbyssDungeonData dungeon, bool create) =>
        DungeonManager.Instance.ReadyDungeonSystem(FIELD_TYPE.ABYSS, dungeon, create, -1);
}
