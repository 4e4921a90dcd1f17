/*
 * Works through the heroes who can gain something now, one page at a time. WantsWork joins four
 * tests, and Do runs the matching steps: Raise for levels and blank cards, Repeat for runes and
 * potential. The same tests guard the loops there and are asked again after a step, because it
 * changes what can be paid. An Index of zero or more marks a walker.
 */
namespace Tovrin;

/// <summary>
/// The heroes' pages: levels for whoever can rise, and for those who walk also blank cards, runes and potential.
/// Those at home rise only while gold is to spare, and get the blank cards that no walker can use.
/// </summary>
public sealed class HeroChore : Chore
{
    private const int SpareGold = 30000;
    private const int MostSteps = 12;

    public override bool IsDue => Sees("FOCUS_MANAGE") && !Eyes.Saves(RESOURCE_TYPE.GOLD) && Heroes.Any(WantsWork);

    public override double Rest => 900;

    /// <summary>
    /// Walkers come first and the lowest level leads within each group, so gold goes to them before
    /// it runs short. Contract heroes are left out.
    /// </summary>
    private static IEnumerable<UserHeroData> Heroes =>
        UserDataManager.UserHero.HeroDatas.Values.Where(static hero => !UserDataManager.UserHero.IsContractHero(hero.HeroKey))
            .OrderByDescending(static hero => hero.Index >= 0).ThenBy(static hero => hero.HeroLv);

    private static IEnumerable<UserHeroData> Walkers => Heroes.Where(static hero => hero.Index >= 0);

    protected override async Task Do()
    {
        await Press("FOCUS_MANAGE");
        await Await<UIHeroManagementPopupView>();
        // The list fixes the order, but the filter runs lazily: each hero is tested when his turn
        // comes, after the earlier ones have spent.
        foreach (var hero in Heroes.ToList().Where(WantsWork))
        {
            await Press(button => button.Get<UIFocusKey>() is { Key: "FOCUS_HERO_CELL" } cell && cell.DetailKey == hero.HeroKey, hero.HeroKey);
            await Await<UIHeroInformationPopupView>();
            await Raise(hero);
            await Repeat("RuneTab", "FOCUS_RUNE_LEVELUP", () => CanSew(hero));
            await Repeat("PotentialTab", "FOCUS_POTENTIAL_UPGRADE", () => CanGrow(hero));
            await BackTo<UIHeroManagementPopupView>();
        }
    }

    private static bool WantsWork(UserHeroData hero) => CanRise(hero) || CanBeFilledUp(hero) || CanSew(hero) || CanGrow(hero);

    /// <summary>
    /// For a hero at home 30000 gold is not enough, 30001 is.
    /// </summary>
    private static bool CanRise(UserHeroData hero) => hero.CheckLevelup() && (hero.Index >= 0 || Eyes.Gold > SpareGold);

    /// <summary>
    /// True where cards are what is missing: with 7 of 10 cards, 3 blanks of his grade must be
    /// held, besides the gold for the level. A hero at home yields to a walker of the same grade,
    /// because both draw on the same blanks.
    /// </summary>
    private static bool CanBeFilledUp(UserHeroData hero) =>
        hero is { TableUnitData: { IsAbyssHero: false } unit, TableGrowthData: { } next } && hero.HeroLv < UserDataManager.UserHero.LimitLv
        && (hero.Index >= 0 || (Eyes.Gold > SpareGold && !Walkers.Any(walker => walker.TableUnitData?.gradeType == unit.gradeType)))
        && hero.Count < next.partCount && hero.Count + BlankCards.Of(unit.gradeType).Held >= next.partCount && Eyes.Gold >= next.resourceAmount;

    /// <summary>Each thread goes to the one who is nearest to his next skill rune.</summary>
    private static bool CanSew(UserHeroData hero) => hero.Index >= 0 && Logic_Rune.IsUnLock()
        && Logic_Rune.NextPrice(hero.HeroKey) is var (resource, amount) && User.GetResource(resource) >= amount
        && hero == Walkers.Where(walker => Logic_Rune.HasGroupRune(walker.HeroKey) && Logic_Rune.NextPrice(walker.HeroKey)?.Resource == resource)
            .MaxBy(static walker => walker.GetTotalRuneLevel());

    private static bool CanGrow(UserHeroData hero) => hero.Index >= 0 && Logic_Potential.IsUnlock() && Logic_Potential.IsUnlock(hero.HeroKey)
        && !Logic_Potential.IsMaxLevel(hero.HeroKey) && Logic_Potential.CanPay(Logic_Potential.NextPrice(hero.HeroKey));

    private async Task Raise(UserHeroData hero)
    {
        for (var steps = 0; steps < MostSteps && (CanRise(hero) || CanBeFilledUp(hero)); steps++)
        {
            // Blanks are the second choice; once they have filled the cards, the next pass can
            // take the level.
            await (CanRise(hero) ? Press("FOCUS_HERO_LEVELUP") : Press("Blanks", "OkBtn"));
            await BackTo<UIHeroInformationPopupView>();
        }
    }

    private async Task Repeat(string tab, string button, Func<bool> canPay)
    {
        if (canPay()) await Press(tab);
        for (var steps = 0; steps < MostSteps && canPay(); steps++)
        {
            await Press(button);
            await Until(static () => Open<UIHeroInformationPopupView>() is { IsCloseLock: false }, "the step is shown", 30);
        }
    }
}
