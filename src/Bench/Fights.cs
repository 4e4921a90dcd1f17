/*
 * Steps fights frame by frame without a window and prints what comes of them. One part times two
 * crowded arenas, one plays field fights with three sizes of party and tells what could be seen of
 * them, and one plays match-ups from a file and tells who won. The game's state is global, so the
 * first two reset it before each fight; otherwise the last fight would leak into the next.
 */
namespace Tovrin.Bench;

/// <summary>Fights without drawing: how fast they run, and how they end.</summary>
internal static class Fights
{
    private const string Twelve = "Wick, Crock, Parcel, Skep, Bobbin, Tally, Barrow, Stout, Aldric, Evadne, Lorimel, Skarn";

    public static void PrintSpeed()
    {
        // The crowds are written as counts and names, and the counts must add up to the title: 50
        // + 4 * 25 = 150 here, 10 + 5 + 5 = 20 below.
        Speed("12 heroes and 150 monsters", Twelve, "50 GreyLint, 25 JamSpill, 25 Footstool, 25 StripedOddsock, 25 DottedOddsock", 10);
        Speed("4 heroes and 20 monsters", "Wick, Crock, Parcel, Skep", "10 GreyLint, 5 JamSpill, 5 DottedOddsock", 60);
    }

    private static void Speed(string name, string heroes, string monsters, int goal)
    {
        const int Seconds = 60;
        Holders.Reset();
        var arena = Arena.Open(1);
        arena.Muster(new MatchUp(name, MatchUp.Crowd(heroes), 10, MatchUp.Crowd(monsters), 10));
        // Nobody falls, so that the fight stays as full as it began.
        foreach (var unit in arena.Monsters.Concat(Arena.Heroes)) unit.UnitData.SetStat(UNIT_STAT.HP, 1e7f);
        // Two minutes go by untimed, so that the compiler's work and the first growth of lists
        // stay out of the figures.
        Frame.Run(2 * Seconds);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var milliseconds = Measure.Time(() => Frame.Run(Seconds));
        // A minute holds Seconds / StepSeconds steps, so this is the total divided by the number
        // of steps. At 60 steps a second, 7,200,000 bytes in the minute make 2,000 a step.
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) * Clock.StepSeconds / Seconds;
        // Game time over time spent: a minute played in 3,000 ms gives 20.
        Report.Line(name + ", times real time", Seconds * 1000 / milliseconds, $"{goal}");
        Report.Line("Their steady step, bytes allocated", bytes, "2000");
    }

    public static void PrintPicture()
    {
        // Headings, goals and results all go through this one format, so a new column needs a
        // place in each of the three calls. The goals are only printed, not compared.
        const string Line = "{0,-22}{1,7}{2,8}{3,10}{4,9}{5,6}{6,6}{7,9}{8,14}{9,11}{10,15}";
        Console.WriteLine(Line, "", "heroes", "frames", "in middle", "in view", "boss", "foes", "covered", "with effects", "hidden, s", "numbers apart");
        Console.WriteLine(Line, "goal", "", "", "90%", "99%", "99%", "85%", "15%", "30%", "1.0", "95%");
        foreach (var fight in new[] { FieldFight.EastOfStilts, FieldFight.Gallery, FieldFight.Keeper })
        {
            foreach (var heroes in new[] { 4, 7, 10 })
            {
                Holders.Reset();
                // The same seed before each of the nine runs, so that a row doesn't depend on the
                // rows before it.
                Chance.Source = new Random(1);
                var seen = fight.Play(heroes);
                Console.WriteLine(Line, fight.Name, heroes, seen.HeroesInPicture.Count, seen.HeroesBetweenButtons, seen.HeroesInPicture, seen.BossInPicture,
                    seen.FoesInPicture, seen.Covered, seen.CoveredWithEffects, $"{seen.LongestHidden:0.0}", seen.NumbersApart);
            }
        }
    }

    /// <param name="names">Parts of the names of those to play; none for all.</param>
    public static void PrintMatches(string file, string[] names)
    {
        // One matching part is enough, and case doesn't matter.
        foreach (var match in MatchUp.Read(file).Where(match => names.Length == 0 || names.Any(name => match.Name.Contains(name, StringComparison.OrdinalIgnoreCase))))
        {
            var result = match.Play();
            var outcome = result.Winner switch { TEAM.PLAYER => "the party wins", TEAM.ENEMY => "the monsters win", _ => "nobody has won" };
            Console.WriteLine($"{match.Name}: {outcome} after {result.Seconds:0.0} s");
            foreach (var share in result.Shares)
                Console.WriteLine($"  {share.Hero,-10}dealt {share.Dealt,7}   healed {share.Healed,6}   took {share.Taken,6}   left {share.Health * 100,3:0}%");
        }
    }
}
