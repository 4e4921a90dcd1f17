namespace Tovrin;

/// <summary>A hero of a rune group raises stat runes; the sum of their levels unlocks his skill runes step by step.</summary>
public static class Logic_Rune
{
    private const string Steps = "Define_RUNE_LEVEL_INTERVER";

    /// <summary>The player's level from which there are runes.</summary>
    public static int GetRuneLimitLevel() => UtilDunmere.DefineInt("Define_RUNE_LIMIIT_LEVEL");

    public static bool IsUnLock() => UserDataManager.User.Level >= GetRuneLimitLevel();

    public static int GetRuneLevel(string hKey, string runeKey) => UserDataManager.UserHero.GetHero(hKey)?.GetRuneLevel(runeKey) ?? 0;

    public static int GetTotalRuneLevel(string hKey) => UserDataManager.UserHero.GetHero(hKey)?.GetTotalRuneLevel() ?? 0;

    /// <summary>Of one stat rune.</summary>
    public static int GetRuneMaxLevel() => UtilDunmere.DefineInt("Define_RUNE_MAX_LEVEL");

    public static int GetMaxTotalRuneLevel() => UtilDunmere.DefineInts(Steps).LastOrDefault();

    /// <summary>The total that unlocks a skill rune.</summary>
    public static int GetSkillRuneIntervalLevel(int idx) => UtilDunmere.DefineOrMax(Steps, idx);

    /// <summary>The step that a total is working on; -1 before the first is done.</summary>
    public static int GetRuneInterval(int totalLv)
    {
        var steps = UtilDunmere.DefineInts(Steps);
        var step = steps.Count - 1;
        while (step >= 0 && totalLv < steps[Math.Max(step - 1, 0)]) step--;
        return step;
    }

    /// <summary>Empty for a hero without runes.</summary>
    public static string GetRuneGroupKey(string heroKey) => GetGroup(heroKey)?.Key ?? "";

    public static bool HasGroupRune(string heroKey) => GetAvailableGroup(heroKey) is not null;

    public static TableRuneGroupData? GetAvailableGroup(string heroKey) => GetGroup(heroKey) is { available: true } group ? group : null;

    /// <summary>One of the stat runes that can still rise, or null.</summary>
    public static string? GetUpgradeRandomKey(string hKey) => GetGroup(hKey)?.statKeys.FindAll(key => GetRuneLevel(hKey, key) < GetRuneMaxLevel()).Random();

    /// <summary>What one more level costs; null for a stranger, and when all is sewn.</summary>
    public static (RESOURCE_TYPE Resource, int Amount)? NextPrice(string hKey)
    {
        var total = GetTotalRuneLevel(hKey);
        if (UserDataManager.UserHero.FindHero(hKey) is null || total >= GetMaxTotalRuneLevel()) return null;
        return TableAccess.GetTableRuneGrowthDictionary()?.Find(row => row.level == total) is { } row ? (row.GetUpgradeResourceType(hKey), row.resourceAmount) : null;
    }

    /// <summary>Buys one level of a stat rune. It counts at once, whatever becomes of the show.</summary>
    public static async Task<bool> UpgradeAsync(UserHeroData hero, string runeKey)
    {
        if (NextPrice(hero.HeroKey) is not var (resource, amount)) return false;
        if (!await ServerSave.Run("RUNE_LEVELUP", () => UserDataManager.User.GetResource(resource) >= amount, Apply, () => hero.OnRollBack(runeKey))) return false;

        LogManager.Send(LogData.Create("Log_RUNE_LEVELUP").Add(ParameterKey.RESOURCE_CAT, "LEVELUP").Add(ParameterKey.RESOURCE_TYPE, "RUNE")
            .Add(ParameterKey.RESOURCE_ID, hero.HeroKey).Add(ParameterKey.RESOURCE_LV, hero.GetTotalRuneLevel()));
        UserDataManager.UserHero.ResetPassiveStat();
        hero.UpdateStat();
        LiveField.Units?.ResetSkill(true);
        UIStateManager.Send(EventMessageKeys.UpdateHero, hero.HeroKey);
        return true;

        void Apply()
        {
            hero.OnUpgrade(runeKey, 1);
            UserDataManager.User.UseResource(resource, amount, RSN_KEY.RUNE, true);
            UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.RUNE_LV, 1);
        }
    }

    public static int GetSkillRuneIdx(string hKey, string skillKey) => GetGroup(hKey)?.skillKeys.IndexOf(skillKey) ?? -1;

    public static bool IsUnlockSkillRune(string? runeKey, string hKey)
    {
        if (TableAccess.GetTableRuneData(runeKey) is not { } rune) return false;
        var step = GetGroup(hKey)?.skillKeys.FindIndex(key => key.Contains(rune.Key, StringComparison.Ordinal)) ?? -1;
        return step >= 0 && GetTotalRuneLevel(hKey) >= GetSkillRuneIntervalLevel(step) && (UserDataManager.UserHero.GetHero(hKey)?.DisplayLv ?? 0) >= rune.limitLv;
    }

    /// <summary>The rune that replaces a skill of the hero.</summary>
    /// <param name="idx">The skill's category × 10 + its slot.</param>
    public static string? GetTargetSkill(string hKey, int idx) =>
        GetAvailableGroup(hKey)?.tblSkillRunes.Find(rune => rune.runeType == RUNE_TYPE.CHANGE_SKILL && rune.skillTarget == idx)?.Key;

    public static RESOURCE_TYPE GetAttributeResourceType(UNIT_ATTRIBUTE attribute) => attribute switch
    {
        UNIT_ATTRIBUTE.STR => RESOURCE_TYPE.RUNE_STR,
        UNIT_ATTRIBUTE.DEX => RESOURCE_TYPE.RUNE_DEX,
        UNIT_ATTRIBUTE.INT => RESOURCE_TYPE.RUNE_INT,
        _ => throw new ArgumentOutOfRangeException(nameof(attribute), attribute, "No rune material has this attribute"),
    };

    public static Color GetParticleColor(UNIT_ATTRIBUTE type) => Color.Rgb(type switch
    {
        UNIT_ATTRIBUTE.STR => 0xFF0000u,
        UNIT_ATTRIBUTE.DEX => 0x00AF00u,
        UNIT_ATTRIBUTE.INT => 0xCF6D00u,
        UNIT_ATTRIBUTE.NONE => 0x000000u,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "Not an attribute"),
    });

    public static Sprite? GetRuneLevelBGIcon(int idx) => idx is >= 0 and <= 2 ? ResourceManager.GetSprite($"ui_{640 + idx}") : null;

    private static TableRuneGroupData? GetGroup(string heroKey) =>
        heroKey.Length == 0 ? null : TableAccess.GetTableRuneGroupDictionary()?.Find(group => group.unitKey.Contains(heroKey, StringComparison.Ordinal));
}
