namespace Tovrin;

/// <summary>The line-up of the pub.</summary>
public partial class UserShop
{
    public const int PubSeats = 3;

    public bool IsAvailableReset() => rPubCount < UtilDunmere.DefineInt("Define_PUB_RESET_AD_MAX");

    public List<PubHeroData> GetPubHeroDatas()
    {
        // A short line-up from which somebody was taken is all that there is: rolling it anew would hide the pick.
        if (PubHeroDatas.Count < PubSeats && !PubHeroDatas.Exists(static card => card.Purchase)) ResetPubHero(0);
        return PubHeroDatas;
    }

    /// <param name="confirmCount">0, or the bonus that is due: 1 for a legend, 3 for the hero whom the player wished for.</param>
    /// <returns>Whether somebody new has come.</returns>
    public bool ResetPubHero(int confirmCount)
    {
        var guests = new PubGuests(this);
        var written = TableAccess.GetTablePubDictionary()?.Find(row => row.count == PubCount);
        var heroes = written is null ? guests.ByChance((PubBonus)confirmCount) : guests.AsWritten(written);
        var certain = written is null ? null : heroes.FirstOrDefault();
        if (written is not null) heroes.Shuffle();

        PubHeroDatas.Clear();
        PubHeroDatas.AddRange(heroes.Select(DealCard));
        ConfirmIndex = certain is null ? -1 : heroes.IndexOf(certain);
        NewHero = heroes.Exists(static hero => !PubGuests.IsOwned(hero));
        UserDataManager.Instance.OnSaveData(written is null ? UserDataType.SHOP : UserDataType.ALL);
        return NewHero;
    }

    /// <summary>The mileage of a card; now and then a multiple of it.</summary>
    public int GetMile(GRADE_TYPE grade)
    {
        var least = UtilDunmere.DefineInt("Define_PUB_MILEAGE_MIN");
        var most = UtilDunmere.DefineInt("Define_PUB_MILEAGE_MAX");
        var mile = Chance.Range(least, most + 1);
        var isLucky = Chance.Range(0f, 1f) < UtilDunmere.Define("Define_PUB_MILEAGE_SUPER_RATE", (int)grade);
        return isLucky ? UtilDunmere.ToIntRound(UtilDunmere.Define("Define_PUB_MILEAGE_SUPER") * mile) : mile;
    }

    private PubHeroData DealCard(TableUnitData hero)
    {
        var grade = (int)hero.gradeType;
        var pieces = Chance.Range(UtilDunmere.Define("Define_PUB_GRADE_MIN", grade), UtilDunmere.Define("Define_PUB_GRADE_MAX", grade));
        return new PubHeroData(hero.Key, UtilDunmere.ToIntRound(pieces), purchase: false, GetMile(hero.gradeType));
    }
}
