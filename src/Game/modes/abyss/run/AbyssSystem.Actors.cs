/*
 * Fills the room with the theme's monsters and, where the season has a skill, adds a pet that
 * grows with it. SpawnActors clears what an earlier stage left, creates skill and pet, then draws
 * one group of monsters for each spawner. StartDungeon starts CorPet afterwards, and
 * RemoveCondiSkill takes down loop, skill and pet together. Skill and pet are shared by these
 * steps, and either may be null.
 */
using System.Collections;

namespace Tovrin;

// Who takes part beside the party: the theme's monsters, and the pet of the season's skill.
public partial class AbyssSystem
{
    private Routine? _petLoop;

    /// <summary>None in a season without one.</summary>
    public GlobalCondiSkill? globalCondiSKill { get; private set; }

    /// <summary>It grows with each use of the season's skill, and nobody can hurt it.</summary>
    public UnitActor? pet { get; private set; }

    /// <summary>What the theme adds to its monsters' attacks.</summary>
    private CC_TYPE Element => Category switch { 1 => CC_TYPE.POISON, 2 => CC_TYPE.BLEEDING, 3 => CC_TYPE.FROZEN, 4 => CC_TYPE.BURN, _ => CC_TYPE.NONE };

    public override async Task SpawnActors()
    {
        if (CurrentMapData is not { } map) return;
        RemoveCondiSkill();
        // The field is assigned before the call runs, and has to be: SetBodyScale reads
        // globalCondiSKill and leaves the pet's size alone while it is null.
        if (TableAccess.GetTableGCondiSkillData(Abyss.Season?.gCondiKey) is { } skill) SpawnAbyssPet(globalCondiSKill = new GlobalCondiSkill(skill));
        foreach (var spawner in map.Spawners)
        {
            var groups = spawner.SpawnerDatas.ConvertAll(static entry => TableAccess.GetTableMonsterGroupData(entry.key));
            // The last group listed decides the rank for the whole spawner, whichever group is
            // drawn below; there, an entry's level is its weight.
            var elite = groups.LastOrDefault()?.isElite == true ? ELITE_TYPE.BOSS : ELITE_TYPE.NORMAL;
            foreach (var member in groups.ElementAtOrDefault(UtilDunmere.RandomIndex(spawner.SpawnerDatas.ConvertAll(static entry => entry.level)))?.Members ?? [])
            {
                if (DungeonManager.SpawnActor(member, map, (int)elite, spawner, true) is not { } monster) continue;
                monster.SetAbyssHiddenStat(Stage.dungeonHiddenCondi);
                monster.SetAbyssSkillAttribute(Element);
                monster.UnitData.RestoreHp();
            }
            await Delay.NextFrame();
        }
        map.SetAliveCount(map.UnitActors.Count);
    }

    public void OnActiveGlobalCondiSkill() => globalCondiSKill?.OnActiveSkill(() =>
    {
        pet?.SetAbyssSkill(globalCondiSKill.lv);
        SetBodyScale(globalCondiSKill.lv + 1);
    });

    public void OnRefreshUICondiSkill() => globalCondiSKill?.OnRefreshUICondiSkill();

    private void SpawnAbyssPet(GlobalCondiSkill skill)
    {
        if ((pet = UnitManager.Instance.CreateHero(skill.tblCondi.unit, level: skill.lv, isInvisible: true)) is null) return;
        pet.Body?.Collider?.SwitchedOn = false;
        pet.WarpPosition(UnitManager.Beside(Party.Object.Position));
        pet.SetCoolTime(FIELD_TYPE.RAID);
        SetBodyScale(skill.lv);
    }

    /// <summary>From half of its size to the whole.</summary>
    private void SetBodyScale(int lv)
    {
        // Dividing by the present scale keeps repeated calls from piling up. With a top level of
        // 4, level 0 gives 0.5 of the table's scale, 4 gives 0.9, and 5, reached through lv + 1
        // after a use, the whole.
        if (pet?.UnitBody is { } body && globalCondiSKill is { } skill) body.Grow(pet.TableUnitData.scale * 0.5f * (1 + (lv / (skill.GetMaxLv() + 1f))) / body.Scale);
    }

    private IEnumerator CorPet()
    {
        while (pet is not null)
        {
            if (Party.IsAtWork) pet.Think();
            else pet.Body?.Move(Vector2.Zero, false);
            yield return Wait.Seconds(UnitManager.BT_TIME);
        }
    }

    private void RemoveCondiSkill()
    {
        _petLoop?.Stop();
        globalCondiSKill?.Exit();
        // Undoes the switch-off in SpawnAbyssPet before the actor is released.
        pet?.Body?.Collider?.SwitchedOn = true;
        pet?.Release();
        (globalCondiSKill, pet) = (null, null);
    }
}
