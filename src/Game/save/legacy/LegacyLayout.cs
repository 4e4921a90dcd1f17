/*
 * Parses the text of a save to a JSON tree, changes that tree and only then makes the wanted type
 * from it. Read hands each of the four parts to its own converter, which copies the members shared
 * by name and turns keyed lists into dictionaries; Rewrite puts the result back under the same
 * key. Converted and untouched parts thus pass together through the final Deserialize, under the
 * rules of SaveJson.Lean. No state is kept between calls.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tovrin;

/// <summary>
/// The first saves kept wallet, heroes, buildings and products as lists. This rewrites those four parts in today's layout and leaves
/// the others as they are. Of two entries with one key the higher level stays, or else the later.
/// </summary>
internal static class LegacyLayout
{
    // The members that both layouts have; all others of the old parts are dropped.
    private static readonly string[] ProfileMembers =
    [
        "Level", "Exp", "ExpBonus", "TrainingLevel", "CurrentWorld", "TwLv", "sTwLv", "dTwLv", "iTwLv", "dLv", "dMaxLv", "lastSeason", "updateTime",
        "IsCamp", "IsReturn", "CampTime", "ReturnTime", "rCTime", "lastTime", "ggLogin", "apLogin", "bBtn", "mBtn", "tBtn", "atBtn", "dBtn",
        "playTime", "playDay", "lastDay", "hPower", "tExp", "tTree", "tStone", "tMeat", "tRStone",
    ];

    private static readonly string[] HeroMembers = ["HeroMax", "LeaderIndex", "dimensionUpgrades"];

    /// <summary>
    /// Copy looks up these names both in the old JSON and as properties of the type, so their
    /// spelling must stay exactly as it is.
    /// </summary>
    private static readonly string[] BuildingMembers = ["BonfireKey", "ComplteSpawner", "ComplteInstantDungeon", "PortalPos"];

    private static readonly string[] ShopMembers =
    [
        "PubHeroDatas", "PubCount", "BonusStep", "BonusCount", "ResetTime", "DrawRate", "NewHero", "EmptyBox", "rPubCount", "RevealTime", "ConfirmIndex",
        "TreasureBoxCount", "CurrentPassKey", "CurrentPassActive", "PassLv", "PassExp", "FreePassRewards", "PremiumPassRewards", "PubSale",
    ];

    /// <summary>The old wallet counted in bits. Experience and the combined kinds have no entry today.</summary>
    private static readonly Dictionary<int, RESOURCE_TYPE> Resources = new()
    {
        [1] = RESOURCE_TYPE.TREE,
        [2] = RESOURCE_TYPE.STONE,
        [4] = RESOURCE_TYPE.MEAT,
        [8] = RESOURCE_TYPE.GOLD,
        [16] = RESOURCE_TYPE.MAP,
        [32] = RESOURCE_TYPE.DIA,
        [128] = RESOURCE_TYPE.RED_STONE,
        [256] = RESOURCE_TYPE.DIMENSIONAL_STONE,
        [512] = RESOURCE_TYPE.RED_DIMENSIONAL_STONE,
    };

    /// <summary>
    /// The parameter names are the old JSON keys, matched by exact case: a renamed one would find
    /// nothing and stay 0.
    /// </summary>
    private sealed record ResourceSaveDataLegacy(int type, int value, int max);

    private sealed record UserHeroDataLegacy(string HeroKey, int HeroLv, int Count, int Index);

    private sealed record UserBuildingDataLegacy(string key, int level, long createTime);

    /// <summary>
    /// NeedDatas may be missing from an entry; Buildings then takes an empty list.
    /// </summary>
    private sealed record UserBaseBuildingDataLegacy(string key, List<BuildingNeedData>? NeedDatas);

    /// <exception cref="JsonException">The text fits the old layout no better.</exception>
    public static T? Read<T>(string text)
    {
        // The text "null" and an array parse well but are no object, so they end in the same
        // exception type as broken JSON.
        var save = JsonNode.Parse(text) as JsonObject ?? throw new JsonException("A save is an object.");
        Rewrite(save, nameof(UserDatas.user), Profile);
        Rewrite(save, nameof(UserDatas.userHero), Heroes);
        Rewrite(save, nameof(UserDatas.userBuilding), Buildings);
        Rewrite(save, nameof(UserDatas.userShop), Shop);
        return save.Deserialize<T>(SaveJson.Lean);
    }

    private static void Rewrite<T>(JsonObject save, string key, Func<JsonObject, T> convert)
    {
        // A part that is missing or no object is left alone.
        if (save[key] is JsonObject old) save[key] = JsonSerializer.SerializeToNode(convert(old), SaveJson.Lean);
    }

    private static User Profile(JsonObject old)
    {
        // The -1 stands only if the old part has no rCTime, since Copy writes over it.
        var user = Copy(old, new User { rCTime = -1 }, ProfileMembers);
        // An entry of type 8 sets GOLD; one of type 64 has no match and is skipped. If a type
        // comes twice, the later entry wins.
        foreach (var entry in Entries<ResourceSaveDataLegacy>(old, nameof(user.ResourcesValue)))
            if (Resources.TryGetValue(entry.type, out var type)) user.ResourcesValue[type] = new ResourceSaveData(entry.value, entry.max);
        return user;
    }

    private static UserHero Heroes(JsonObject old)
    {
        // An old save without HeroMax gets 6 here, not the 10 that the class itself starts with.
        var heroes = Copy(old, new UserHero { HeroMax = 6 }, HeroMembers);
        heroes.HeroDatas = Deck(nameof(heroes.HeroDatas));
        heroes.TowerHeroes = Deck(nameof(heroes.TowerHeroes));
        heroes.sTowerHeroes = Deck(nameof(heroes.sTowerHeroes));
        heroes.dTowerHeroes = Deck(nameof(heroes.dTowerHeroes));
        heroes.iTowerHeroes = Deck(nameof(heroes.iTowerHeroes));
        heroes.dimensionHeroes = Deck(nameof(heroes.dimensionHeroes));
        heroes.normalBossHuntHeroes = Deck(nameof(heroes.normalBossHuntHeroes));
        heroes.toxicBossHuntHeroes = Deck(nameof(heroes.toxicBossHuntHeroes));
        heroes.bleedBossHuntHeroes = Deck(nameof(heroes.bleedBossHuntHeroes));
        heroes.iceBossHuntHeroes = Deck(nameof(heroes.iceBossHuntHeroes));
        heroes.burnBossHuntHeroes = Deck(nameof(heroes.burnBossHuntHeroes));
        return heroes;

        // With HeroLv 3 and 5 under one HeroKey, the 5 stays. A missing list gives an empty
        // dictionary.
        Dictionary<string, UserHeroData> Deck(string name) =>
            ByKey(Entries<UserHeroDataLegacy>(old, name), hero => hero.HeroKey, hero => new UserHeroData(hero.HeroKey, hero.HeroLv, hero.Count, hero.Index, false), hero => hero.HeroLv);
    }

    private static UserBuilding Buildings(JsonObject old)
    {
        var world = Copy(old, new UserBuilding(), BuildingMembers);
        world.BuildingDatas = ByKey(
            Entries<UserBuildingDataLegacy>(old, nameof(world.BuildingDatas)), built => built.key, built => new UserBuildingData(built.level, built.createTime), built => built.level);
        // Sites have no level to compare, so the last entry of a key stays.
        world.BaseBuildingDatas = ByKey(
            Entries<UserBaseBuildingDataLegacy>(old, nameof(world.BaseBuildingDatas)), site => site.key, site => new UserBaseBuildingData(site.NeedDatas ?? []));
        return world;
    }

    private static UserShop Shop(JsonObject old)
    {
        var shop = Copy(old, new UserShop(), ShopMembers);
        // The entries already have today's type; only the list becomes a dictionary by Key.
        shop.ProductDatas = ByKey(Entries<ProductData>(old, nameof(shop.ProductDatas)), product => product.Key, product => product);
        return shop;
    }

    private static T Copy<T>(JsonObject old, T part, string[] members)
    {
        foreach (var name in members)
        {
            // The lookup comes before the look into the old part, so a name without a property
            // fails on every save, not only on those that hold it.
            var member = typeof(T).GetProperty(name) ?? throw new MissingMemberException(typeof(T).Name, name);
            // A missing member and a JSON null both read as null here, and leave what the caller
            // has set in the part.
            if (old[name] is { } value) member.SetValue(part, value.Deserialize(member.PropertyType, SaveJson.Lean));
        }
        return part;
    }

    private static List<T> Entries<T>(JsonObject old, string name) => old[name]?.Deserialize<List<T>>(SaveJson.Lean) ?? [];

    /// <summary>
    /// OrderBy keeps the order of equals and Last takes the end: of levels 5, 3, 5 the second 5
    /// stays. Without a level all count as 0, so the last entry wins.
    /// </summary>
    private static Dictionary<string, TNew> ByKey<TOld, TNew>(List<TOld> entries, Func<TOld, string> key, Func<TOld, TNew> convert, Func<TOld, int>? level = null) =>
        entries.GroupBy(key).ToDictionary(same => same.Key, same => convert(same.OrderBy(level ?? (_ => 0)).Last()));
}

public static partial class UtilDunmere
{
    /// <summary>Reads the text of a save in the first layout.</summary>
    public static UserDatas? LoadPatch(string str) => LegacyLayout.Read<UserDatas>(str);
}
