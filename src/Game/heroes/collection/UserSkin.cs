using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The other looks of heroes that the player owns. An empty key stands for a hero's own look.</summary>
public class UserSkin : UserDataBase
{
    /// <summary>For each owned skin, whether somebody wears it.</summary>
    [JsonPropertyName("SD")] public Dictionary<string, bool> SkinDatas { get; set; } = [];

    public override void InitData() => SetEmptyData();

    public override void ClearPrologue() => SetEmptyData();

    public override void SetEmptyData() => SkinDatas.Clear();

    /// <summary>False when it is owned already.</summary>
    public bool AddSkin(string skinKey, string? rsn)
    {
        if (!SkinDatas.TryAdd(skinKey, false)) return false;
        SaveJournal.Note((this, skinKey), 1, _ => TakeBack(skinKey));
        LogManager.Send(LogData.Create("Log_SKIN_GET")
            .Add(ParameterKey.RESOURCE_CAT, "GET").Add(ParameterKey.RESOURCE_TYPE, "SKIN").Add(ParameterKey.RESOURCE_ID, skinKey).Add(ParameterKey.RSN, rsn));
        return true;
    }

    /// <summary>False when the skin is not owned. Saving is the caller's.</summary>
    public bool EquipSkin(UserHeroData userHeroData, string skinKey)
    {
        if (!HasSkin(skinKey)) return false;
        UnEquipSkin(userHeroData.Skin);
        userHeroData.Skin = skinKey;
        SetWorn(skinKey, true);
        GameStateManager.Send(EventMessageKeys.ChangeSkin, userHeroData.HeroKey, skinKey);
        return true;
    }

    public void UnEquipSkin(string? skinKey) => SetWorn(skinKey, false);

    public bool HasSkin(string? skinKey) => string.IsNullOrEmpty(skinKey) || SkinDatas.ContainsKey(skinKey);

    /// <summary>Owned, and worn by nobody.</summary>
    public bool IsAvailableSkin(string? skinKey) => string.IsNullOrEmpty(skinKey) || !SkinDatas.GetValueOrDefault(skinKey, true);

    public bool HasHeroSkin(string? heroKey) => GetSkinDatas(heroKey) is { Count: > 0 };

    /// <summary>The skins that there are for a hero, owned or not; null for an unknown hero.</summary>
    public List<TableUnitSkinData>? GetSkinDatas(string? heroKey) => TableAccess.GetTableUnitData(heroKey) is { } hero
        ? [.. TableAccess.RowsOf(TableAccess.GetTableUnitSkinDictionary()).Where(skin => skin.category == hero.category && skin.available)]
        : null;

    private void SetWorn(string? skinKey, bool worn)
    {
        if (skinKey is not null && SkinDatas.ContainsKey(skinKey)) SkinDatas[skinKey] = worn;
    }

    private void TakeBack(string skinKey)
    {
        foreach (var hero in UserDataManager.UserHero.HeroDatas.FindAll(hero => hero.Skin == skinKey)) EquipSkin(hero, "");
        SkinDatas.Remove(skinKey);
    }
}
