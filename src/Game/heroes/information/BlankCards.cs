namespace Tovrin;

/// <summary>Calling cards without a name: any hero of their grade can be written on them.</summary>
public sealed record BlankCards(RESOURCE_TYPE Resource, string ItemKey)
{
    public static BlankCards Of(GRADE_TYPE grade) => grade switch
    {
        GRADE_TYPE.RARE => new(RESOURCE_TYPE.PIECE_RARE, "Item002040"),
        GRADE_TYPE.UNIQUE => new(RESOURCE_TYPE.PIECE_UNIQUE, "Item002041"),
        GRADE_TYPE.LEGEND => new(RESOURCE_TYPE.PIECE_LEGEND, "Item002042"),
        _ => new(RESOURCE_TYPE.PIECE_NORMAL, "Item002039"),
    };

    public int Held => UserDataManager.User.GetResource(Resource);

    public string Name => UtilDunmere.Localize(TableAccess.GetTableItemData(ItemKey)?.name ?? ItemKey);

    /// <returns>False when the player no longer has so many.</returns>
    public bool WriteFor(UserHeroData hero, int count)
    {
        if (!UserDataManager.User.UseResource(Resource, count, RSN_KEY.ALLROUND_PIECE, true)) return false;
        hero.AddHeroPart(count);
        Record(hero, count);
        return true;
    }

    /// <summary>Writes as many as a hero lacks of what he needs, or all that there are.</summary>
    /// <returns>Whether any was written.</returns>
    public bool FillUp(string heroKey, int needed)
    {
        if (UserDataManager.UserHero.FindHero(heroKey) is not { TableUnitData.IsAbyssHero: false } hero) return false;
        var count = Math.Min(Held, needed - hero.Count);
        if (count < 1 || !UserDataManager.User.UseResource(Resource, count, RSN_KEY.RECHARGE, true)) return false;
        UserDataManager.UserHero.AddHero(heroKey, RSN_KEY.RECHARGE, 0, count, -1);
        Record(hero, count);
        return true;
    }

    private void Record(UserHeroData hero, int count)
    {
        UserDataManager.Instance.OnSaveData(UserDataType.USER | UserDataType.HERO | UserDataType.SHOP);
        LogManager.Send(LogData.Create("Log_ALLROUND_PIECE_EXCHANGE")
            .Add(ParameterKey.RESOURCE_CAT, ParameterValue.SPEND).Add(ParameterKey.RESOURCE_TYPE, Resource.ToString())
            .Add(ParameterKey.RESOURCE_ID, hero.HeroKey).Add(ParameterKey.RESOURCE_CNT, count));
    }
}
