/*
 * Plays the crest screens in a running game: engraving, unpicking, refining, rerolling, wearing,
 * tidying up and the wax offer. Start loads a sample, replaces its crests with the requested ones
 * and returns them in key order, so a test can follow each object by index. Tests then set goods
 * with Hold, press named buttons and compare the crest data, the stock and what is on screen.
 * Steps that save wait or play on before the result is read, because the outcome arrives later.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests;

/// <summary>Wearing and engraving crests, by mouse.</summary>
public sealed class CrestTests : GoodsPlayTest
{
    private const string WicksCrest = "Item001992";
    private const string PlainCrest = "Item750200";
    private const int LightsOn = 12;

    /// <summary>
    /// Looks the popup up afresh on each use, so it needs the crest popup to be open, or it throws.
    /// </summary>
    private static UISymbolPartPopupView List => (UISymbolPartPopupView)Popup<UISymbolPartPopupState>()!.View!;

    [Fact]
    public void A_legend_takes_two_engravings_of_other_groups_and_no_wax_for_a_third()
    {
        var crest = Start(WicksCrest)[0];
        Hold(Engraving.Wax, 1000);
        PressInTurn("Equip", "Crest0", "Engrave", "Confirm");
        // The first engraving costs 100 wax and the second 300, so 1000 falls to 900 and then to
        // 600.
        Assert.Equal(900, Held(Engraving.Wax));
        PressInTurn("Engrave", "Confirm");
        Until(() => !List.IsCloseLock, "it is saved");
        // The Engrave button is gone by now, so the handler is called directly. It must open no
        // question, take no wax and add no third save.
        List.OnClick_DefaultOption();

        Assert.IsType<UISymbolPartPopupState>(Eyes.Popup);
        Assert.Null(Eyes.Named("Engrave"));
        Assert.Equal((600, 2), (Held(Engraving.Wax), Saves.Count(static trigger => trigger == "SYMBOL_ENGRAVE")));
        // The tens of an option's level name its group, so levels 21 and 24 would share group 2.
        // Two engravings plus the built-in option must give three different groups.
        Assert.Equal(3, TableAccess.GetUpgradeStats(crest.MainOptions).Append(crest.TableEquipData.MaintOptionData!).DistinctBy(static option => option.level / 10).Count());
    }

    [Fact]
    public void Each_crest_and_each_sign_of_Full_House_says_which_skill_it_helps()
    {
        const int Crests = 199, Signs = 213;
        Start();
        foreach (var crest in TableAccess.RowsOf(TableAccess.GetTableItemDictionary()).Where(static item => item.category == Crests)) AssertExplained<UIInventoryInfoPopover>(crest);
        foreach (var sign in TableAccess.RowsOf(TableAccess.GetTableUpgradeStatDictionary()).Where(static row => row.category == Signs)) AssertExplained<UISkillUpgradeInfoPopover>(sign);

        // Opens the popover for the row and reads all its labels. An empty text, an empty pair of
        // brackets or a "Not Find" means that a name or value could not be filled in.
        static void AssertExplained<TPopover>(ITableData row) where TPopover : UIBasePopover =>
            Assert.DoesNotContain(PopoverManager.Instance.OpenPopover<TPopover>(row).Object.GetAllBelow<Label>(), static label => label.Text is "" || label.Text.Contains("[]") || label.Text.Contains("Not Find"));
    }

    [Fact]
    public void An_engraving_is_unpicked_only_when_the_server_agrees()
    {
        var crest = Start(WicksCrest)[0];
        string[] engraved = [crest.AddRandomMainOption(0)!.Key, crest.AddRandomMainOption(1)!.Key];
        Hold(Engraving.Unpicker, 1);
        // With saves refused, both engravings and the unpicker must still be there. The back key
        // and the screen must also be released, or the player would be stuck after a failed save.
        RefuseSaves(true);
        PressInTurn("Equip", "Crest0", "Unpick0", "Confirm");
        Play(1);
        Assert.Equal(engraved, crest.MainOptions);
        Assert.Equal((1, false, false), (Held(Engraving.Unpicker), UIStateManager.Instance.BackKeyIgnore, UIManager.Instance.IsBlocked));

        RefuseSaves(false);
        PressInTurn("Unpick0", "Confirm");
        // The popups are closed straight after confirming, so the unpicking has to finish without
        // its own screen. The first engraving goes and the second one moves up to its place.
        UIStateManager.Send(RemoveAllPopup);
        Play(1);
        Assert.Equal([engraved[1]], crest.MainOptions);
        Assert.Equal((0, false, false), (Held(Engraving.Unpicker), UIStateManager.Instance.BackKeyIgnore, UIManager.Instance.IsBlocked));
    }

    [Fact]
    public void A_crest_counts_in_its_preset_from_the_level_of_its_slot()
    {
        var crest = Start(WicksCrest)[0];
        // Slot Crest1 opens at level 34, so at 33 pressing the cover must not bring it up.
        User.Level = 33;
        PressInTurn("Equip", "CrestCover");
        Assert.Null(Eyes.Named("Crest1"));
        PressBack();

        User.Level = 34;
        PressInTurn("Equip", "Crest1", "Wear");
        // Index stores the slot plus one for preset 0, so wearing the crest in slot 1 gives 2.
        Assert.Equal((2, 0.2f, true), (crest.Index, Factor(), Glows()));
        Hold("Item004011", 3);
        PressInTurn("Crest1", "Refine");
        Assert.Equal(0.21f, Factor(), 0.0001f);
        PressBack();
        PressInTurn("Preset1");
        // Preset 1 has no crest, so both the skill bonus and the glow must disappear with the
        // switch.
        Assert.Equal((0, false), (Factor(), Glows()));

        static float Factor() => UserDataManager.UserHero.GetSkillPassiveData(LightsOn, SKILL_STAT.DAMAGE).multiValue;
        static bool Glows() => HeroRoster.ActorOf(Wick)!.Object.GetAllBelow<SpecialItemEffectActor>(alsoInactive: false).Count > 0;
    }

    [Fact]
    public void The_list_shows_worn_then_new_then_engraved_and_tidying_spares_what_matters()
    {
        var crests = Start(PlainCrest, WicksCrest, WicksCrest, WicksCrest, PlainCrest, PlainCrest);
        Bag.EquipSpecialItem(crests[0], 0, FIELD_TYPE.MAIN);
        (crests[1].IsHide, crests[3].aLevel, crests[4].IsLock) = (true, 5, true);
        crests[2].AddRandomMainOption(0);
        Hold(Engraving.Wax, 0);
        PressInTurn("Equip", "Crest0");
        // The expected order is worn (0), new (1), engraved (2), refined (3). Only the first four
        // cells are compared.
        Assert.Equal(crests.Take(4), List.Cells.Take(4).Select(static cell => cell.EquipmentItemData));

        // A wrapped one is refused before the worn one comes off.
        List.UpdateCurrentEquipItemData(List.Cells[1]);
        List.OnClickMount();
        Assert.True(crests[0].IsEquip(FIELD_TYPE.MAIN));

        PressInTurn("TidyUp", "OkBtn");
        // Crest 5 is the one piece that is neither worn, wrapped, engraved, refined nor locked, so
        // it alone is taken apart and yields the 30 wax.
        Assert.Equal(crests.Take(5), GearChoice.OfCategory((int)EQUIP_TYPE.LEGEND_CHARM));
        Assert.Equal(30, Held(Engraving.Wax));
    }

    [Fact]
    public void The_last_crest_stays_and_a_plain_one_is_neither_refined_nor_engraved()
    {
        var crest = Start(PlainCrest)[0];
        Hold(Engraving.Wax, 1000);
        PressInTurn("Equip", "Crest0", "Dismantle");
        // The handlers are called directly, so the refusal has to come from them and not from a
        // missing button. Dismantling is refused as well, because this is the only crest owned.
        List.OnClickUpgrade();
        List.OnClick_DefaultOption();
        Assert.IsType<UISymbolPartPopupState>(Eyes.Popup);
        Assert.Equal((true, 0), (Bag.HasEquipItemData(crest), crest.aLevel));
    }

    [Fact]
    public void Wax_is_offered_once_to_whoever_turns_away_without_enough()
    {
        Start(WicksCrest);
        // The first engraving costs 100, so whoever cancels with exactly 100 could have paid and
        // gets no offer. With 99 the offer opens.
        Hold(Engraving.Wax, 100);
        PressInTurn("Equip", "Crest0", "Engrave", "Cancel");
        Assert.Null(WaxOffer.Current);

        Hold(Engraving.Wax, 99);
        PressInTurn("Engrave", "Cancel");
        Assert.True(OpenPopups.Any(OpenPackagePopup));
        PressBack();
        // A second cancel returns to the crest popup without opening the offer again, but its
        // button stays there until the time runs out.
        PressInTurn("Engrave", "Cancel");
        Assert.IsType<UISymbolPartPopupState>(Eyes.Popup);
        Assert.NotNull(Eyes.Named("WaxOffer"));

        // Moves the end of the offer one second into the past. The screen then needs a little over
        // a second of play to notice and drop the button.
        WaxOffer.Current!.Time = APIManager.GetNowUnixTime() - 1;
        Play(1.1);
        Assert.Null(Eyes.Named("WaxOffer"));
    }

    [Fact]
    public void Wax_bought_over_the_question_counts_there_and_in_the_prices_behind_it()
    {
        Start(WicksCrest);
        Hold(Engraving.Wax, 99);
        PressInTurn("Equip", "Crest0", "Engrave");
        Assert.Equal(1, Lacking());
        // Adds the one missing wax while the question is open. The question has to recolour its
        // own price, and the list behind it must do the same before it is seen again.
        Bag.AddInventoryItem(Engraving.Wax, 0, 1, null, show: false);
        Assert.Equal(0, Lacking());
        Assert.Equal(["100/100"], Texts().Select(static text => text.Text).Where(static text => text.EndsWith("/100", StringComparison.Ordinal)));
        PressInTurn("Cancel");
        Assert.DoesNotContain(List.Object.GetAllBelow<UIResourcePart>(alsoInactive: false).SelectMany(static part => part.Object.GetAllBelow<Label>()), static price => price.Color == ColorSet.Lacking && price.Text == "100");

        static List<Label> Texts() => Popup<UIEngraveOkCancelState>()!.View!.Object.GetAllBelow<Label>(alsoInactive: false);
        static int Lacking() => Texts().Count(static text => text.Color == ColorSet.Lacking);
    }

    [Fact]
    public void The_machine_player_pins_on_the_best_two_and_engraves()
    {
        var crests = Start(PlainCrest, WicksCrest, WicksCrest);
        // The better crest is still wrapped, so the chore has to unwrap it before it can be worn.
        crests[1].IsHide = true;
        Hold(Engraving.Wax, 150);
        DoChore<CrestChore>();
        Assert.Equal([false, true, true], crests.Select(static crest => crest.IsEquip(FIELD_TYPE.MAIN)));
        // One first engraving costs 100 of the 150. The 50 left pay for no other.
        Assert.Equal(50, Held(Engraving.Wax));
    }

    [Fact]
    public void A_second_opinion_takes_the_crests_ticket_and_the_next_crest_opens_on_its_details()
    {
        Start(WicksCrest, PlainCrest);
        User.Level = 50;
        Hold("Item009109", 2);
        PressInTurn("Equip", "Crest0", "RerollTab");
        Click(List.Object.GetAllBelow<UIEquipOptionCell>(alsoInactive: false)[0].Object);
        PressInTurn("Confirm");
        // The popup holds its close lock while the new option is being saved, so the ticket and
        // the save are checked after the lock is released.
        Until(() => !List.IsCloseLock, "it is saved");
        Assert.Equal((1, true), (Held("Item009109"), Saves.Contains("RESET_OPTION")));
        Assert.Null(Eyes.Named("Wear"));

        // Choosing another crest must leave the reroll page, which shows no Wear button, and
        // return to the details.
        Click(List.Cells[1].Object);
        Assert.NotNull(Eyes.Named("Wear"));
    }

    /// <summary>
    /// The crests are added after the sample has started. Repeated keys give separate objects, so
    /// tests can tell equal crests apart. Level 34 is just enough to open slot Crest1.
    /// </summary>
    private static List<EquipmentItemData> Start(params string[] keys)
    {
        StartSample(static () =>
        {
            BagSamples.Load(SampleContent.Usual);
            User.Level = 34;
            Bag.EquipmentItemDatas.RemoveAll(static piece => piece.IsCrest());
        });
        List<EquipmentItemData> crests = [.. keys.Select(static key => new EquipmentItemData(key).Init())];
        crests.ForEach(Bag.AddGear);
        return crests;
    }
}
