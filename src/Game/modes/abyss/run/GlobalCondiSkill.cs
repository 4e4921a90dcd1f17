/*
 * Turns the party's deeds into points of one gauge and spends a full gauge on a cast.
 * AddCondiValue passes each deed to the conditions of the row, and a condition that is met pays
 * its points and starts over. OnActiveSkill then raises the level and empties the gauge. The gauge
 * on the main view is optional, so counting goes on without it; Exit gives it back to the pool.
 */
namespace Tovrin;

/// <summary>The season's skill during one run: what the party does fills its gauge, and each use raises its level.</summary>
public sealed class GlobalCondiSkill
{
    private readonly List<GlobalSkillCondition> _skillCondi;
    private UIGlobalCondiSkill? UICondiSkill;

    public GlobalCondiSkill(TableGCondiSkillData row)
    {
        tblCondi = row;
        // Zip ends with the shorter list, so a condition without a ptAmount is left out.
        _skillCondi = [.. row.condition.Zip(row.ptAmount, static (key, amount) => new GlobalSkillCondition(key, amount))];
        if (UIWorldMainView.Current is not { } hud || (UICondiSkill = PoolManager.UIPool.Spawn<UIGlobalCondiSkill>(hud.UIGlobalSkill.Object)) is null) return;
        UICondiSkill.Init(0, row.maxLevel, row);
        UICondiSkill.Object.SiblingIndex = 0;
    }

    public TableGCondiSkillData tblCondi { get; }

    public int curPt { get; private set; }

    public int maxPt => tblCondi.maxPt;

    public int lv { get; private set; }

    public int GetMaxLv() => tblCondi.maxLevel;

    public void AddCondiValue(CONDITION_TYPE type, bool isBoss)
    {
        // At the top level or with a full gauge the deed isn't counted at all, so it brings no
        // condition nearer for later.
        if (lv >= GetMaxLv() || curPt >= maxPt) return;
        foreach (var condition in _skillCondi)
        {
            condition.AddGlobalCondition(type);
            if (!condition.CheckCondition()) continue;
            // The surplus is lost: with maxPt 100, curPt 90, amount 10 and bossPtMulti 3, a boss
            // brings 120, cut to 100.
            curPt = Math.Min(curPt + (condition.amount * (isBoss ? tblCondi.bossPtMulti : 1)), maxPt);
            condition.ResetCondition();
            OnRefreshUICondiSkill();
        }
    }

    /// <summary>A hero has put a condition on a monster.</summary>
    public void AddCondiValue(CC_TYPE type, bool isBoss)
    {
        // FROZEN counts as frostbite too; a CC_TYPE outside these arms gives null and no points.
        CONDITION_TYPE? counted = type switch
        {
            CC_TYPE.BURN => CONDITION_TYPE.ADD_BURN,
            CC_TYPE.POISON => CONDITION_TYPE.ADD_POISON,
            CC_TYPE.FROSTBITE or CC_TYPE.FROZEN => CONDITION_TYPE.ADD_FROSTBITE,
            CC_TYPE.BLEEDING => CONDITION_TYPE.ADD_BLEEDING,
            _ => null,
        };
        if (counted is { } kind) AddCondiValue(kind, isBoss);
    }

    /// <summary>Fires it, if the gauge is full.</summary>
    /// <param name="action">Follows the new level.</param>
    public bool OnActiveSkill(Action? action)
    {
        if (curPt < maxPt || lv >= GetMaxLv()) return false;
        SoundManager.OnPlay("SFX_0001");
        (lv, curPt) = (lv + 1, 0);
        UICondiSkill?.OnLevelUp(lv);
        if (TableAccess.GetTableSkillData(tblCondi.skill) is { } skill) LiveField.Party?.CastGlobalSkill(skill);
        action?.Invoke();
        OnRefreshUICondiSkill();
        return true;
    }

    public void OnRefreshUICondiSkill() => UICondiSkill?.SetFillAmount(curPt, maxPt);

    public void Exit()
    {
        if (UICondiSkill is not null) PoolManager.UIPool.Despawn(UICondiSkill);
        UICondiSkill = null;
    }
}
