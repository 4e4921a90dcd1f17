namespace Tovrin;

/// <summary>Glows that show what a hero has: a special item that aims at one of his skills, and a potential that is fulfilled.</summary>
public partial class UnitActor
{
    /// <summary>The weight that marks a symbol option as a unique one.</summary>
    private const int UniqueEngraving = 90;

    private readonly Dictionary<string, SpecialItemEffectActor> _auraEffects = [];

    public void OnRefreshAuraEffect()
    {
        EndAuras();
        OnSkillItemEffect();
        OnPotentialAura();
    }

    public void OnSkillItemEffect()
    {
        if (Team != TEAM.PLAYER || UserDataManager.UserInventory.GetEquipSpecialItem(UtilDunmere.GetFieldType()) is not { } item) return;
        if (item.TableItemData?.itemGrade is not ({ } grade and (GRADE_TYPE.UNIQUE or GRADE_TYPE.LEGEND))
            || AddAuro(grade, item.TableEquipData?.MaintOptionData)) return;
        for (var i = 0; i < 2; i++)
        {
            var option = Logic_SymbolOptions.GetMainOptionsData(item, i);
            if (AddAuro(option?.engraveWeight == UniqueEngraving ? GRADE_TYPE.UNIQUE : GRADE_TYPE.LEGEND, option)) return;
        }
    }

    /// <returns>Whether the bonus aims at a skill of this hero.</returns>
    public bool AddAuro(GRADE_TYPE itemGrade, TableUpgradeStatData? data)
    {
        if (data is null || !_skills.Exists(skill => skill.HasMatchSkillItem(data.targetSkill))) return false;
        ShowAura(UnitManager.SPECIAL_ITEM_AURA, itemGrade == GRADE_TYPE.LEGEND ? "Legend_SymbolAura" : "Unique_SymbolAura");
        return true;
    }

    public void OnPotentialAura()
    {
        if (Team == TEAM.PLAYER && Logic_Potential.IsMaxLevel(Key)) ShowAura(UnitManager.POTENTIAL_AURA, "Fx_PotentialAura");
    }

    private void ShowAura(string kind, string template)
    {
        if (!_auraEffects.ContainsKey(kind) && StartGlow(template) is { } glow) _auraEffects[kind] = glow;
    }

    private SpecialItemEffectActor? StartGlow(string template)
    {
        var glow = PoolManager.EffectPool.Spawn<SpecialItemEffectActor>(template, Body?.Object ?? Object);
        glow?.StartEffect(1);
        return glow;
    }

    private void EndAuras()
    {
        foreach (var aura in _auraEffects.Values) aura.OnExit();
        _auraEffects.Clear();
    }
}
