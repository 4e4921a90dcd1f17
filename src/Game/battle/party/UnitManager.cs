using System.Collections;

namespace Tovrin;

/// <summary>All heroes that stand on the field, and the distances that guide everybody's behaviour.</summary>
public partial class UnitManager : MonoSingletonDontDestory<UnitManager>
{
    /// <summary>Seconds between two runs of a hero's behaviour tree.</summary>
    public const float MY_BT_TIME = 0.07f;

    /// <summary>The same for a monster.</summary>
    public const float BT_TIME = 0.1f;

    /// <summary>What <see cref="MY_BT_TIME"/> comes to in whole steps.</summary>
    public const float ThinkSeconds = 5 * Clock.StepSeconds;

    public const float MoveColliderSize = 0.35f;
    public const float IdleColliderSize = 0.3f;
    public const float MIN_SKILL_DIST = 4;
    public const int MIN_SKILL_DIST_COUNT = 6;
    private const int LargeParty = 7;
    public const string CorField = "CorField";
    public const string FULL_HEAL = "FULL_HEAL";
    public const string CO_UNIT_BT = "CO_UNIT_BT";
    public const string SPECIAL_ITEM_AURA = "SPECIAL_ITEM_AURA";
    public const string POTENTIAL_AURA = "POTENTIAL_AURA";

    private static readonly Wait HeroTick = Wait.Seconds(MY_BT_TIME);

    public static int AllUnitLayer => PhysicsLayer.Mask("Unit", "MoveUnit", "MoveMonster");

    /// <summary>Every hero on the field, also the fallen, in the order they came.</summary>
    public List<UnitActor> HeroUnits { get; } = [];

    public UnitActor? LeaderHero { get; set; }

    public float HeroReturnDist_Normal { get; private set; } = 6;

    public float HeroReturnDist_Camp { get; private set; } = 8;

    public float MonsterRoamDist_Normal { get; private set; } = 6;

    public float MonsterRoamDist_Camp { get; private set; } = 6;

    public float MonsterFindDist_Normal { get; private set; }

    public float MonsterFindDist_Camp { get; private set; }

    public float ArrowDist { get; private set; }

    public float MonsterIdleDist { get; private set; } = 3;

    public float MonsterIdleDistSqrt => MonsterIdleDist * MonsterIdleDist;

    public float ResurrectionTime { get; private set; } = 10;

    public float TALK_WAIT { get; private set; } = 30;

    public float SMALL_TALK_WAIT { get; private set; } = 30;

    private static HeroManager Party => HeroManager.Instance;

    public void Initialize()
    {
        UpdateReturnDist();
        HeroReturnDist_Camp = UtilDunmere.Define("Define_CAMPING_RETURN_DIST");
        MonsterRoamDist_Normal = UtilDunmere.Define("Define_MONSTER_ROAMING_DIST");
        MonsterRoamDist_Camp = UtilDunmere.Define("Define_CAMPING_ROAM_DIST");
        MonsterFindDist_Normal = UtilDunmere.Define("Define_HERO_RETURN_DIST") + MonsterRoamDist_Normal;
        MonsterFindDist_Camp = HeroReturnDist_Camp + MonsterRoamDist_Camp;
        MonsterIdleDist = UtilDunmere.Define("Define_MONSTER_MOVE_DIST");
        ResurrectionTime = UtilDunmere.Define("Define_WORLD_RESURRECTION_TIME");
        TALK_WAIT = UtilDunmere.Define("Define_TALK_TIME");
        SMALL_TALK_WAIT = UtilDunmere.Define("Define_SMALL_TALK_TIME");
        ArrowDist = UtilDunmere.Define("Define_ARROW_DIST_RATE");
        OnStartCoBT();
    }

    /// <summary>A larger party spreads out more.</summary>
    public void UpdateReturnDist()
    {
        var heroes = Party.GetHeroCount();
        var free = UtilDunmere.DefineInt("Define_HERO_RETURN_DIST_DEFAULT");
        var most = UtilDunmere.DefineInt("Define_HERO_RETURN_DIST_MAX");
        var beyond = heroes <= free ? 0 : Math.Min(most, heroes - free);
        HeroReturnDist_Normal = UtilDunmere.Define("Define_HERO_RETURN_DIST") + (UtilDunmere.Define("Define_HERO_RETURN_DIST_ADD") * beyond);
    }

    public bool IsLargeParty => Party.GetHeroCount() >= LargeParty;

    /// <summary>Outside a fight a large party keeps more room between its heroes, so that each can be seen.</summary>
    public float Looseness => IsLargeParty ? 1.25f : 1;

    public float GetReturnDist() => HeroReturnDist_Normal;

    /// <summary>From here on the quest arrow shows.</summary>
    public float GetArrowDist() => (HeroReturnDist_Normal + 1) * ArrowDist;

    public float GetFindDist() => Party.IsCamp ? MonsterFindDist_Camp : MonsterFindDist_Normal;

    public float GetFindDistSqr() => GetFindDist() * GetFindDist();

    public void OnStartCoBT()
    {
        OnStopCoBT();
        KeepRoutine(CorUnitManagerBT, CO_UNIT_BT);
    }

    public void OnStopCoBT() => Routine.StopAll(this, CO_UNIT_BT);

    private IEnumerator CorUnitManagerBT()
    {
        while (true)
        {
            while (!Party.IsAtWork) yield return null;
            for (var i = 0; i < HeroUnits.Count && Party.IsAtWork; i++)
                if (HeroUnits[i] is { IsActive: true, IsLying: false } hero) hero.Think();
            yield return HeroTick;
            CastAutoSkills();
        }
    }

    /// <summary>The player's own skills, cast by a unit that nobody sees.</summary>
    private static void CastAutoSkills()
    {
        if (UserDataManager.UserHero.GetAutoSkillDatas() is not { Count: > 0 } skills) return;
        Party.UpdateGlobalUnitStat();
        if (Party.GlobalUnit.Target is null) return;
        // A blow may win a level, which fills the skills anew.
        foreach (var skill in skills.Values.Snapshot())
        {
            skill.UpdateSkillCondition();
            skill.StartIfReady();
        }
    }
}
