/*
 * Checks the numbers written in skill, keepsake and stitch texts against what happens in the
 * arena. Run puts a hero there with one skill, Perform surrounds him and starts it, and Watch
 * notes changes frame by frame into Facts. Compare then draws the claims from the text and looks
 * for a fact near each number. It asks only whether a fitting number of the right kind was seen,
 * not which effect brought it. Broken claims are collected, so that one failure shows them all.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovrin.Tests.Battle;

/// <summary>Takes the numbers out of the English texts of all that heroes can do, and looks for each in what a run of it does.</summary>
public sealed partial class PromiseTests : ArenaTest
{
    /// <summary>
    /// With an attack of 100, health lost equals the percentage of attack: 150 lost is 150%. Life
    /// is a thousand times as much, so the units outlast the blows.
    /// </summary>
    private const float Life = 100_000, Attack = 100;

    /// <summary>
    /// The place in the list is the number. The empty entry keeps place 0 out, as Compare takes
    /// only places above 0.
    /// </summary>
    private static readonly string[] Words = ["", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine"];

    /// <summary>Numbers that promise nothing, a sum of two rows (the one rocket in five that flies on anyway, and three more), and the pace of a wound, which the foes here don't feel.</summary>
    private static readonly string[] Asides = ["The other 999 pieces", "It thinks four is a good time", "Four rockets in five fly on after a hit, not one in five", "of her damage each second"];

    /// <summary>
    /// What each skill showed when it last ran, by its key. A promise such as "2 s sooner" can be
    /// checked only against this earlier form.
    /// </summary>
    private readonly Dictionary<int, Facts> _lastForms = [];
    private readonly List<string> _broken = [];
    private readonly List<UnitActor> _friends = [];
    /// <summary>
    /// Made anew for each performance and cleared after it, while the two friends stay for the
    /// whole test.
    /// </summary>
    private readonly List<UnitActor> _foes = [];

    [Fact]
    public void Every_number_in_the_text_of_a_skill_comes_true()
    {
        // The arena's own pair has to go, or it would stand among the measured units.
        Beast.Release();
        UnitManager.Instance.RemoveHero(Hero);
        foreach (var name in new[] { "Crock", "Skep" }) _friends.Add(Arena.AddHero(name, 0, Vector2.Zero));
        var heroes = HeroRoster.All().ToList();
        // Levels are the outermost loop and rise, so the lower form of a skill has left its facts
        // before the higher one runs.
        foreach (var level in new[] { 10, 50, 70 })
            foreach (var row in heroes)
                foreach (var slot in new[] { SkillSlot.A, SkillSlot.B })
                    Run(row.Key, level, hero => hero.Skills.FirstOrDefault(skill => skill.SkillKey % 10 == slot), (hero, _) => Cast(hero, slot, _foes[0]));

        // Skills that come from stitches, services and keepsakes, each with the unit that performs
        // it. The last two belong to no hero, so the first one does it. Stitches without a skill
        // are passed over below and checked in the next test.
        var others = TableAccess.RowsOf(TableAccess.GetTableRuneGroupDictionary()).SelectMany(static group => group.tblSkillRunes.Select(rune => (group.unitKey, rune.tblSkill, rune.tblSkill?.desc)))
            .Concat(TableAccess.RowsOf(TableAccess.GetTableArtifactsDictionary()).Select(static service => (UserHero.FirstHero, TableAccess.GetTableSkillData(service.skillKey), (string?)service.desc)))
            .Concat(TableAccess.RowsOf(TableAccess.GetTableCharmDictionary()).SelectMany(static charm => charm.skillKeys.Select(key => (UserHero.FirstHero, TableAccess.GetTableSkillData(key), (string?)charm.desc))));
        foreach (var (unit, skill, desc) in others.ToList())
            if (skill is not null) Run(unit, 70, hero => new ActorSkill(hero, skill), static (_, one) => one.StartAlone(), UtilDunmere.Localize(desc!));

        Assert.True(_broken.Count == 0, string.Join('\n', _broken));
    }

    /// <summary>Keepsakes and stitches that bring no skill of their own: what they add, and when.</summary>
    [Fact]
    public void Every_number_in_the_text_of_a_bonus_is_what_its_owner_gains()
    {
        var keepsakes = TableAccess.RowsOf(TableAccess.GetTableCharmDictionary()).Where(static charm => charm.PassiveDatas.Count > 0)
            .Select(static charm => (charm.Key, Text: charm.GetDesc(), Stat: (string?)null, Passives: charm.skillKeys));
        var stitches = TableAccess.RowsOf(TableAccess.GetTableRuneGroupDictionary()).SelectMany(static group => group.tblSkillRunes).Where(static rune => rune.tblSkill is null)
            .Select(static rune => (rune.Key, Text: rune.GetDesc(), Stat: rune.tblStat?.Key, Passives: new List<string> { rune.upgradeKey }));
        foreach (var (key, text, stat, passives) in keepsakes.Concat(stitches).ToList())
        {
            // Nothing is performed here: the facts are the added values and the limits in the
            // conditions, straight from the rows.
            var facts = new Facts();
            var rows = passives.Select(TableAccess.GetTablePassiveData).OfType<TablePassiveData>().ToList();
            foreach (var bonus in TableAccess.GetUpgradeStats(rows.SelectMany(static row => row.stats).Append(stat ?? ""))) facts.Add(bonus.addValue);
            foreach (var row in rows) facts.AddCondition(row.condition);
            // There is no earlier form to compare with, so a promise of "sooner" would count as
            // broken.
            _broken.AddRange(Compare(key, text, facts, null));
        }
        Assert.True(_broken.Count == 0, string.Join('\n', _broken));
    }

    /// <summary>A small option of a piece of gear, a keepsake, and both.</summary>
    [Theory]
    [InlineData("Wick")]
    [InlineData("Parcel")]
    public void Each_percent_of_attack_speed_brings_more_blows(string name)
    {
        UnitManager.Instance.RemoveHero(Hero);
        HeroManager.Instance.Control = true;
        var plain = BlowsAMinute(name);
        var key = TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()).First(row => row.prefab == "Hero_" + name).Key;
        // The gear's bonus stays when the charm is put on, so the third measurement has both.
        UserDataManager.UserHero.AddPassive(TableAccess.GetTableUpgradeStatData("UpgradeStat220013")!, false);
        var withGear = BlowsAMinute(name);
        UserDataManager.UserCharm.AddCharmItem("Charm007", null, 1);
        UserDataManager.UserCharm.OnEquip("Charm007", key);
        // At sixty frames a second, 144 blows a minute are 25 frames each and 147 about 24.5. Two
        // percent therefore show only if parts of a frame are carried over: whole frames would
        // give 144 or 150.
        Assert.Equal([(1, 144), (1.02f, 147), (1.102f, 155)], [plain, withGear, BlowsAMinute(name)]);
    }

    private (float Speed, int Blows) BlowsAMinute(string name)
    {
        var hero = Arena.AddHero(name, 20, Vector2.Zero);
        hero.ResetSkill(true);
        // Keeps the skills from coming round within the minute, so that only plain blows are
        // counted.
        hero.SetCoolTime(9999);
        Frame.Run(2, static () => false);
        // Starts as true, so a blow already under way when counting begins isn't counted.
        var (blows, struck) = (0, true);
        Frame.Run(60, () =>
        {
            Beast.UnitData.RestoreHp();
            // A blow counts in the frame in which IsAttack turns true; the frames after it belong
            // to the same blow.
            if (hero.UnitBody!.IsAttack && !struck) blows++;
            struck = hero.UnitBody.IsAttack;
            return false;
        });
        // Read before the hero is removed, and while gear and charm still count.
        var speed = hero.GetStat(UNIT_STAT.ATTACK_SPEED);
        UnitManager.Instance.RemoveHero(hero);
        return (MathF.Round(speed, 3), blows);
    }

    /// <summary>
    /// Runs one skill of a fresh hero and compares it with its text, which is the row's own
    /// description unless another is given. If the hero has no such skill at this level, nothing is
    /// checked.
    /// </summary>
    private void Run(string unit, int level, Func<UnitActor, ActorSkill?> choose, Action<UnitActor, ActorSkill> start, string? text = null)
    {
        var hero = Level(Arena.AddHero(unit, level, Vector2.Zero));
        if (choose(hero) is { TableSkillData: { } row } skill)
        {
            var (facts, before) = (new Facts(), _lastForms.GetValueOrDefault(skill.SkillKey));
            facts.AddCondition(row.condition);
            // Some in a row before him, and the others round the first. What fails there may need a free sight of each.
            List<string> broken = [];
            // The second formation is a ring of sixteen at 22.5 degrees, just within reach but at
            // least 2 away. Facts add up over both, while the verdict is formed anew, so a claim
            // may be met in either.
            foreach (var formation in new Func<int, Vector2>[]
            {
                static i => new Vector2(1.6f, 0) + (i < 6 ? new Vector2(i * 0.6f, 0) : Arena.Spiral(i - 5)),
                i => new Vector2(MathF.Max(0.9f * row.skillDistance, 2), 0).Turned(i * 22.5f),
            })
            {
                Perform(hero, skill, start, formation, facts);
                broken = Compare(row.Key, text ?? row.Description(), facts, before);
                if (broken.Count == 0) break;
            }
            _broken.AddRange(broken);
            // Stored after comparing, since the entry read above has to be the one from the
            // earlier run.
            _lastForms[skill.SkillKey] = facts;
        }
        UnitManager.Instance.RemoveHero(hero);
    }

    private void Perform(UnitActor hero, ActorSkill skill, Action<UnitActor, ActorSkill> start, Func<int, Vector2> formation, Facts facts)
    {
        for (var i = 0; i < 16; i++)
        {
            _foes.Add(Level(Arena.AddMonster("GreyLint", 0, formation(i))));
            _foes[i].UnitBody!.NavAgent!.Radius = 0;
            // Set after Level, which replaces all stats. Immune to these wounds, the foes lose
            // health to the blows themselves, and the counts and gaps aren't mixed with ticks.
            Set(_foes[i], (UNIT_STAT.IMMUNE_BURN, 9999), (UNIT_STAT.IMMUNE_POISON, 9999), (UNIT_STAT.IMMUNE_BLEEDING, 9999));
        }
        // Two of the party lie on the ground, for skills that raise the fallen.
        List<UnitActor> fallen = [Level(Arena.AddHero("Parcel", 0, Vector2.Zero)), Level(Arena.AddHero("Wick", 0, Vector2.Zero))];
        foreach (var hurt in fallen) hurt.Fell();
        // A skill that picks its actions at random is started nine times into the same facts, to
        // give its various actions a chance to appear; others need one turn.
        for (var turns = skill.TableSkillData!.skillActionType == ORDER_TYPE.RANDOM ? 9 : 1; turns > 0; turns--)
        {
            foreach (var (i, friend) in _friends.Index())
            {
                Level(friend).WarpPosition(Arena.Object.Position - new Vector2(0.5f, i * 0.5f));
                friend.UnitData[UNIT_STAT.DAMAGE] = 2 * Attack;
                // Below full health, so that healing shows, and unequal, so that one of them is
                // the weakest.
                friend.SetHpRate(0.3f + (i * 0.1f));
            }
            hero.WarpPosition(Arena.Object.Position);
            hero.SetHpRate(0.5f);
            hero.Target = _foes[0];
            Steps(2);
            // Has to come after health and places are set, since it takes the present health as
            // its starting point and would read a later setting as a wound or a healing.
            var watch = new Watch([hero, .. fallen, .. _friends, .. _foes], skill, facts);
            start(hero, skill);
            // Ends as soon as Look reports that all is over, or after 13 seconds.
            Frame.Run(13, watch.Look);
            watch.End();
        }
        foreach (var foe in _foes) foe.Release();
        _foes.Clear();
        foreach (var hurt in fallen) UnitManager.Instance.RemoveHero(hurt);
    }

    private static UnitActor Level(UnitActor unit)
    {
        // Empty stats replace those from the unit's row and level, so shares can be worked out
        // from the same round numbers for everybody. RestoreHp then fills health up to the new
        // maximum.
        unit.UnitData = new UnitData(null);
        Set(unit, (UNIT_STAT.HP, Life), (UNIT_STAT.DAMAGE, Attack), (UNIT_STAT.SPEED, 2), (UNIT_STAT.ATTACK_SPEED, 1));
        unit.UnitData.RestoreHp();
        return unit;
    }

    private static List<string> Compare(string key, string text, Facts facts, Facts? before)
    {
        List<string> broken = [];
        // Markup goes first, because the asides are plain text and wouldn't be found with tags
        // between their words.
        text = Asides.Aggregate(Markup().Replace(text, ""), static (left, aside) => left.Replace(aside, "", StringComparison.Ordinal));
        foreach (Match claim in Claims().Matches(text))
        {
            // Each alternative of the pattern fills one named group. The first entry is the whole
            // match and is skipped; the name of the filled one says what kind of claim it is.
            var group = claim.Groups.Values.Skip(1).First(static one => one.Success);
            // "Each second" and "a second" give 1, "twice" gives 200 because it is looked up among
            // the percentages, and "three" gives its place in Words. The pattern may take in the
            // full stop after a number, so "3." is trimmed before parsing.
            var value = group.Value.ToLowerInvariant() switch
            {
                "a" or "second" => 1,
                "half a" or "half second" => 0.5f,
                "twice" => 200,
                var word when Array.IndexOf(Words, word) is > 0 and var number => number,
                var number => float.Parse(number.TrimEnd('.'), CultureInfo.InvariantCulture),
            };
            // Times are measured in frames and so get more room than counts. For "sooner", a rest
            // of 12 before and 10 now fits "2 s sooner"; without an earlier form it fails.
            var holds = group.Name switch
            {
                "Rest" => MathF.Abs(facts.Rest - value) < 0.1f,
                "Sooner" => before is not null && MathF.Abs(before.Rest - facts.Rest - value) < 0.1f,
                "Pace" => facts.Pace.Exists(one => MathF.Abs(one - value) < 0.1f),
                "Percent" => facts.Percent.Exists(one => MathF.Abs(one - value) < 0.6f),
                // The first foe is not counted among those beside it; what a stitch adds is.
                "More" => facts.Count.Contains(value + 1) || facts.Count.Contains(value),
                "Seconds" => facts.Seconds.Exists(one => MathF.Abs(one - value) < 0.25f),
                _ => facts.Count.Exists(one => MathF.Abs(one - value) < 0.1f),
            };
            if (!holds) broken.Add($"{key} {group.Name} {value}: {text} | {facts}");
        }
        return broken;
    }

    /// <summary>
    /// At one place the first alternative that fits wins, so the narrow ones come first: "every 8
    /// s" is a rest and not a duration, "2 s sooner" a difference, "30%" a share. A number that
    /// none of them claims is taken as a count at the end.
    /// </summary>
    [GeneratedRegex(@"every (?<Rest>[\d.]+) s|(?<Rest>[\d.]+) seconds without|each (?<Pace>half second|second)\b|(?<Sooner>[\d.]+) s\w* sooner|(?<Percent>[\d.]+)%|(?<Percent>twice)\b|\b(?<Seconds>[\d.]+|half a|a) s(?:econds?)?\b|(?<More>\d+|one) (?:beside|more)\b|(?<Count>\d[\d.]*)|(?<Count>\b(?:two|three|four|five|six|seven|eight|nine)\b)", RegexOptions.IgnoreCase)]
    private static partial Regex Claims();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Markup();

    /// <summary>What was seen: each share in percent, each time, each number of those concerned.</summary>
    private sealed class Facts
    {
        /// <summary>
        /// Not separated by cause: a value may be in several lists, and once is enough to meet a
        /// claim.
        /// </summary>
        public readonly List<float> Percent = [], Seconds = [], Count = [], Pace = [];

        /// <summary>
        /// The longest cool time seen, as Look keeps the maximum.
        /// </summary>
        public float Rest { get; set; }

        /// <summary>
        /// A row doesn't say how its text will put a value, so 0.3 is kept both as 30 percent and
        /// as 0.3. The sign is dropped, as a text says "30% less" and not -30.
        /// </summary>
        public void Add(float value)
        {
            Percent.Add(MathF.Abs(value) * 100);
            Count.Add(MathF.Abs(value));
        }

        public void AddCondition(string? key)
        {
            // Without a key or a matching row there is nothing to add.
            foreach (var check in TableAccess.GetTableSkillConditionData(key)?.SkillCheckDatas ?? []) Add(check.ConditionValue);
        }

        public override string ToString() => $"rest {Rest}, % {Few(Percent)}, s {Few(Seconds)}, pace {Few(Pace)}, n {Few(Count)}";

        /// <summary>
        /// Rounded, without repeats and in rising order. Only the 24 smallest are shown, so in a
        /// long list the large ones are missing from the message.
        /// </summary>
        private static string Few(List<float> values) => string.Join(' ', values.Select(static one => MathF.Round(one, 1)).Distinct().Order().Take(24).Select(static one => one.ToString(CultureInfo.InvariantCulture)));
    }

    /// <summary>Looks at everybody in every frame, and notes what changes.</summary>
    private sealed class Watch(List<UnitActor> units, ActorSkill skill, Facts facts)
    {
        private static readonly CC_TYPE[] Kinds = [.. Enum.GetValues<CC_TYPE>().Where(static kind => kind != CC_TYPE.NONE)];

        private readonly double _start = Clock.Time;
        /// <summary>
        /// Health in the frame before, at the same index as in units, so that list must keep its
        /// order while the watch runs.
        /// </summary>
        private readonly float[] _health = [.. units.Select(static unit => unit.GetHP())];
        /// <summary>
        /// What is on at present, since when, and with what value. An entry goes when its value
        /// returns to 0 or its state ends.
        /// </summary>
        private readonly Dictionary<(UnitActor Unit, string What), (double Since, float Value)> _running = [];
        private readonly Dictionary<UnitActor, List<double>> _hits = [];
        /// <summary>
        /// Sets, so that a unit hit five times still counts as one when the text says how many are
        /// reached.
        /// </summary>
        private readonly Dictionary<string, HashSet<UnitActor>> _reached = [];
        private readonly List<double> _shots = [];
        /// <summary>
        /// When something last happened; Look waits from here before it calls the skill over.
        /// </summary>
        private double _last = Clock.Time;

        /// <returns>Whether all is over.</returns>
        public bool Look()
        {
            facts.Rest = MathF.Max(facts.Rest, skill.CoolTime);
            for (var i = 0; i < units.Count; i++)
            {
                var unit = units[i];
                Age(unit);
                var change = unit.GetHP() - _health[i];
                // Changes of up to half a point are left out as too small to be a blow.
                if (MathF.Abs(change) > 0.5f)
                {
                    facts.Percent.Add(MathF.Abs(change) / Attack * 100);
                    // Healing is a share of full life, while a loss is a share of what was left
                    // before it, for texts that speak of present health.
                    facts.Percent.Add(MathF.Abs(change) / (change > 0 ? unit.UnitData.MaxHP : _health[i]) * 100);
                    Reach(change > 0 ? "healed" : "hit", unit);
                    if (change < 0) (_hits.TryGetValue(unit, out var times) ? times : _hits[unit] = []).Add(Clock.Time);
                }
                _health[i] = unit.GetHP();
                foreach (var kind in Kinds) Follow(unit, $"{kind}", unit.AddUnitData.CcStat[kind], Attack);
                // Walks the added stats in the order of the enum. A shield is measured against
                // life, the others against their own base value.
                for (var stat = UNIT_STAT.HP; stat <= UNIT_STAT.IMMUNE_CRITICAL; stat++) Follow(unit, $"{stat}", unit.AddUnitData[stat], unit.UnitData[stat == UNIT_STAT.SHIELD ? UNIT_STAT.HP : stat]);
                FollowState(unit, "acting", unit.GetCurrentState() == UNIT_STATE.ACTION);
                FollowState(unit, "invincible", unit.IsInVincibility());
                // Lifted means alive with the agent switched off. The check for death keeps
                // corpses out, and a unit without a body or agent isn't counted.
                FollowState(unit, "lifted", !unit.IsDead() && unit.UnitBody?.NavAgent?.SwitchedOn == false);
            }
            var bullets = Scene.Roots.SelectMany(static root => root.GetAllBelow<BulletActor>()).Count(static bullet => bullet.IsActive);
            if (bullets > 0)
            {
                facts.Count.Add(bullets);
                _shots.Add(_last = Clock.Time);
            }
            // A lasting effect keeps the watch going. Otherwise 2.2 quiet seconds are needed, so
            // that a pause between two waves doesn't end it early.
            return _running.Count == 0 && Clock.Time - _last > 2.2;
        }

        /// <summary>
        /// Called once when the frames are over, as totals, last hits and gaps are known only then.
        /// </summary>
        public void End()
        {
            foreach (var reached in _reached.Values) facts.Count.Add(reached.Count);
            facts.Count.Add(_hits.Values.Sum(static times => times.Count));
            foreach (var times in _hits.Values)
            {
                facts.Count.Add(times.Count);
                facts.Seconds.Add((float)(times[^1] - _start));
                for (var i = 1; i < times.Count; i++) facts.Pace.Add((float)(times[i] - times[i - 1]));
                // From first to last blow one gap is missing: four blows half a second apart span
                // 1.5 seconds, but 1.5 * 4 / 3 = 2 is the time a text would give.
                if (times.Count > 1) facts.Seconds.Add((float)((times[^1] - times[0]) * times.Count / (times.Count - 1)));
            }
            if (_shots.Count > 0) facts.Seconds.Add((float)(_shots[^1] - _shots[0]));
        }

        /// <summary>Nobody thinks here, which is when buffs run out.</summary>
        private static void Age(UnitActor unit)
        {
            // Walks a copy, since buffs that have run out are removed from the list on the way.
            foreach (var buff in unit.BuffDatas.ToArray())
            {
                // Takes the frame's time off and tests what is left in one step. ResetBuff comes
                // after the removal, when the buff is no longer in the list.
                if ((buff.BuffTime -= Clock.Delta) > 0) continue;
                unit.BuffDatas.Remove(buff);
                unit.ResetBuff(false, buff);
            }
        }

        /// <summary>
        /// Also moves the end of the watch on, so whatever reaches somebody gives the skill another
        /// 2.2 seconds.
        /// </summary>
        private void Reach(string what, UnitActor unit)
        {
            (_reached.TryGetValue(what, out var all) ? all : _reached[what] = []).Add(unit);
            _last = Clock.Time;
        }

        private void FollowState(UnitActor unit, string what, bool holds)
        {
            // TryAdd leaves an existing entry alone, so the time of the first frame is kept, and
            // the full length is noted when the state ends.
            if (holds) _running.TryAdd((unit, what), (Clock.Time, 1));
            else if (_running.Remove((unit, what), out var over)) facts.Seconds.Add((float)(Clock.Time - over.Since));
        }

        /// <summary>
        /// Follows a value that may grow or shrink while it is on. If it goes from 10 to 20 after 2
        /// seconds and to 0 after 5, the facts get the values 10 and 20 and the times 2 and 5.
        /// </summary>
        private void Follow(UnitActor unit, string what, float value, float basis)
        {
            var key = (unit, what);
            if (_running.TryGetValue(key, out var running))
            {
                if (value == running.Value) return;
                facts.Seconds.Add((float)(Clock.Time - running.Since));
                if (value == 0)
                {
                    // Of several blows, each with its dose, the last tells how long one holds.
                    if (_hits.TryGetValue(unit, out var blows)) facts.Seconds.Add((float)(Clock.Time - blows[^1]));
                    _running.Remove(key);
                    return;
                }
            }
            else if (value == 0) return;
            // A value of 0 means that no entry was found, so the time starts now. A changed value
            // keeps its first start.
            if (running.Value == 0) running.Since = Clock.Time;
            _running[key] = (running.Since, value);
            facts.Add(value);
            // A base of 0 has no share to give and would mean dividing by zero.
            if (basis > 0) facts.Percent.Add(MathF.Abs(value) / basis * 100);
            Reach(what, unit);
        }
    }
}
