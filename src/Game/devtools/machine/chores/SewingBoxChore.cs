namespace Tovrin;

/// <summary>The keys of the Sewing Box turn in the Cupboard's door.</summary>
public sealed class SewingBoxChore : CupboardChore
{
    protected override bool Opens(TableDungeonData dungeon) => dungeon.category == RuneSystem.Category;
}
