using static System.FormattableString;

namespace Tovrin;

/// <summary>A rune: a stat that rises with its level, or something that it does to a hero's skills.</summary>
public partial class TableRuneData
{
    public TableUpgradeStatData? tblStat { get; private set; }

    public TableSkillData? tblSkill { get; private set; }

    /// <summary>Like <see cref="actorSkill"/>, it belongs to the unit that set up its skills last.</summary>
    public TablePassiveData? tblPassive { get; set; }

    public ActorSkill? actorSkill { get; set; }

    public override void Initialize()
    {
        tblStat = runeType is RUNE_TYPE.STAT or RUNE_TYPE.UPGRADE_SKILL ? TableAccess.GetTableUpgradeStatData(upgradeKey) : null;
        tblSkill = runeType is RUNE_TYPE.CHANGE_SKILL or RUNE_TYPE.ADD_SKILL ? TableAccess.GetTableSkillData(upgradeKey) : null;
    }

    public void AddSKillData(RUNE_TYPE type, bool isUnlock)
    {
        if (!isUnlock) return;
        if (type == RUNE_TYPE.ADD_SKILL) actorSkill = new ActorSkill(null, TableAccess.GetTableSkillData(upgradeKey));
        else if (type == RUNE_TYPE.PASSIVE) tblPassive = TableAccess.GetTablePassiveData(upgradeKey)?.OwnCopy();
    }

    public Sprite? GetIcon() => ResourceManager.GetSprite(icon);

    public Sprite? GetGlowIcon() => icon.Length == 0 ? null : ResourceManager.GetSprite(icon[..^1] + "2");

    public string GetName() => UtilDunmere.Localize(tblSkill?.name ?? name);

    public string GetDesc() => UtilDunmere.LocalizeLink(tblSkill?.desc ?? desc);

    public string GetUpgradeStateDesc() => tblStat is null ? "" : UtilDunmere.Localize(tblStat.titleStrKey);

    /// <param name="level">From 1.</param>
    public float GetStat(int level) => (tblStat?.addValue ?? 0) + (addValue * (level - 1));

    /// <summary>What it gives at a level, and what the next one adds: "4% (+2)".</summary>
    public string GetDisplayUIStat(int level)
    {
        var percent = tblStat?.upgradeType == ADDITION_TYPE.MULTIPLICATION || (addValue < 1 && tblStat?.addStat != UNIT_STAT.ARMOR);
        var (value, increase) = level < 1 ? (0, GetStat(1)) : (GetStat(level), addValue);
        var text = Invariant($"{Shown(value):0.###}{(percent ? "%" : "")}");
        return level >= Math.Max(Logic_Rune.GetRuneMaxLevel(), 1) ? text : Invariant($"{text} (+{Shown(increase):0.###})");

        float Shown(float amount) => percent ? amount * 100 : amount;
    }
}
