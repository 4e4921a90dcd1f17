namespace Tovrin;

/// <summary>What the player's state says about a goal of the guide.</summary>
internal static class GuideCounts
{
    private static User User => UserDataManager.User;

    public static int LampsLit =>
        UserDataManager.UserMainWorldBuilding.BuildingDatas.Keys.Count(static key => TableAccess.GetTableWorldBuildingData(key)?.category == BuildingCategory.Lamp);

    /// <summary>Null for goals that are counted deed by deed.</summary>
    public static int? Now(TableGuideQstData row) => row.questType switch
    {
        GUIDE_QUEST.USER_LV => User.Level + 1,
        GUIDE_QUEST.TRAINING_LV => TrainingTrack.Default(WORLD_TYPE.MAIN).Level + TrainingTrack.Special(WORLD_TYPE.MAIN).Level,
        GUIDE_QUEST.HERO_LV => UserDataManager.UserHero.HeroDatas.Values.Count(hero => hero.HeroLv >= row.KeyNumber),
        GUIDE_QUEST.HERO_MAX => UserDataManager.UserHero.GetHeroMaxCount(),
        GUIDE_QUEST.TOWER => row.questKey switch
        {
            "NORMAL" => User.TwLv,
            "SPECIAL" => Math.Max(User.sTwLv, Math.Max(User.dTwLv, User.iTwLv)),
            _ => 0,
        },
        GUIDE_QUEST.REMOVE_FOG => LampsLit,
        // -1 until the office is first visited.
        GUIDE_QUEST.FAME => Math.Max(UserDataManager.UserHero.fameGrade, 0),
        GUIDE_QUEST.DEFENCE => User.dfMaxLv,
        GUIDE_QUEST.DIMENSION => User.dLogLv,
        GUIDE_QUEST.INFINITY_LV => User.InfinityLv.GetValueOrDefault(UtilDunmere.GetCCByWorld(row.KeyNumber)),
        _ => null,
    };

    /// <summary>With what a goal begins. What can be done only once counts also when it was done before.</summary>
    public static int SoFar(TableGuideQstData row) => Now(row) ?? row.questType switch
    {
        GUIDE_QUEST.BUILD => UserDataManager.UserMainWorldBuilding.IsBuild(row.questKey) ? 1 : 0,
        GUIDE_QUEST.POWER => (int)User.hPower,
        _ => 0,
    };
}
