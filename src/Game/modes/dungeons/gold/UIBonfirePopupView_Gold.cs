namespace Tovrin;

/// <summary>Who has a word with the Honesty Box.</summary>
public sealed class UIBonfirePopupView_Gold : UIBonfirePopupView_Seats
{
    protected override IDictionary<string, int> SeatsOf(UIBonfirePopupParam param) => Owned.goldHeroes;

    protected override void StartMode() => Enter(TableAccess.GetTableDungeonData(GoldSystem.DungeonKey));
}
