/*
 * Keeps the list of heroes on the field and the distances and waits that steer behaviour, and
 * drives a routine over that list. Initialize replaces the built-in values with those of the
 * define tables, sets up the skill system and only then starts the routine. While HeroManager has
 * control, the routine checks each active hero's passives and ticks the monster spawner for him,
 * then waits MY_BT_TIME.
 */
using System.Collections;

namespace Tovrin;

/// <summary>All heroes that stand on the field, and the distances that guide everybody's behaviour.</summary>
public partial class UnitManager : MonoSingletonDontDestory<UnitManager>
{
    /// <summary>Seconds between two runs of a hero's behaviour tree.</summary>
    public const float MY_BT_TIME = 0.07f;

    /// <summary>The same for a monster.</summary>
    public const float BT_TIME = 0.1f;

    public const float MoveColliderSize = 0.35f;
    public const float IdleColliderSize = 0.3f;
    public const float MIN_SKILL_DIST = 4;
    public const int MIN_SKILL_DIST_COUNT = 6;
    public const string CorField = "CorField";
    public const string FULL_HEAL = "FULL_HEAL";
    public const string CO_UNIT_BT = "CO_UNIT_BT";

    public static int AllUnitLayer => PhysicsLayer.Mask("Unit", "MoveUnit", "MoveMonster");

    public List<UnitActor> HeroUnits { get; } = [];

    public UnitActor? LeaderHero { get; set; }

    /// <summary>
    /// Holds this value only until UpdateReturnDist has run.
    /// </summary>
    public float HeroReturnDist_Normal { get; private set; } = 6;

    public float HeroReturnDist_Camp { get; private set; } = 8;

    public float MonsterRoamDist_Normal { get; private set; } = 6;

    public float MonsterRoamDist_Camp { get; private set; } = 6;

    public float MonsterIdleDist { get; private set; } = 3;

    /// <summary>
    /// Meant for comparison with a squared length, which spares the root: the starting 3 gives 9.
    /// </summary>
    public float MonsterIdleDistSqrt => MonsterIdleDist * MonsterIdleDist;

    public float ResurrectionTime { get; private set; } = 10;

    public float TALK_WAIT { get; private set; } = 30;

    public float SMALL_TALK_WAIT { get; private set; } = 30;

    public void Initialize()
    {
        UpdateReturnDist();
        HeroReturnDist_Camp = UtilDunmere.Define("Define_CAMPING_RETURN_DIST");
        MonsterRoamDist_Normal = UtilDunmere.Define("Define_MONSTER_ROAMING_DIST");
        MonsterRoamDist_Camp = UtilDunmere.Define("Define_CAMPING_ROAM_DIST");
        MonsterIdleDist = UtilDunmere.Define("Define_MONSTER_MOVE_DIST");
        ResurrectionTime = UtilDunmere.Define("Define_WORLD_RESURRECTION_TIME");
        TALK_WAIT = UtilDunmere.Define("Define_TALK_TIME");
        SMALL_TALK_WAIT = UtilDunmere.Define("Define_SMALL_TALK_TIME");
        SkillSystem.Instance.Initialize();
        // Comes last, since the routine checks passives and should find the skill system and the
        // distances ready.
        OnStartCoBT();
    }

    /// <summary>A larger party spreads out more.</summary>
    public void UpdateReturnDist()
    {
        // The count is that of the controller's party, not of this class's HeroUnits, and it is
        // read only now: a change of the party needs another call. With 5 heroes, 3 free and a
        // most of 4, Min(5, Min(4, 2)) gives 2 additions on top of the base; with 3 heroes or
        // fewer there is none.
        var (heroes, free, most) = (HeroManager.Instance.HeroUnits.Count, (int)UtilDunmere.Define("Define_HERO_RETURN_DIST_DEFAULT"), (int)UtilDunmere.Define("Define_HERO_RETURN_DIST_MAX"));
        HeroReturnDist_Normal = UtilDunmere.Define("Define_HERO_RETURN_DIST") + (heroes <= free ? 0 : UtilDunmere.Define("Define_HERO_RETURN_DIST_ADD") * Math.Min(heroes, Math.Min(most, heroes - free)));
    }

    public UnitActor? FindHero(string key) => HeroUnits.Find(hero => hero.Key == key);

    public void OnStartCoBT() => StartRoutine(CorUnitManagerBT(), CO_UNIT_BT);

    private IEnumerator CorUnitManagerBT()
    {
        while (true)
        {
            while (!HeroManager.Instance.Control) yield return null;
            // Count is read anew before each hero, so the list may grow during a pass, which would
            // make a foreach throw.
            for (var i = 0; i < HeroUnits.Count; i++)
            {
                // Control is asked again for each hero because it can be lost in mid-pass; the
                // rest of the party is then skipped.
                if (!HeroUnits[i].Exists() || !HeroUnits[i].IsActive || !HeroManager.Instance.Control) continue;
                HeroUnits[i].CheckPassive();
                // The spawner is told the planned wait, not measured time, so this value and the
                // wait below must stay the same.
                MonsterSpawner.Tick(HeroUnits[i], MY_BT_TIME);
            }
            yield return Wait.Seconds(MY_BT_TIME);
        }
    }
}
