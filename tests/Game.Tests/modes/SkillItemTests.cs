/*
 * Follows a found skill from the drop into the bar, through its cast, to its removal when the run
 * is over. EnterByHand starts a run without automatic play, so that casting is left to the tests.
 * The bar on screen and Bag.SkillDatas hold the same finds and have to shrink together.
 */
namespace Tovrin.Tests.Modes;

/// <summary>Skills that are found in a Cupboard and cast from the bar.</summary>
public class SkillItemTests : ModeTest
{
    private const string Coal = "Item005000";
    private const string ColdSnap = "Item005001";
    private const string Elevenses = "Item005002";

    private static List<UISkillItem> Bar => UIWorldMainView.Current!.UIGlobalSkill.SkillItems;

    [Theory]
    [InlineData(Coal, true, false, false)]
    [InlineData(ColdSnap, false, true, false)]
    [InlineData(Elevenses, false, false, true)]
    public void A_find_flies_into_the_bar_and_a_click_casts_it(string find, bool hurts, bool freezes, bool mends)
    {
        EnterByHand();
        UtilDunmere.GetDropItem(new DropItemData(find, 0, 1), Party.GetHeroCenterPos(), null, false);
        Until(() => Bar.Count == 1, "it is picked up", 10);
        Play(0.5);
        // Nobody fights, so all that happens is the find's doing.
        Party.Control = false;
        Play(3);
        var (hero, beast) = (Party.HeroUnits[0], Modes.CurrentMapData!.UnitActors.First(static monster => !monster.IsDead()));
        // Put two units from the hero, so that a cast from the party's place can reach it.
        beast.WarpPosition(hero.Object.Position + new Vector2(2, 0));
        // Half of his health is taken, because healing could not be seen on a hero in full health.
        hero.Damage(hero.GetHP() / 2, critical: false, CC_TYPE.NONE, show: false, trueDamage: true, addDps: false);
        Play(0.1);
        var (heroHad, beastHad) = (hero.GetHP(), beast.GetHP());

        // A beast may have dropped another meanwhile.
        var finds = Bar.Count;
        Click(Bar[0].Object);
        Play(0.5);
        // A rise in health counts as mending only above a fifth, which keeps small gains from
        // other sources out.
        Assert.Equal((hurts, freezes, mends), (beast.GetHP() < beastHad, beast.IsFrozen(), hero.GetHP() > heroHad * 1.2f));
        Assert.Equal(finds - 1, Bar.Count);
        Assert.Null(Party.GlobalSkill);
    }

    [Fact]
    public void The_bar_holds_four_and_none_leaves_the_Cupboard()
    {
        EnterByHand();
        // Five are added, but the fifth finds no room and the bar stays at four.
        for (var i = 0; i < 5; i++) Bag.AddInventoryItem(Coal, 0, 1, RSN_KEY.DROP);
        Assert.Equal(4, Bar.Count);
        var first = Bar[0];
        first.OnClickItem();
        // The same item is clicked twice, yet only one may be used up: four become three in both
        // lists.
        first.OnClickItem();
        Assert.Equal((3, 3), (Bar.Count, Bag.SkillDatas.Count));

        GameStateManager.Send(EventMessageKeys.END_DUNGEON, false, ParameterValue.LOSE);
        UntilOpen(EventMessageKeys.OpenResultPopup);
        Press("Done");
        UntilHome();
        // The three left unused must be gone from the bar, the skill list and the bag alike.
        Assert.Equal((0, 0, 0), (Bar.Count, Bag.SkillDatas.Count, Bag.GetInventoryItemCount(Coal)));
    }

    private static void EnterByHand()
    {
        Start();
        // Switched off after Start, which loads the sample's own setting, and before the run
        // begins.
        UserDataManager.UserHero.AutoPlayType = 0;
        Wait(Modes.ReadyDungeonSystem(FIELD_TYPE.NORMAL, TableAccess.GetTableDungeonData("Dungeon000100"), true, -1));
        Until(() => IsRunning, "the run has begun");
    }
}
