namespace Tovrin;

/// <summary>A pick: the card that chance takes. It stands as soon as it is saved, whatever becomes of the show.</summary>
public sealed class PubPick
{
    private const int MostTries = 21;
    private const string Teacher = "Unit000032";

    private readonly int _boughtBefore = PubCounter.Bought;

    private PubPick(PubHeroData card)
    {
        (Card, Seat, Mileage) = (card, PubCounter.Cards.IndexOf(card), PubCounter.Mileage(card));
        IsStranger = UserDataManager.UserHero.FindHero(card.Key) is null;
    }

    public PubHeroData Card { get; }

    public int Seat { get; }

    /// <summary>What it puts on the tab.</summary>
    public int Mileage { get; }

    /// <summary>He joins; of others a card is left.</summary>
    public bool IsStranger { get; }

    private static UserShop Shop => UserDataManager.UserShop;

    /// <returns>Null when nobody is left.</returns>
    public static PubPick? Draw() => PubDraw.GetRandomHero(PubCounter.Cards, Shop.ConfirmIndex) is { } card ? new PubPick(card) : null;

    /// <summary>Asks the server again until it agrees.</summary>
    /// <param name="isWaiting">Nobody tries further once the player has gone.</param>
    /// <returns>Whether the card is his.</returns>
    public async Task<bool> Save(Func<bool> isWaiting)
    {
        for (var tries = 0; tries < MostTries && !Card.Purchase && isWaiting(); tries++)
        {
            await PubCounter.PickAsync(Card);
            if (Card.Purchase) Report();
            await Delay.Seconds(0.1);
        }
        return Card.Purchase;
    }

    public static void SaveLocally() => UserDataManager.Instance.OnSaveData(UserDataType.USER | UserDataType.HERO | UserDataType.SHOP);

    private void Report()
    {
        if (IsStranger && Card.Key == Teacher) LogManager.Send(LogData.Create("Log_ET_FEATHERCORBIN_ACQUISITION"));
        LogManager.Send(LogData.Create("Log_PUB_GET").Add(ParameterKey.PLAY_CAT, "PUB").Add(ParameterKey.TYPE, "GET")
            .Add(ParameterKey.TRY_CNT, _boughtBefore).Add(ParameterKey.APPEAR_HEROES, PubCounter.GetLogHeroesStr())
            .Add(ParameterKey.GET_HERO, Card.Key).Add(ParameterKey.HERO_GRADE, Card.Grade.ToString())
            .Add(ParameterKey.HERO_CNT, Card.GetTotalPubHeroCardCont()).Add(ParameterKey.CNT, Shop.PubCount));
        LogManager.Send(LogData.Create("Log_ET_PUP_GET_COUNT"));
    }
}
