/*
 * Plays the dice event through its window: seating partners, rolling for tickets, claiming
 * rewards, and what is kept when a save is refused or the window is closed. Tests that roll begin
 * with Sit, which fixes a roll at 12 points, so scores can be checked as exact numbers. Where only
 * the data matter, ChanceSamples supplies a table with members. A member is either the computer or
 * a person, and a person's score is also read back from the server.
 */
using Tovrin.Protocol;

namespace Tovrin.Tests;

public sealed class DiceTests() : ChanceTest(EVENT_TYPE.TovrinSquad)
{
    private const string Ticket = Logic_TovrinSquad.normalEnterCostItem;

    /// <summary>
    /// Read from the record anew at each use, so it also holds after Restart.
    /// </summary>
    private List<SquadData> Members => Record.TovrinSquadData!.datas;

    [Fact]
    public void The_machine_player_fills_the_table_and_rolls_with_a_neighbour()
    {
        Join((Ticket, 6));
        DoChore<DiceChore>();
        Assert.Equal(["Thimble", "", ""], Members.Select(member => member.userId));
        Assert.Equal(0, Held(Ticket));
        Assert.True(Record.Counter("AccReward_0") > 0);
    }

    [Fact]
    public void A_roll_counts_for_the_computer_at_home_and_for_a_person_at_the_server()
    {
        Sit();
        PressInTurn("Chair0", "Anybody", "OkBtn");
        EndsByClick(() => Members.Count == 1 && Popup<UIUserInvitePopupState>() is null);
        Members[0].myScore = 10;
        Invite("Thimble");
        PressInTurn("Play", "Roll");
        Play(3);
        // 10 + 12 = 22, on the chair and on its track's counter alike.
        Assert.Equal((22, 22), (Members[0].myScore, Record.Counter("GachaCount0")));
        var stored = UserDataManager.ReadOther(UserDataAPIManager.Instance.LastPlayData);
        // The last saved data must hold the spent ticket and the new score together, or a restart
        // could bring back one without the other.
        Assert.Equal((Held(Ticket), 22), (stored.userInventory.GetInventoryItemCount(Ticket), stored.userEvent.eData[Record.eventKey!].TovrinSquadData!.datas[0].myScore));
        Assert.Equal(0, AtServer());

        PressInTurn("Chairs");
        // More than one chair has a button of this name; the last belongs to Thimble, who was
        // invited second.
        Eyes.Buttons.Last(button => button.Name == "Play").Click();
        Play(0.5);
        for (var roll = 0; roll < 2; roll++)
        {
            Hand.Tap(Key.Space).Wait(30).Tap(Key.Space);
            Play(3.5);
        }
        // Two rounds of two taps make two rolls: 2 * 12 = 24.
        Assert.Equal(24, AtServer());

        var tickets = Held(Ticket);
        Refuse();
        PressInTurn("Cup");
        Play(1);
        Assert.Equal((tickets, 24), (Held(Ticket), Members[1].myScore));
        PressBack();
        Assert.Null(Popup<UITovrinSquadPopupState>());
        Refuse(false);
        Open<UITovrinSquadPopupView>();
        PressInTurn("Play");
        Click(Eyes.Named("Cup")!.Object);
        Interrupt();

        int AtServer()
        {
            var read = PartnerService.Read(new SquadTable(Record).Season);
            Wait(read);
            // Single also demands that the invited person alone is known there, and not the
            // computer from the first chair.
            return read.Result!.partners!.Single().myScore;
        }
    }

    [Fact]
    public void A_roll_whose_score_cannot_be_sent_still_shows_on_the_track()
    {
        Sit();
        Invite("Thimble");
        // Without an id there is nobody to send the score to.
        Members[0].userId = "";
        PressInTurn("Play", "Roll");
        Play(1);
        Assert.Equal((12, Members[0].TotalScore), (Members[0].myScore, Record.Counter("GachaCount0")));
    }

    [Fact]
    public void The_next_ticket_has_its_time_as_soon_as_the_first_is_spent()
    {
        Sit();
        var row = Record.eventInfo!;
        UserDataManager.UserInventory.AddInventoryItem(Ticket, 0, row.engMax, null, show: false);
        Play(2);
        Assert.Equal(0, Record.ticketData!.remainTime);
        // Leaves engMax - 1 tickets, the highest count at which the time for the next one runs.
        UserDataManager.UserInventory.UseInventoryItem(Ticket, 0, Held(Ticket) - row.engMax + 1, null);
        Assert.InRange(Record.ticketData.remainTime, row.engLeftTime - 5, row.engLeftTime);
    }

    [Fact]
    public void A_wrong_key_leaves_the_invitation_open_and_an_empty_card_opens_none()
    {
        Sit();
        PressInTurn("Copy", "Invite");
        Assert.Equal(UtilDunmere.Localize("LocalizeSeasonEventToast000013"), Toasts.Last());
        // The first key belongs to nobody, the second is the one that Copy put on the clipboard,
        // and each has its own toast.
        foreach (var (key, toast) in new[] { ("NOBODY", "LocalizeSeasonEventToast000015"), (Hand.Clipboard, "LocalizeSeasonEventToast000014") })
        {
            Invite(key);
            Assert.Equal(UtilDunmere.Localize(toast), Toasts.Last());
            Assert.NotNull(Popup<UIUserInvitePopupState>());
            PressBack();
        }
        Assert.Empty(Members);
    }

