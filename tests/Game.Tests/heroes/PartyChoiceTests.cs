/*
 * Plays the choice of the party at the bonfire: who sits, who leads, and what the player is told.
 * OpenFire starts with Wick and Crock seated and the stronger Parcel at home; the tests then click
 * cells or seats and compare the heroes in the field with the indexes in the hero data and, at
 * times, the seats of the ring. An index is the number of a seat, and -1 means none.
 */
namespace Tovrin.Tests;

public class PartyChoiceTests : HeroScreenTest
{
    private static BonfirePreview Ring => PreviewStage.Instance.BonfirePreview;

    /// <summary>
    /// Sorted by key, so it tells who is in the field but not who sits where.
    /// </summary>
    private static IEnumerable<string> InTheField => UnitManager.Instance.HeroUnits.Select(hero => hero.Key).Order();

    /// <summary>
    /// The party is set up before the game starts. Parcel's level 20 makes him the strongest, and
    /// the number of seats limits how many may join.
    /// </summary>
    private static UIBonfirePopupView_Normal OpenFire(int seats = 6)
    {
        Start(() =>
        {
            Heroes.AddHero(Crock, null, 0, 0, 1);
            Heroes.AddHero(Parcel, null, 20, 0, -1);
            Heroes.HeroMax = seats;
        });
        return Open<UIBonfirePopupView_Normal>(EventMessageKeys.OpenBonfirePopup);
    }

    private static List<string> PowerLines =>
        [.. UIManager.Instance.InstantToastFrame.Object.GetAllBelow<UIInstantToast>(alsoInactive: false).Select(static line => Part<Label>(line, "DescText").Text)];

    private void AssertSaid(string key) => Assert.Contains(Logged, line => line.EndsWith("Toast: " + UtilDunmere.Localize(key), StringComparison.Ordinal));

    /// <summary>
    /// One click works both ways: a seated hero is sent home, another takes a free seat.
    /// </summary>
    private void Choose(string hero)
    {
        Click(Marked("FOCUS_HERO_CELL", hero));
        Play(0.5);
    }

    [Fact]
    public void WhenTheLeaderLeavesTheOtherLeadsAndTheLastStays()
    {
        OpenFire();

        Choose(Wick);
        Choose(Crock);

        Assert.Equal([Crock], InTheField);
        AssertSaid("LocalizeParty_OneStays");
        // The lead passes to Crock where he sits, at seat 1; nobody moves up to the seat that Wick
        // has left.
        Assert.Equal((Crock, 1, -1), (UnitManager.Instance.LeaderHero!.Key, Heroes.LeaderIndex, Heroes.FindHero(Wick)!.Index));

        // The newcomer fills the lowest free seat, in the data and in the ring alike.
        Choose(Parcel);
        Assert.Equal((0, Parcel), (Heroes.FindHero(Parcel)!.Index, Ring.Seats[0].PreviewUnit!.TableUnitData!.Key));
    }

    [Fact]
    public void WhoFindsNoSeatIsTold()
    {
        OpenFire(seats: 2);

        Choose(Parcel);

        Assert.Equal([Wick, Crock], InTheField);
        AssertSaid("LocalizeSeasonEventToast000016");
    }

    [Fact]
    public void WhoSitsOnTheChairThatFameBringsCountsToo()
    {
        var fire = OpenFire(seats: UserHero.LargestParty + 1);

        // Seats count from 0, so this is the one just past the largest ordinary party.
        Heroes.FindHero(Parcel)!.Index = UserHero.LargestParty;

        Assert.Equal(3, fire.GetHeroCont());
    }

    [Fact]
    public void WhileALeaderIsChosenASeatSendsNobodyHome()
    {
        var fire = OpenFire();

        fire.OnClickLeaderIcon();
        fire.OnClickHero(0);
        // The choice is still on after the first seat, so this click moves the lead to Crock
        // instead of sending him home.
        fire.OnClickHero(1);

        Assert.Equal([Wick, Crock], InTheField);
        Assert.Equal(Crock, UnitManager.Instance.LeaderHero!.Key);
    }

