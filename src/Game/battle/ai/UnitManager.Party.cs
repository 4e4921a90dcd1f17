/*
 * Takes heroes from the actor pool onto the field and gives them back, with HeroUnits as the list
 * that the other methods walk. CreateHero adds to that list unless the hero is invisible, and to
 * HeroManager's party if asked; ClearHero empties both. An invisible hero is in no list here, so
 * WarpPos and StopHero don't reach him.
 */
namespace Tovrin;

public partial class UnitManager
{
    private const int PrologueLevel = 59;

    public UnitActor? CreateHero(string key, string rsn, int level, bool add, int index, bool isInvisible)
    {
        if (TableAccess.GetTableUnitData(key) is not { } row || PoolManager.ActorPool.Spawn<UnitActor>(row.prefab, Object) is not { } hero) return null;
        var isPrologue = UserDataManager.User?.IsPrologue() == true;
        hero.Spawner = null;
        hero.Team = TEAM.PLAYER;
        // In the prologue the passed level is ignored. Without a User the comparison with true
        // fails, and the passed level counts.
        hero.Initialize(key, isPrologue ? PrologueLevel : level);
        if (!isInvisible) HeroUnits.Add(hero);
        if (add)
        {
            hero.WarpPosition(HeroManager.Instance.Object.Position + new Vector2(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f)));
            HeroManager.Instance.AddHero(hero);
        }
        UIStateManager.Send("Update_Hero_Slot");
        UIStateManager.Send("Update_Hero_Power", false);
        return hero;
    }

    public void ClearHero()
    {
        HeroManager.Instance.ClearHero();
        for (var i = HeroUnits.Count - 1; i >= 0; i--)
        {
            // The UI is cleared while the actor still belongs to this hero, before the pool can
            // hand it out again.
            HeroUnits[i].ClearUI();
            PoolManager.ActorPool.Despawn(HeroUnits[i]);
        }
        HeroUnits.Clear();
    }

    public void WarpPos(Vector2 pos)
    {
        foreach (var hero in HeroUnits) hero.WarpPosition(pos + new Vector2(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f)));
    }

    public void StopHero()
    {
        foreach (var hero in HeroUnits) hero.Body?.Move(Vector2.Zero, false);
    }
}
