namespace Tovrin.Tests.Battle;

/// <summary>A hero and a beast with round figures on the empty floor. Nobody acts unless the test says so.</summary>
public abstract class ArenaTest : RowTest
{
    protected const float Health = 1000;

    protected ArenaTest()
    {
        Arena = Arena.Open(1);
        HeroManager.Instance.Control = false;
        Hero = Plain(Arena.AddHero("Wick", 0, Vector2.Zero));
        Beast = AddBeast(2);
    }

    protected Arena Arena { get; }

    protected UnitActor Hero { get; }

    protected UnitActor Beast { get; }

    protected static float Lost(UnitActor unit) => Health - unit.GetHP();

    protected UnitActor AddBeast(float x) => Plain(Arena.AddMonster("GreyLint", 0, new Vector2(x, 0)));

    protected static void Set(UnitActor unit, params (UNIT_STAT Stat, float Value)[] stats)
    {
        foreach (var (stat, value) in stats) unit.UnitData[stat] = value;
    }

    protected static float Hurt(UnitActor unit, float amount, CC_TYPE attribute = CC_TYPE.NONE) => unit.Damage(amount, critical: false, attribute, show: true, trueDamage: false, addDps: true);

    /// <summary>The unit uses a skill of its own, with its movement, whatever the skill waits for.</summary>
    protected static void Cast(UnitActor unit, int slot, UnitActor target)
    {
        (unit.Target, unit.CurrentSkill) = (target, unit.Skills.First(skill => skill.SkillKey % 10 == slot));
        unit.UnitBody!.ChangeAnimation(slot, RESOURCE_TYPE.NONE);
        unit.OnAttack(null, true);
    }

    /// <summary>
    /// The hero's skill "Test" with these cells, aimed at the beast. Its actions are "Hit" (his damage, on the target), "Around" (the
    /// same, on whoever is within 1) and "Shoot"; the bullet "Shot" hits for his damage.
    /// </summary>
    protected ActorSkill Skill(string[] cells, string[]? bullet = null)
    {
        string[] action = ["selectType=OR", "skillTarget=4", "skillTargetCount=9", "skillTargetSort=DIST", "skillTargetSortCompare=LOWER"];
        string[] hit = ["skillType=ATTACK", "skillRateType=DAMAGE", "skillRateValue=1", .. action];
        string[] skill = ["conditionType=AND", "skillDistance=20", "skillCastType=INSTANT", "skillActionType=INSTANT", "skillActions=Hit"];
        Rows("RangeData", ["Target", "startPos=TARGET"],
            ["Near", "startPos=MINE_CENTER", "pivotType=CENTER", "rangeType=CIRCLE", "rangeRadius=1", "rangeAngle=360"]);
        Rows("Skill", ["Test", .. cells, "category=900", .. skill], ["Impact", "category=901", .. skill]);
        Rows("Bullet", ["Shot", .. bullet ?? [], "shootType=DIRECT", "bulletType=DEFAULT", "skill=Impact", "colPos=TARGET",
            "bulletSpeed=4", "bulletDist=12", "bulletCount=1", "prefab=Bullet_Letter"]);
        Rows("SkillAction", ["Hit", "skillRangeKey=Target", .. hit], ["Around", "skillRangeKey=Near", .. hit],
            ["Shoot", "skillRangeKey=Target", "skillType=BULLET", "skillRateType=NONE", "skillAdditional=1", "bulletKey=Shot", .. action]);
        foreach (var row in TableAccess.RowsOf(TableAccess.GetTableSkillDictionary())) row.Initialize();
        foreach (var row in TableAccess.RowsOf(TableAccess.GetTableBulletDictionary())) row.Initialize();
        foreach (var row in TableAccess.RowsOf(TableAccess.GetTableSkillActionDictionary())) row.Initialize();
        Hero.Target = Beast;
        return new ActorSkill(Hero, TableAccess.GetTableSkillData("Test"));
    }

    /// <summary>When, from now on, the unit loses health.</summary>
    protected static List<double> HitTimes(UnitActor unit, double seconds)
    {
        var (times, start, health) = (new List<double>(), Clock.Time, unit.GetHP());
        Frame.Run(seconds, () =>
        {
            if (unit.GetHP() < health) times.Add(Math.Round(Clock.Time - start, 1));
            health = unit.GetHP();
            return false;
        });
        return times;
    }

    private static UnitActor Plain(UnitActor unit)
    {
        unit.UnitData = new UnitData(null);
        Set(unit, (UNIT_STAT.HP, Health), (UNIT_STAT.DAMAGE, 100), (UNIT_STAT.SPEED, 2), (UNIT_STAT.ATTACK_SPEED, 1));
        unit.UnitData.RestoreHp();
        return unit;
    }
}
