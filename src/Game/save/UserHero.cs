namespace Tovrin;

/// <summary>One hero of the player.</summary>
public partial class UserHeroData
{
    public string Skin { get; set; } = "";
}

/// <summary>The player's heroes.</summary>
public partial class UserHero
{
    public int HeroMax { get; set; } = 10;

    public UserHeroData? FindHero(string key) => null;

    /// <summary>What the heroes have learnt for a skill.</summary>
    public LevelStatData? GetSkillPassiveData(int skillKey, SKILL_STAT stat) => null;

    /// <summary>The story holds its hand over the party.</summary>
    public bool IsInstantInVincibility() => false;
}
