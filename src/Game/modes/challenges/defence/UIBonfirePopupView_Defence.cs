namespace Tovrin;

/// <summary>Who keeps the door at first. The others come by the picks.</summary>
public sealed class UIBonfirePopupView_Defence : UIBonfirePopupView_Seats
{
    /// <summary>A pick offers so many.</summary>
    private const int LeastHeroes = 3;

    protected override int ShownSeats => FullHouse.Seats;

    protected override int CountSeats(UIBonfirePopupParam param) => FullHouse.Seats;

    protected override IDictionary<string, int> SeatsOf(UIBonfirePopupParam param) => Owned.defenceHeroes;

    protected override void StartMode()
    {
        if (Owned.HeroDatas.Count < LeastHeroes) UIManager.ShowToast(UtilDunmere.LocalizeFormat("LocalizePartyTooFew", LeastHeroes));
        else Enter(Deck.Attribute == FullHouse.EndlessChoice ? FullHouse.EndlessStage : FullHouse.Stage);
    }
}