    [Fact]
    public void TheStrongestTakeTheSeatsAndTheCrownStaysOnItsSeat()
    {
        OpenFire();
        foreach (var (keepsake, hero) in new[] { ("Charm000", Wick), ("Charm001", Crock), ("Charm002", Parcel) })
        {
            UserDataManager.UserCharm.AddCharmItem(keepsake, null, 1);
            UserDataManager.UserCharm.OnEquip(keepsake, hero);
        }

        Click(Marked("FOCUS_PARTY_AUTO"));

        Assert.Equal([Wick, Crock, Parcel], InTheField);
        var power = UnitManager.Instance.GetPower();
        // Works out the bonuses again. The same power before and after means that the automatic
        // choice had already counted the keepsakes of all three.
        UserDataManager.UserInventory.UpdatePassive(false);
        Assert.Equal(UnitManager.Instance.GetPower(), power);
        // The lead belongs to seat 0 and not to Wick, so it falls to the strongest, who is put
        // there.
        Assert.Equal((Parcel, 0), (UnitManager.Instance.LeaderHero!.Key, Heroes.LeaderIndex));
        Assert.Equal(0, Heroes.FindHero(Parcel)!.Index);
    }

    [Fact]
    public void TheStrongestTellWhatThePartyHasGainedAndOnlyThat()
    {
        OpenFire();
        User.Level = 9;
        var before = UnitManager.Instance.GetPower();

        Click(Marked("FOCUS_PARTY_AUTO"));

        // One line for the whole change, from the old power to the new, and not one for each hero
        // who moves.
        Assert.StartsWith($"{before:0} ", Assert.Single(PowerLines));
        Assert.EndsWith($">{UnitManager.Instance.GetPower():0}</color>", PowerLines[0]);

        // Lets the first line fade, so that anything found below comes from the second click,
        // which changes nothing.
        Play(4);
        Click(Marked("FOCUS_PARTY_AUTO"));

        Assert.Empty(PowerLines);
    }

    [Fact]
    public void HoldingAHeroOpensThePageAndSeatsNobody()
    {
        OpenFire();
        var button = Marked("FOCUS_HERO_CELL", Parcel).Get<HoldButton>()!;

        button.OnPress(default);
        Play(1);
        button.OnRelease(default);
        // Letting go also sends a click. After a long press it must be ignored, or Parcel would be
        // seated behind the page.
        button.OnClick(default);

        Assert.Equal(Parcel, Popup<UIHeroInformationPopupState>()!.View!.Key);
        Assert.Equal([Wick, Crock], InTheField);
    }

    [Fact]
    public void ASeatIsBusyDuringAWalkAndFreeWhenTheWalkIsCutShort()
    {
        SampleGame.NewPlayer();
        PreviewStage.Instance.SetPreview(PREVIEW_TYPE.BONFIRE);
        Ring.SetSeat(FIELD_TYPE.NORMAL, UNIT_ATTRIBUTE.NONE, BOSSHUNT_ATTRIBUTE.NONE, 5, null);
        Assert.True(Vector2.Distance(new Vector2(1.414f, 1.061f), Ring.GetSeatPos(0)) < 0.001f);
        Assert.Equal(1.8f, PreviewStage.Instance.Camera.HalfHeight);
        // No time has been played, so the walk to the seat is still going on and the seat takes
        // nobody else.
        Assert.False(Ring.Seats[0].CreatePreviewUnit(Crock));
        Assert.Equal(-1, Ring.CheckRemainSeat(1));

        // Cuts the walk short. The seat must be free at once, and CheckRemainSeat gives its
        // number, 0, instead of -1 for none.
        Ring.ClearSeat();

        Assert.Equal(0, Ring.CheckRemainSeat(1));
        Assert.True(Ring.Seats[0].CreatePreviewUnit(Crock));
    }
}
