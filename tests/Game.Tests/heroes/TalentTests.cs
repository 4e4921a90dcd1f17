/*
 * Buys stars and rune stitches for one hero and checks that price, save, stats and page agree.
 * OpenTab loads the samples, applies a test's own changes on top, opens the hero's page and clicks
 * the wanted tab. During an upgrade the page holds IsCloseLock, so the tests wait for it to clear
 * before they judge the result. Refused saves, a page closed halfway and a restart are covered
 * too, and the last test reads only the tables.
 */
namespace Tovrin.Tests;

/// <summary>The potential and the runes on a hero's page.</summary>
public class TalentTests : HeroScreenTest
{
    private const string Patch = "Item009054", Sleeve = "Item009055";

    private static UserHeroData Hero => Heroes.FindHero(Wick)!;

    private static UserInventory Bag => UserDataManager.UserInventory;

    private static float Damage => UnitManager.Instance.FindHero(Wick)!.GetStat(UNIT_STAT.DAMAGE);

    private UIHeroInformationPopupView OpenTab(string tab, Action? prepare = null)
    {
        StartSample(() =>
        {
            TalentSamples.Load();
            // Runs after the samples are loaded, so what a test sets here replaces the sample's
            // values.
            prepare?.Invoke();
        });
        KeepThePeace();
        UIHeroInformationPopupParam.Open(Wick, ManagementParent.Management);
        Play(0.5);
        var page = Popup<UIHeroInformationPopupState>()!.View!;
        Click(TabOf(page, tab));
        return page;
    }

    private static SceneObject TabOf(UIHeroInformationPopupView page, string name) => page.Object.GetAllBelow<Toggle>().First(tab => tab.Name == name).Object;

    /// <summary>
    /// Inactive labels are left out, so only text that the page is showing counts.
    /// </summary>
    private static List<string> Texts(Component part) => [.. part.Object.GetAllBelow<Label>(alsoInactive: false).Select(label => label.Text)];

    [Fact]
    public void AStarIsPaidOnceAndMakesTheHeroStronger()
    {
        var page = OpenTab("PotentialTab");
        var (patches, sleeves, damage) = (Bag.GetInventoryItemCount(Patch), Bag.GetInventoryItemCount(Sleeve), Damage);

        Click(Marked("FOCUS_POTENTIAL_UPGRADE"));
        // The second press comes while the first star is still landing, and must neither pay nor
        // save again.
        Click(Marked("FOCUS_POTENTIAL_UPGRADE"));
        Until(() => !page.IsCloseLock, "the star has landed");

        Assert.Equal((2, patches - 40, sleeves - 15), (Hero.potentialLv, Bag.GetInventoryItemCount(Patch), Bag.GetInventoryItemCount(Sleeve)));
        Assert.Single(Saves, "POTENTION");
        Assert.True(Damage > damage);
        // The first two texts with a plus don't belong to the figures checked here and are
        // skipped.
        Assert.Equal(["+12", "+24", "+150", "+300", "+15%", "+35%", "+15%"], Texts(page.GetCurInfoBase()).Where(text => text.StartsWith('+')).Skip(2));

        // A further press now buys nothing, and must not leave the page locked.
        Click(Marked("FOCUS_POTENTIAL_UPGRADE"));
        Assert.Equal((2, false), (Hero.potentialLv, page.IsCloseLock));
    }

    [Theory]
    [InlineData("PotentialTab", "FOCUS_POTENTIAL_UPGRADE")]
    [InlineData("RuneTab", "FOCUS_RUNE_LEVELUP")]
    public void ARefusedSaveTakesNothingAndFreesThePage(string tab, string button)
    {
        var page = OpenTab(tab);
        var before = Owned();
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);

        Click(Marked(button));

        Assert.Equal((before, false), (Owned(), page.IsCloseLock));

        // Gathers what either tab could change or spend, so one comparison serves both the star
        // and the rune.
        static (int, int, int, int) Owned() =>
            (Hero.potentialLv, Hero.GetTotalRuneLevel(), Bag.GetInventoryItemCount(Patch), User.GetResource(RESOURCE_TYPE.RUNE_UNIQUE));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheLightStopsOnTheRuneThatWasSaved(bool isCutShort)
    {
        var page = OpenTab("RuneTab");
        // The levels are copied, because a rune raised in place would otherwise change the old
        // figures along with the new.
        var (before, shown) = (new Dictionary<string, int>(Hero.rune), Texts(page.GetCurInfoBase()).FindAll(text => text.StartsWith("Lv.")));

        Click(Marked("FOCUS_RUNE_LEVELUP"));
        // The new level must not show yet, or the page would give away the result before the light
        // has stopped.
        Assert.Equal(shown, Texts(page.GetCurInfoBase()).FindAll(text => text.StartsWith("Lv.")));
        Play(0.3);
        // A press in the middle stops the light, and doesn't turn the page.
        if (isCutShort) Click(TabOf(page, "PotentialTab"));
        // Cut short, the light must stop within 0.4 seconds. Left alone, it may take its full
        // course.
        Until(() => !page.IsCloseLock, "the light has stopped", isCutShort ? 0.4 : 40);

        var risen = Assert.Single(Hero.rune, rune => rune.Value != before[rune.Key]);
        // The saved rune and the only enlarged slot must be the same, which ties what the player
        // sees to what was stored.
        Assert.Equal(risen.Key, Assert.Single(page.Object.GetAllBelow<UIRuneSlot>(), slot => slot.Object.LocalScale.X > 1).Key);
        Assert.InRange(risen.Value, 1, Logic_Rune.GetRuneMaxLevel());
        // The sample holds 140 and a stitch here costs 18, so 122 must remain.
        Assert.Equal(140 - 18, User.GetResource(RESOURCE_TYPE.RUNE_UNIQUE));
    }

