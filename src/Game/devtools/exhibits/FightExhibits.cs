/*
 * Stages units on a small lawn, lets them act for a set time and then stops the clock, so that the
 * picture catches a chosen moment. Open builds the arena, its camera and its plants; Fight and
 * Blow muster a whole match, while other exhibits place units by hand and start their animations,
 * skills or effects. Each path ends in Hold, which sets the shared Clock.Scale to 0 and leaves it
 * there. Positions given to the arena's units are measured from the arena.
 */
namespace Tovrin;

/// <summary>Fights on a lawn, held still at a telling moment.</summary>
internal static class FightExhibits
{
    private const string Party = "Wick, Crock, Parcel, Skep";

    [Exhibit]
    private static Task Camp() => Fight(Party, "5 GreyLint, 3 JamSpill, 2 Footstool, 2 StripedOddsock", 2.2f);

    /// <summary>
    /// The same fight as Camp, caught 4.2 seconds later.
    /// </summary>
    [Exhibit]
    private static Task CampLater() => Fight(Party, "5 GreyLint, 3 JamSpill, 2 Footstool, 2 StripedOddsock", 6.4f);

    [Exhibit]
    private static Task ThresholdWarns() => Blow("Threshold", 1.2f);

    [Exhibit]
    private static Task LatchWarns() => Blow("Unit000711", 1.1f);

    /// <summary>
    /// The same boss as in LatchWarns, 0.9 seconds further on, when the warning has turned into the
    /// blow.
    /// </summary>
    [Exhibit]
    private static Task LatchStrikes() => Blow("Unit000711", 2);

    [Exhibit]
    private static Task DraughtWarns() => Blow("Draught", 1.2f);

    [Exhibit]
    private static Task StoveStrikes() => Blow("Stove", 2.55f);

    [Exhibit]
    private static async Task RaidBoss()
    {
        var arena = Open();
        // Mustered without monsters, because the raid boss is spawned separately and then put on
        // the arena's list by hand.
        arena.Muster(new MatchUp("", MatchUp.Crowd(Party), 30, [], 0));
        var boss = SpawnRaidBoss(arena, new Vector2(2, 1));
        arena.Monsters.Add(boss);
        boss.ChangeBoss(1);
        await Hold(3);
    }

    /// <summary>Above he stands and walks, below he strikes and is knocked out.</summary>
    [Exhibit]
    private static async Task RaidBossPoses()
    {
        var arena = Open();
        // Switched off in the exhibits that place units and drive them themselves; the mustered
        // fights leave it alone.
        HeroManager.Instance.Control = false;
        // The {0} is not filled in here: PlayAnimation receives the names as they stand. The third
        // name is written out in full.
        string[] poses = ["{0}_Idle", "{0}_Move", "Monster_Latch_Attack", "{0}_Dead"];
        // Two columns and two rows: i % 2 gives x = -3 or 3, and i / 2 gives y = 2 or -7. Pose 2,
        // the attack, therefore stands at the lower left.
        foreach (var (i, pose) in poses.Index())
            ((SkeletonBody)SpawnRaidBoss(arena, new Vector2((i % 2 * 6) - 3, 2 - (i / 2 * 9))).Body!).PlayAnimation([pose]);
        await Hold(0.45f);
    }

    /// <summary>The eight kinds of crowd control and a shield; below them the three grades of elite.</summary>
    [Exhibit]
    private static async Task Conditions()
    {
        var arena = Open();
        HeroManager.Instance.Control = false;
        var caster = arena.AddHero("Wick", 10, new Vector2(4.5f, -5));
        // One unit for each enum value, three to a row: index 5 stands at x = 2 * 4 - 4 = 4 and y
        // = 5.5 - 3.5 = 2. NONE has no condition to show, so its unit carries the shield, worth a
        // third of its hit points.
        foreach (var (index, kind) in Enum.GetValues<CC_TYPE>().Index())
        {
            var unit = arena.AddMonster("StripedOddsock", 30, new Vector2((index % 3 * 4) - 4, 5.5f - (index / 3 * 3.5f)));
            if (kind == CC_TYPE.NONE) unit.Buff(UNIT_STAT.SHIELD, unit.GetHP() / 3, 60, unit.Team);
            else unit.AddCC(caster, kind, kind <= CC_TYPE.BURN ? 20 : 0.5f, 60);
        }
        // The grades stand at x = -4.5, -1.5 and 1.5, which leaves 4.5 in the same row to the
        // caster.
        for (var grade = 1; grade <= 3; grade++) arena.AddMonster("Footstool", 1, new Vector2((grade * 3) - 7.5f, -5)).SetElite((ELITE_TYPE)grade);
        await Hold(1.6f);
    }

