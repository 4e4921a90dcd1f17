/*
 * Reads a figure from a window's label, then plays the situation it speaks of and compares the
 * gain with that figure. Promised finds the one visible label that fits a pattern, after Markup
 * has stripped its tags, and throws if none or several fit. The figure has to be read before
 * RemoveAllPopup closes the window. The last test moves the server clock instead and checks the
 * change of the season's heroes.
 */
using System.Text.RegularExpressions;

namespace Tovrin.Tests.Modes;

/// <summary>Percentages that a window of the field promises, held to what the shipped rows bring there.</summary>
public partial class FieldPromiseTests : ModeTest
{
    private static UserHero Heroes => UserDataManager.UserHero;

    private static int Season => APIManager.GetCurrentSeason();

    /// <summary>The number that the label says, with all marks taken out.</summary>
    private static int Promised(SceneObject window, string pattern) => window.GetAllBelow<Label>(alsoInactive: false)
        .Select(label => Regex.Match(Markup().Replace(label.Text, ""), pattern)).Where(static match => match.Success).Select(static match => int.Parse(match.Groups[1].Value)).Single();

    /// <summary>
    /// The window says 150 in each case, but the last three alone earn it. For a beast worth 10, a
    /// good fire must bring 15, and a plain camp or no fire 10.
    /// </summary>
    [Theory]
    [InlineData("no fire", false)]
    [InlineData("a camp", false)]
    [InlineData("an announcement", true)]
    [InlineData("Quiet, Please", true)]
    [InlineData("a Quiet Month", true)]
    public void A_beast_brings_what_the_good_fire_says_and_in_a_plain_camp_what_it_brings_anywhere(string fire, bool isGood)
    {
        Start();
        Heroes.InstantInVincibilityOn();
        if (fire == "an announcement") User.CampUpTime = APIManager.GetNowUnixTime() + 1800;
        if (fire == "Quiet, Please") Bag.AddInventoryItem(ItemKeys.NoAds, 0, 1, null);
        if (fire == "a Quiet Month") Own(PRIVILEGE_TYPE.ADS);
        UIStateManager.Send(EventMessageKeys.OpenPremiumCampPopup, UIPremiumCampPopupParam.Create(false, null));
        Play(1);
        var promised = Promised(Popup<UIPremiumCampPopupState>()!.View!.Object, @"^(\d+)% of the experience$");
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);

        // The pack must neither wait for a building nor fill just once, so that a living beast can
        // be expected when the party arrives.
        var pack = Maps.ActorSpawners.OfType<MonsterSpawner>().First(static pack => !pack.WaitsForBuilding && !pack.FillsOnce);
        RunningGame.MoveTo(pack.Object.Position);
        Until(() => pack.ActorList.Exists(static beast => !beast.IsDead()), "a beast is there");
        if (fire != "no fire") GameStateManager.Send(EventMessageKeys.Enter_Camp);
        Until(() => Party.IsCamp == (fire != "no fire"), "the camp stands", 1);
        var prey = pack.ActorList.OfType<UnitActor>().First(static beast => !beast.IsDead());
        (User.Level, User.Exp) = (prey.Level, 0);
        // Read after the player has been given the beast's level and before the kill. Exp was set
        // to 0, so its later value is the gain itself.
        var worth = prey.ExpForKill();
        prey.Fell();
        Assert.Equal((150, UtilDunmere.ToIntRound(worth * (isGood ? promised / 100f : 1))), (promised, User.Exp));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(4)]
    public void The_keyholes_bring_as_much_more_glass_as_the_party_window_says(int favoured)
    {
        StartOutings();
        Heroes.dimensionHeroes.Clear();
        // The value is built before it is stored, so Count runs 0, 1, 2 and so on as the party
        // grows. Unit000002 comes last and keeps the party from being empty when no season hero is
        // taken.
        foreach (var key in Heroes.seasonHero.Take(favoured).Append("Unit000002")) Heroes.dimensionHeroes[key] = new UserHeroData(key, 60, 0, Heroes.dimensionHeroes.Count, false);
        UIStateManager.Send(EventMessageKeys.OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.DIMENSION, UNIT_ATTRIBUTE.NONE));
        Play(1);
        var promised = Promised(UIManager.Instance.PopupCanvas, @"^Season bonus \+(\d+)%$");
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        // With no season hero the label must still be there and say 0, because Promised throws
        // when it finds no match.
        Assert.Equal(favoured > 0, promised > 0);

        User.dLv = 0;
        Wait(OutingExhibits.Enter(FIELD_TYPE.DIMENSION));
        Until(() => IsRunning, "the room is played");
        Stalemate();
        var had = User.GetResource(RESOURCE_TYPE.DIMENSIONAL_STONE);
        for (var i = 0; i < 100; i++) UtilDunmere.GetDropItem(new DropItemData(ItemKeys.DimensionalStone, 1, 20), Party.Object.Position, null, false);
        // ToArray takes a copy, so the loop is not disturbed if collecting a drop changes
        // DropItem.All.
        foreach (var drop in DropItem.All.ToArray()) drop.GetDungeonItem();
        // A hundred drops of 20 make 2000, and one percent of that is 20. A promise of 30 would
        // therefore have to bring 2600.
        Assert.Equal(2000 + (20 * promised), User.GetResource(RESOURCE_TYPE.DIMENSIONAL_STONE) - had);
    }

    [Fact]
    public void A_game_left_open_over_Sundays_midnight_has_the_new_seasons_heroes()
    {
        Start();
        // ToList keeps a copy of the old heroes; without it a list refilled in place would be
        // compared with itself.
        var (season, heroes) = (Season, Heroes.seasonHero.ToList());
        APIManager.ServerClock!.Adjust(APIManager.GetNowUnixTime() + (7 * 86400));
        Until(() => !heroes.SequenceEqual(Heroes.seasonHero), "the season's heroes have changed", 15);
        var chosen = Heroes.seasonHero.ToList();
        // Choosing again for the following season must give the same list in the same order, which
        // shows that the running game chose for that season and that the choice can be repeated.
        Heroes.ChooseSeasonHeroes(season + 1);
        Assert.Equal(Heroes.seasonHero, chosen);
    }

    /// <summary>
    /// Matches from a "&lt;" to the next "&gt;", so "&lt;b&gt;150&lt;/b&gt;%" becomes "150%". The
    /// patterns given to Promised are anchored at both ends and would miss a label with its tags
    /// left in.
    /// </summary>
    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Markup();
}