    [Fact]
    public void People_are_known_by_their_id_and_the_computer_has_three_grades()
    {
        var table = new SquadTable(Logic_Event.GetEventData(ChanceSamples.Dice(SampleContent.Usual))!);
        var name = Members[0].userName;
        // A known name under a new id makes a second member; the same id under another name then
        // updates that member.
        table.AddPartners(new PartnerEventInfo { partners = [new() { userId = "7", userName = name, partnerScore = 5 }] });
        table.AddPartners(new PartnerEventInfo { partners = [new() { userId = "7", userName = "Other", partnerScore = 9 }] });
        Assert.Equal([(name, 26), ("Other", 9)], Members.Select(member => (member.userName, member.partnerScore)));

        ChanceSamples.Dice(SampleContent.Longest);
        Assert.Equal([0, 1, 2], Members.Select(member => member.AIgrade).Order());
        SetDefine("Define_TOVRINSQUAD_DICE_VALUE", 1);
        SetDefine("Define_TOVRINSQUAD_DICE_WEIGHT", 1);
        Record.DayChange();
        var first = Members.MinBy(member => member.diceTime)!;
        // The array is built before the loop, so diceTime and diceCount keep their values from
        // before CheckAIDice. With a value of 1 per die the gain is the count itself: nothing a
        // second early, all of it on time, and nothing more a second later.
        foreach (var (time, gained) in new[] { (first.diceTime - 1, 0), (first.diceTime, first.diceCount), (first.diceTime + 1, first.diceCount) })
        {
            APIManager.ServerClock!.Adjust(time);
            Record.TovrinSquadData!.CheckAIDice();
            Assert.Equal(26 + gained, first.partnerScore);
        }
    }

    [Fact]
    public void Dice_that_were_due_count_for_whoever_comes_once_a_day()
    {
        ChanceSamples.Dice(SampleContent.Longest);
        SetDefine("Define_TOVRINSQUAD_DICE_VALUE", 1);
        SetDefine("Define_TOVRINSQUAD_DICE_WEIGHT", 1);
        Record.DayChange();
        var (member, score) = (Members[0], Members[0].partnerScore);
        // Read before the next DayChange, which pays the dice that are due and may plan others.
        // The last DayChange, at the same time, must not pay them again.
        var dice = member.diceCount;
        APIManager.ServerClock!.Adjust(member.diceTime);
        Record.DayChange();
        Assert.Equal(score + dice, member.partnerScore);
        Record.DayChange();
        Assert.Equal(score + dice, member.partnerScore);

        Assert.All(Members, static guest => Assert.Equal(guest.AIgrade > 0, TableAccess.RowsOf(TableAccess.GetTablePortraitDictionary()).Any(row => row.category == guest.psIndex && guest.psIndex > 0)));
    }

    [Fact]
    public void The_seventh_claim_turns_the_page_unless_it_is_refused_and_the_last_ends_the_chair()
    {
        var track = Sit().Object.GetBelow<UITovrinSquadAccHandler>()!;
        PressInTurn("Anybody");
        Members[0].myScore = 600;
        PressInTurn("Play", "Roll");
        // A roll at 600 adds nothing, though it is worth 12.
        Assert.Equal(600, Members[0].myScore);
        var cells = track.Object.GetAllBelow<UIInventoryCell>();
        foreach (var cell in cells.Take(6)) Click(cell.Object);
        Refuse();
        Click(cells[6].Object);
        // The refused claim keeps page 0, whose thresholds start at 15; the accepted one opens
        // page 1, which starts at 300.
        Assert.Equal((0, 15), (track.Page, track.gachaValues[0]));
        Refuse(false);
        Click(cells[6].Object);
        Assert.Equal((1, 300), (track.Page, track.gachaValues[0]));
        foreach (var cell in cells.Take(6)) Click(cell.Object);
        PressInTurn("Roll");
        Assert.Equal((true, 600), (track.IsComplete, Members[0].myScore));

        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        Restart();
        Assert.Equal((600, true), (Members[0].myScore, Members[0].isAI));
    }

    [Fact]
    public void The_table_is_cleared_ten_minutes_before_the_end()
    {
        Sit();
        PressInTurn("Clock");
        Assert.Equal(UtilDunmere.Localize("LocalizeSeasonEventUiInfo35"), Toasts.Last());
        // Leaves 599 seconds, just inside the last ten minutes.
        Skip(Record.GetLeftSeasonTime() - 599);
        Play(1.2);
        Assert.Null(Popup<UITovrinSquadPopupState>());
        Assert.Equal(2, Toasts.Count(toast => toast == UtilDunmere.Localize("LocalizeSeasonEventUiInfo35")));
    }

    [Fact]
    public void Only_its_own_end_closes_it() => CheckEnd<UITovrinSquadPopupView>(closesWithOthers: false, Ticket);

    /// <summary>Every roll is 4 times 3.</summary>
    private UITovrinSquadPopupView Sit()
    {
        Join((Ticket, 10));
        SetDefine("Define_TOVRINSQUAD_DICE_VALUE", 4);
        SetDefine("Define_TOVRINSQUAD_DICE_WEIGHT", 3);
        var view = Open<UITovrinSquadPopupView>();
        // The window is open before its table is ready, so the tests wait here before they press
        // anything.
        Until(() => view.isInit, "the table is laid");
        return view;
    }

    private void Invite(string key)
    {
        // Chairs fill from 0 upwards, so the member count is the number of the next free one.
        PressInTurn($"Chair{Members.Count}");
        Hand.Type(key).Tap(Key.Enter);
        PressInTurn("OkBtn");
        Play(0.5);
    }
}