    /// <summary>Every elite, and at the end two heroes' figures as foes.</summary>
    [Exhibit]
    private static async Task Elites()
    {
        var arena = Open();
        HeroManager.Instance.Control = false;
        // At most 18 elites and the two heroes make 20 figures, which fill five rows of four. A
        // larger number would start a sixth row below y = -10.4.
        var elites = TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()).Where(static row => row.isColor).Select(static row => row.Key).Take(18);
        foreach (var (i, key) in elites.Concat(["Wick", "Aldric"]).Index())
        {
            var unit = arena.AddMonster(key, 10, new Vector2((i % 4 * 3.4f) - 5.1f, 8 - (i / 4 * 4.6f)));
            unit.Body!.SetDirection(i % 2 == 0);
            // The elites were chosen by isColor, so only the two heroes added at the end can get
            // here.
            if (!unit.TableUnitData.isColor) unit.SetEnemy();
        }
        await Hold(0.5f);
    }

    /// <summary>A swing from left to right, with the hatchet and with the pick; below them the glows of the services.</summary>
    [Exhibit]
    private static async Task Tools()
    {
        var arena = Open();
        HeroManager.Instance.Control = false;
        WorldCamera.Main!.HalfHeight = 9;
        // Each service's effect hangs on a hero of its own, two units apart from x = -4. A service
        // whose effect cannot be spawned is passed over.
        foreach (var (i, service) in TableAccess.RowsOf(TableAccess.GetTableArtifactsDictionary()).Index())
            PoolManager.EffectPool.Spawn<SpecialItemEffectActor>(service.effect, arena.AddHero("Skep", 1, new Vector2((i * 2) - 4, -7)).Object)?.StartEffect(1);
        await Delay.Seconds(0.5);
        // The right column starts first. When the clock stops it has swung for about 0.39 seconds,
        // the middle one for 0.26 and the left one for 0.13, so the swing reads from left to
        // right.
        for (var column = 2; column >= 0; column--)
        {
            foreach (var (row, name) in MatchUp.Crowd("Wick, Parcel, Crock, Brisk").Index())
            {
                var body = arena.AddHero(name, 1, new Vector2((column * 3) - 3, 5.5f - (row * 3))).UnitBody!;
                // Even rows work on a tree and odd rows on stone, which sets the tool: Wick and
                // Crock have one, Parcel and Brisk the other.
                body.ChangeAnimation(SkillSlot.Gathering, row % 2 == 0 ? RESOURCE_TYPE.TREE : RESOURCE_TYPE.STONE);
                body.OnAttack(null, null);
            }
            await Delay.Seconds(0.13);
        }
        await Hold(0);
    }

    [Exhibit]
    private static async Task Loot()
    {
        var middle = Open().Object.Position;
        HeroManager.Instance.Control = false;
        foreach (var (index, grade) in new[] { GRADE_TYPE.NORMAL, GRADE_TYPE.RARE, GRADE_TYPE.UNIQUE, GRADE_TYPE.LEGEND }.Index())
            DropItem.Spawn(middle + new Vector2((index * 3) - 4.5f, 2)).SetImage(ResourceManager.GetSprite("gear-mat-helmet"),
                1, onComplete: null, instant: false, grade, isRandomPosX: false);
        // Seven drops at the same spot, 0.3 seconds apart. At the end the oldest has been out for
        // about 2.1 seconds and the newest for 0.3, so several stages show at once.
        for (var i = 0; i < 7; i++)
        {
            DropItem.Spawn(middle + new Vector2(0, -3)).SetImage(TableAccess.GetResourceItemSprite(RESOURCE_TYPE.TREE), 3,
                onComplete: null, instant: true);
            await Delay.Seconds(0.3);
        }
        await Hold(0);
    }

    /// <summary>One after the other, so that each is caught at another moment: above they leave by beam, below they fall.</summary>
    [Exhibit]
    private static async Task Departures()
    {
        var arena = Open();
        HeroManager.Instance.Control = false;
        // ToList spawns every pair now. Without it the query would run inside the loop below, and
        // each pair would appear only as its turn came.
        var pairs = MatchUp.Crowd("Wick, Crock, Parcel, Skep, Bobbin").Select((name, i) =>
            (Hero: arena.AddHero(name, 1, new Vector2((i * 2.6f) - 5.2f, 2)), Beast: arena.AddMonster("Footstool", 1, new Vector2((i * 2.6f) - 5.2f, -4))))
                .ToList();
        foreach (var (hero, beast) in pairs)
        {
            hero.Teleport(true);
            // Damage equal to the remaining hit points fells the beast in one blow. With 0.11
            // seconds between pairs, the first is about 0.55 seconds into its fall at the end and
            // the last 0.11.
            beast.Damage(beast.GetHP(), critical: false, CC_TYPE.NONE, show: true, trueDamage: true, addDps: false);
            await Delay.Seconds(0.11);
        }
        await Hold(0);
    }

    /// <summary>Two skills picked up on the way, and the season's skill: filling, and ready.</summary>
    [Exhibit]
    private static async Task SkillBar()
    {
        var hud = HudExhibits.Alone();
        var bar = hud.UIGlobalSkill;
        bar.Object.Parent!.SetActive(true);
        foreach (var key in new[] { "Item005000", "Item005001" }) bar.AddSkillItem(new InventoryItemData(key, 0, 1));
        // Two rings, at 2 of 5 and at 5 of 5. They borrow the icon of the first skill item, so the
        // items must be added before this.
        foreach (var met in new[] { 2, 5 })
        {
            var ring = PoolManager.UIPool.Spawn<UIGlobalCondiSkill>(bar.Object)!;
            ring.imgIcon.Sprite = bar.SkillItems[0].IconImg.Sprite;
            ring.SetLevelTxt();
            ring.SetFillAmount(met, 5);
        }
        await Hold(0.5f);
    }

    [Exhibit]
    private static Task Skills1() => Skills("Wick, Crock, Parcel, Skep, Bobbin, Tally");

    [Exhibit]
    private static Task Skills2() => Skills("Barrow, Stout, Aldric, Evadne, Lorimel, Skarn");

    [Exhibit]
    private static Task Skills3() => Skills("Suds, Pocket, Molar, Fizzle, Mulch, Sorbet");

    [Exhibit]
    private static Task Skills4() => Skills("Doze, Hush, Chalk, Fob, Brisk, Tock");

    /// <summary>Barrow's first skill needs somebody to help up.</summary>
    [Exhibit]
    private static async Task SkillsNotToday()
    {
        var arena = Open();
        arena.AddHero("Barrow", 10, new Vector2(-1.5f, 0));
        var friend = arena.AddHero("Wick", 1, new Vector2(1, -1));
        arena.AddMonster("GreyLint", 30, new Vector2(-3, 1.5f));
        await Delay.Seconds(0.3);
        // Barrow has nobody to help until his friend falls. The wait then ends when the friend is
        // no longer dead, and the picture follows 0.3 seconds later.
        friend.Fell();
        await Delay.Until(() => !friend.IsDead());
        await Hold(0.3f);
    }

    /// <summary>Each hero twice, seen from afar: on the left with his first skill, on the right with his second.</summary>
    private static async Task Skills(string heroes)
    {
        var arena = Open();
        HeroManager.Instance.Control = false;
        // Six heroes stand 6.4 apart, from y = 14.5 down to -17.5, and a half height of 20 takes
        // them all in.
        WorldCamera.Main!.HalfHeight = 20;
        List<(UnitActor Hero, ActorSkill Skill)> casts = [];
        foreach (var (row, name) in MatchUp.Crowd(heroes).Index())
        {
            foreach (var slot in new[] { SkillSlot.A, SkillSlot.B })
            {
                var place = new Vector2(slot == SkillSlot.A ? -7.5f : 3.5f, 14.5f - (row * 6.4f));
                var hero = arena.AddHero(name, 10, place);
                // The last digit of a skill's key is its slot, so this finds the hero's own skill
                // for A or B; First throws if he has none.
                var skill = hero.Skills.First(one => one.SkillKey % 10 == slot);
                // The target stands 0.1 inside the skill's reach, but never more than 3 away: a
                // reach of 2 puts it at 1.9, a reach of 10 at 3. This keeps it in range and out of
                // the other column.
                hero.Target = arena.AddMonster("GreyLint", 60, place + new Vector2(MathF.Min(skill.GetSkillDist() - 0.1f, 3), 0));
                casts.Add((hero, skill));
            }
        }
        await Delay.Seconds(0.3);
        // All are spawned first and cast together, so that every skill is caught at the same age.
        // The skill is set before the animation and the attack that go with it.
        foreach (var (hero, skill) in casts)
        {
            hero.CurrentSkill = skill;
            hero.UnitBody!.ChangeAnimation(skill.SkillKey % 10, RESOURCE_TYPE.NONE);
            hero.OnAttack(null, true);
        }
        await Hold(0.82f);
    }

    private static async Task Fight(string heroes, string monsters, float seconds)
    {
        Open().Muster(new MatchUp("", MatchUp.Crowd(heroes), 8, MatchUp.Crowd(monsters), 8));
        await Hold(seconds);
    }

    /// <summary>So many seconds after a boss has begun to announce his blow.</summary>
    private static async Task Blow(string boss, float seconds)
    {
        var arena = Open();
        arena.Muster(new MatchUp("", MatchUp.Crowd(Party), 40, [boss], 20));
        var giant = arena.Monsters[0];
        // The boss is the only monster, so Monsters[0] is he. Skills without a cast time give no
        // warning and are waited out; a missing skill compares as false. The seconds are counted
        // from here.
        await Delay.Until(() => giant.GetCurrentState() == UNIT_STATE.ACTION && giant.CurrentSkill?.TableSkillData?.skillCastTime > 0);
        await Hold(seconds);
    }

    /// <summary>
    /// The cast holds because the template asks for a BossActor. The place is relative, so the
    /// arena's position is added.
    /// </summary>
    private static BossActor SpawnRaidBoss(Arena arena, Vector2 place) => (BossActor)UnitActor.Spawn(
        TableAccess.GetTableUnitData("Unit000840")!, arena.Object, arena.Object.Position + place, TEAM.ENEMY, 0, template: nameof(BossActor))!;

    /// <summary>
    /// Must come first in an exhibit: it makes the camera that WorldCamera.Main is later used to
    /// widen.
    /// </summary>
    private static Arena Open()
    {
        var arena = Arena.Open(7);
        new SceneObject("Camera", arena.Object).Add<WorldCamera>().HalfHeight = CameraManager.DEFAULT_CAMERA;
        var lawn = Plant(arena, "white", new Vector2(-40, 40), DrawLayer.Ground);
        (lawn.Tint, lawn.Object.LocalScale) = (Color.Rgb(0x8CCB52), new Vector2(10));
        // Every fifth plant is a flower, 12 of the 60; the rest are tufts. Multiplying by 3
        // spreads the spiral over the lawn.
        for (var i = 0; i < 60; i++) Plant(arena, i % 5 == 0 ? "flower-white" : "tuft", Arena.Spiral(i) * 3, DrawLayer.Shadows);
        return arena;
    }

    private static SpriteRenderer Plant(Arena arena, string sprite, Vector2 place, DrawLayer layer)
    {
        var plant = new SceneObject(sprite, arena.Object) { LocalPosition = place }.Add<SpriteRenderer>();
        (plant.Sprite, plant.DrawLayer) = (ResourceManager.GetSprite(sprite), layer);
        return plant;
    }

    /// <summary>
    /// Comes last, since stopping the clock freezes the scene. A time of 0 is for exhibits whose
    /// loops have already done the waiting.
    /// </summary>
    private static async Task Hold(float seconds)
    {
        await Delay.Seconds(seconds);
        Clock.Scale = 0;
    }
}
