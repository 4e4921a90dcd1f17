/*
 * Compares the figures a screen announces before a purchase with those that hold after it. Each
 * test that plays a screen reads the promise first, presses the upgrade, lets time run until the
 * result has settled, and then reads the screen, the unit or the building again. The order
 * matters, because the same labels show other values once the upgrade has landed. Most of these
 * tests run once for each player in Players, while the last walks the rune and fame tables
 * directly. Seconds and Numbers turn displayed text into comparable figures.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovrin.Tests;

/// <summary>A screen that shows what a purchase will bring shows what it then has brought, at every stage of the game.</summary>
public class PreviewTests : EveningTest
{
    [Theory]
    [MemberData(nameof(Players))]
    public void AllTrainingPromisesThePowerThatThePartyThenHas(string player)
    {
        Begin(player);
        var yard = Open<UITrainingPopupView>(EventMessageKeys.OpenTrainingPopup);
        yard.OnClickAllTraining();
        var promised = Number(yard.AllTrainingPopup, "txtNextDamage");
        yard.AllTrainingPopup.OnClickAllTraining();
        // The power is read only after the close lock is gone, because the training is still
        // running while it holds.
        Until(() => !yard.IsCloseLock, "all is trained");
        Assert.Equal(promised, UnitManager.Instance.GetPower(), 1.0);
    }

    [Theory]
    [MemberData(nameof(Players))]
    public void TheNextLevelOfEachHeroBringsWhatHisPagePromises(string player)
    {
        Begin(player);
        var (promised, come) = (new List<string>(), new List<string>());
        // The keys are copied into a new list first, so the loop doesn't depend on the party's own
        // list while heroes are being upgraded.
        foreach (var key in Party.HeroUnits.ConvertAll(static hero => hero.Key))
        {
            var (hero, fame) = (Heroes.FindHero(key)!, Heroes.fameGrade);
            // Plenty of cards, so that a lack of them can't be what stops the upgrade.
            hero.Count = 99_999;
            UIHeroInformationPopupParam.Open(key, ManagementParent.Management);
            Play(0.5);
            var tab = (UIInformationHero)Popup<UIHeroInformationPopupState>()!.View!.GetCurInfoBase();
            // Must be put together before the click. A damage of 100 with a gain of 12 is noted as
            // 112, and the health likewise, in the same form as the line read afterwards.
            var next = $"{key} {Number(tab, "DamageText") + Number(tab, "DamageGainText")} {Number(tab, "HPText") + Number(tab, "HPGainText")}";
            tab.OnClickUpgrade();
            // The upgrade rises in fame can change the hero's figures too, so time runs on until
            // both level and fame have settled.
            Play(1.5);
            // A grade of fame that comes with the level is a present of its own.
            if (Heroes.fameGrade == fame)
            {
                promised.Add(next);
                come.Add($"{key} {Number(tab, "DamageText")} {Number(tab, "HPText")}");
            }
            UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
            Play(1);
        }
        // Heroes whose upgrade also raised the fame are left out of both lists. If that left out
        // everyone, two empty lists would count as equal, so at least one comparison is demanded.
        Assert.NotEmpty(promised);
        Assert.Equal(promised, come);
    }

    [Theory]
    [MemberData(nameof(Players))]
    public void TheNextLevelOfEachProducerMakesWhatItsWindowPromises(string player)
    {
        Begin(player);
        User.Level = 99;
        // Buildings without upgrade data have nothing to promise and are passed over. The list is
        // fixed before the first upgrade.
        foreach (var producer in MapManager.Instance.BuildingActors.OfType<ResourceBuildingActor>().Where(static one => one.tableBuildingUpgradeData is not null).ToList())
        {
            OpenAlone(EventMessageKeys.OpenGatheringPopup, UIGatheringPopupParam.Create(producer.BuildingData.ResourceType, producer));
            var window = Popup<UIGatheringPopupState>()!.View!;
            // The time label may hold the present length followed by its change, so Seconds adds
            // the parts up to the length that is promised.
            var promised = (Number(window, "CreateText"), Number(window, "MaxText"), Seconds(Part<Label>(window, "TimeText").Text));
            window.OnClickUpgrade();
            Play(5);
            var figures = producer.BuildingData;
            // The timer is rounded to whole seconds, because the promise read from the label has
            // no fractions.
            Assert.Equal(promised, (figures.CreateAmount, figures.CreateMax, UtilDunmere.ToIntRound(figures.CreateTimer)));
        }
    }

    /// <summary>The celebration comes when the level stands, and tells where the hero was before it.</summary>
    [Theory]
    [MemberData(nameof(Players))]
    public void TheCelebrationOfALevelTellsWhatThePageShowedBeforeAndShowsNow(string player)
    {
        Begin(player);
        var (told, shown) = (new List<string>(), new List<string>());
        foreach (var hero in Company)
        {
            hero.Count = 99_999;
            var fame = Heroes.fameGrade;
            var tab = Tab<UIInformationHero>(hero.HeroKey, UIHeroInfoState.HERO);
            // Taken before the click, since the gains are later worked out as the difference
            // between the two readings.
            int[] before = Strength(tab);
            tab.OnClickUpgrade();
            Play(1.5);
            int[] after = Strength(tab);
            if (Heroes.fameGrade != fame) continue;
            // The celebration may not have come by itself, and is then opened by message. The hero
            // already has his new level here, so the level before it is HeroLv - 1.
            if (Popup<UIAdvancementupPopupState>() is null) UIStateManager.Send(EventMessageKeys.OpenAdvancementPopup, UIAdvancementupPopupParam.Create(hero.HeroKey, hero.HeroLv - 1, hero.HeroLv));
            Play(4);
            var lines = Popup<UIAdvancementupPopupState>()!.View!.Object.GetAllBelow<AdvancementLine>();
            told.Add($"{hero.HeroKey} {hero.HeroLv}: {string.Join(' ', lines.Select(static line => $"{Number(line, "ValueText")} +{Number(line, "GainText")}"))}");
            // Builds from the page what the celebration should say: power, damage and health, each
            // with its gain. A value that went from 100 to 120 becomes "120 +20".
            shown.Add($"{hero.HeroKey} {hero.HeroLv}: {string.Join(' ', after.Zip(before, static (now, was) => $"{now} +{now - was}"))}");
        }
        Assert.NotEmpty(told);
        Assert.Equal(shown, told);

        static int[] Strength(UIInformationHero tab) => [Number(tab, "PowerText"), Number(tab, "DamageText"), Number(tab, "HPText")];
    }

    [Theory]
    [MemberData(nameof(Players))]
    public void TheNextStarOfEachHeroBringsWhatTheBoardPromises(string player)
    {
        Begin(player);
        User.Level = 99;
        var risen = 0;
        // Only heroes whose potential is open and not yet at its end have a next star. Their keys
        // are gathered beforehand, because each upgrade changes what this filter looks at.
        foreach (var key in Company.FindAll(static hero => Logic_Potential.IsUnlock(hero.HeroKey) && !Logic_Potential.IsMaxLevel(hero.HeroKey)).ConvertAll(static hero => hero.HeroKey))
        {
            // Adds the price of the next star to the bag, so each upgrade can be paid for.
            foreach (var (item, amount) in Logic_Potential.NextPrice(key)) Bag.AddInventoryItem(item, 0, amount, null, show: false);
            var tab = Tab<UIInformationPotential>(key, UIHeroInfoState.POTENTIAL);
            var promised = Texts(tab, "nextStats");
            tab.OnClickUpgrade();
            Play(3);
            // What stood under the next stats must now stand, text for text, under the current
            // ones.
            Assert.Equal(promised, Texts(tab, "curStats"));
            Assert.Equal(PowerInTheField(key), Number(tab, "PowerText"), 1.0);
            risen++;
        }
        Assert.True(risen > 0);
    }

    [Theory]
    [MemberData(nameof(Players))]
    public void TheNextStitchOfEachHeroAddsWhatItsWindowPromises(string player)
    {
        Begin(player);
        User.Level = 99;
        // Picks the rune currencies by the start of their names, so a new RUNE_ kind in the enum
        // is covered without a change here.
        foreach (var kind in Enum.GetValues<RESOURCE_TYPE>().Where(static kind => $"{kind}".StartsWith("RUNE_"))) Hold(kind, 9999);
        var sewn = 0;
        foreach (var hero in Company.FindAll(static hero => Logic_Rune.HasGroupRune(hero.HeroKey) && Logic_Rune.NextPrice(hero.HeroKey) is not null))
        {
            var tab = Tab<UIInformationRune>(hero.HeroKey, UIHeroInfoState.RUNE);
            var runes = Logic_Rune.GetAvailableGroup(hero.HeroKey)!.tblStatRunes;
            // The text of a rune at its present level holds its value and the gain of the next
            // stitch, so their sum is the promise. It is noted for each rune, as which one will
            // rise isn't known before the click.
            var before = runes.ConvertAll(rune => Numbers(rune.GetDisplayUIStat(hero.GetRuneLevel(rune.Key))));
            var levels = runes.ConvertAll(rune => hero.GetRuneLevel(rune.Key));
            tab.OnClickUpgrade();
            Play(0.5);
            // Fails unless exactly one rune has changed its level, and gives back the index of
            // that one.
            var risen = Assert.Single(Enumerable.Range(0, runes.Count), i => hero.GetRuneLevel(runes[i].Key) != levels[i]);
            // If the text held 3.5 and 0.5 before, the first number at the next level must be 4.
            // The small tolerance allows for rounded decimals.
            Assert.Equal(before[risen].Sum(), Numbers(runes[risen].GetDisplayUIStat(levels[risen] + 1))[0], 0.002);
            Assert.Equal(PowerInTheField(hero.HeroKey), UtilDunmere.ToIntRound(hero.Power), 1.0);
            sewn++;
        }
        Assert.True(sewn > 0);
    }

    [Fact]
    public void EveryStitchAndEveryGradeOfFameAddsWhatItIsSaidTo()
    {
        Begin(Sample);
        foreach (var rune in TableAccess.RowsOf(TableAccess.GetTableRuneDictionary()).Where(static rune => rune.runeType == RUNE_TYPE.STAT))
            for (var level = 0; level < Logic_Rune.GetRuneMaxLevel(); level++)
                Assert.Equal(Numbers(rune.GetDisplayUIStat(level)).Sum(), Numbers(rune.GetDisplayUIStat(level + 1))[0], 0.002);

        Heroes.fameGrade = 0;
        // The grade is raised inside the body to read the new total, then put back, and the loop
        // header raises it for good. Each pass so moves on by one grade, until there is no key for
        // a next one.
        for (; Heroes.GetNextUpgradeKey() is not null; Heroes.fameGrade++)
        {
            var promised = Heroes.GetTotalUpgradeStat(hasNextStat: true);
            Heroes.fameGrade++;
            Assert.Equal(promised, Heroes.GetTotalUpgradeStat(hasNextStat: false));
            Heroes.fameGrade--;
        }
        Assert.True(Heroes.fameGrade > 5);
    }

    /// <summary>Of a length and what is added to it or taken from it: "1 h -5 min 30 s" is 3270.</summary>
    private static int Seconds(string text)
    {
        // Once a minus is met the sign stays negative for the parts after it. In "1 h -5 min 30 s"
        // that gives 3600 - 300 - 30 = 3270. Markup is stripped first, so that digits inside a tag
        // aren't counted, and text without a length gives 0.
        var (sum, sign) = (0, 1);
        foreach (Match part in Regex.Matches(Regex.Replace(text, "<[^>]*>", ""), @"(-?)(\d+)\s(d|h|min|s)\b"))
        {
            if (part.Groups[1].Length > 0) sign = -1;
            sum += sign * int.Parse(part.Groups[2].Value, CultureInfo.InvariantCulture) * part.Groups[3].Value switch { "d" => 86400, "h" => 3600, "min" => 60, _ => 1 };
        }
        return sum;
    }

    /// <summary>
    /// Keeps digits and points only, so signs and units fall away: "+12%" gives 12, and a text with
    /// neither gives an empty list.
    /// </summary>
    private static List<double> Numbers(string text) => [.. Regex.Matches(text, @"[\d.]+").Select(static number => double.Parse(number.Value, CultureInfo.InvariantCulture))];
}