    [Fact]
    public void TheLastStitchCountsEvenWhenThePageIsTakenAway()
    {
        OpenTab("RuneTab", static () =>
        {
            // One rune stands at 9 and the others at 10, 99 in all, so a single stitch is left and
            // brings the total to 100.
            Hero.rune = Hero.rune.ToDictionary(rune => rune.Key, rune => rune.Key == "Rune000001" ? 9 : 10);
            Hold(RESOURCE_TYPE.RUNE_DEX, 500);
        });
        var damage = Damage;

        Hand.Click(Marked("FOCUS_RUNE_LEVELUP"));
        Until(() => Hero.GetTotalRuneLevel() == 100, "it is sewn");
        // The page is removed as soon as the level has risen in the record, without waiting for
        // the show. The damage must still follow.
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Play(1);

        Assert.True(Damage > damage);
        Assert.Null(Logic_Rune.NextPrice(Wick));
    }

    [Fact]
    public void StarsAndStitchesGoThroughTheServerAndOutlastARestart()
    {
        StartInWorld(SkipIntroductions);
        // Five threads and twenty patches are exactly the price of the first stitch and the first
        // star, so both counts must come to 0.
        Hold(RESOURCE_TYPE.RUNE_RARE, 5);
        Bag.AddInventoryItem(Patch, 0, 20, null, show: false);

        Wait(Logic_Potential.UpgradeAsync(Hero));
        Wait(Logic_Rune.UpgradeAsync(Hero, "Rune000003"));
        // After the restart the values come from what the server kept, not from the objects that
        // were upgraded.
        Restart();

        Assert.Equal((1, 1, 0, 0), (Hero.potentialLv, Hero.GetRuneLevel("Rune000003"), Bag.GetInventoryItemCount(Patch), User.GetResource(RESOURCE_TYPE.RUNE_RARE)));
    }

    [Fact]
    public void WithoutThreadNothingIsSewn()
    {
        // One less than the 18 that a stitch costs here, so the press must change nothing.
        var page = OpenTab("RuneTab", static () => Hold(RESOURCE_TYPE.RUNE_UNIQUE, 17));

        Click(Marked("FOCUS_RUNE_LEVELUP"));

        Assert.Equal((33, false), (Hero.GetTotalRuneLevel(), page.IsCloseLock));
    }

    /// <summary>
    /// At level 48 the click on the rune tab is turned away and the page stays on the hero.
    /// </summary>
    [Fact]
    public void RunesWaitForTheirLevel() => Assert.Equal(UIHeroInfoState.HERO, OpenTab("RuneTab", static () => User.Level = 48).curState);

    [Fact]
    public void RunesExplainThemselves()
    {
        var page = OpenTab("RuneTab");

        Click(page.Object.GetAllBelow<UIRuneSlot>().First().Object);
        Assert.Contains("Stubborn Stitch Lv.4", Texts(Popup<UIPopRuneInfomationState>()!.View!));
        PressBack();
        Click(page.Object.GetAllBelow<UIRuneSkillSlot>().Last().Object);
        Assert.Contains("From hero level 70", Texts(Popup<UIPopRuneInfomationState>()!.View!));
        PressBack();
        PressInTurn("RuneList");
        Assert.Contains(UtilDunmere.Localize("LocalizeRuneName001102"), Texts(Popup<UIPopRuneGroupInfomationState>()!.View!));
    }

    [Fact]
    public void EveryHeroHasTalentsAndACupboardDropsWhatTheyCost()
    {
        SampleGame.Load();
        // Unfolds the drop lists of the dungeons down to single items, kept as a set for the
        // comparison below.
        var dropped = TableAccess.RowsOf(TableAccess.GetTableDungeonDictionary()).SelectMany(dungeon => dungeon.dropItems).SelectMany(Items).ToHashSet();

        Assert.All(TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()).Where(unit => unit.IsHero && unit.drawWeight > 0), hero =>
        {
            Assert.True(Logic_Rune.HasGroupRune(hero.Key));
            var threads = TableAccess.RowsOf(TableAccess.GetTableRuneGrowthDictionary()).Select(row => ItemOf(row.GetUpgradeResourceType(hero.Key)));
            // Takes the dropped items away from what the hero's stars and stitches cost. Anything
            // left over is a price that no dungeon can supply.
            Assert.Empty(Logic_Potential.GetPotentialData(hero.Key)!.AllItems.Concat(threads).Except(dropped));
        });

        static string ItemOf(RESOURCE_TYPE type) => TableAccess.GetTableItemDictionary()!.Find(item => item.itemDetailKey == type.ToString())!.Key;
        // A key that names a drop table is replaced by its contents, level by level. A key without
        // such a table is an item and stands for itself.
        static IEnumerable<string> Items(string key) => TableAccess.GetTableDropItemData(key)?.itemKeys.SelectMany(Items) ?? [key];
    }
}
