/*
 * Plays the pub popup as a player would, with clicks, the back key and passing frames. OpenPub
 * starts the game, fills the purse, lets a test prepare the shop and then opens the popup. From
 * there most tests click a marked button, wait until IsCloseLock is released or a popup appears,
 * and compare the shop, the purse and what is on screen. Server refusals are rehearsed beforehand,
 * and Saves tells which saves were made.
 */
namespace Tovrin.Tests;

public class PubScreenTests : HeroScreenTest
{
    private static UserShop Shop => UserDataManager.UserShop;

    /// <summary>
    /// ResetTime is set to now so that no free change is due on opening. The prepare step runs
    /// after that and before the popup opens, so it can overrule gold and time, as the countdown
    /// test does with ResetTime = 1.
    /// </summary>
    private static UIPubPopupView OpenPub(int gold, Action? prepare = null)
    {
        Start();
        Hold(RESOURCE_TYPE.GOLD, gold);
        Shop.ResetTime = APIManager.GetNowUnixTime();
        prepare?.Invoke();
        return Open<UIPubPopupView>(EventMessageKeys.OpenPubPopup);
    }

    [Fact]
    public void After_the_clock_went_back_the_free_change_is_one_wait_away()
    {
        Start();
        var now = APIManager.GetNowUnixTime();
        Shop.ResetTime = now + (5 * 365 * 86400L);
        // Reading the time is enough to pull it back: with ResetTime five years ahead it must
        // already be now plus one wait.
        var due = PubCounter.FreeResetTime;
        Frame.Run(3);
        // The first pair checks the value read at once, the second that three frames later it has
        // not moved on with the clock.
        Assert.Equal((now + UtilDunmere.DefineInt("Define_PUB_RESET_TIME"), due), (due, PubCounter.FreeResetTime));
    }

    [Theory, InlineData("notify-send", true), InlineData("another", false)]
    public void The_bell_hangs_where_notes_come_which_are_passed_on_word_for_word(string program, bool rings)
    {
        // Other systems have a program of their own.
        if (!OperatingSystem.IsLinux()) return;
        var (folder, path) = (Directory.CreateDirectory(Path.Combine(HomeFolder, "programs")).FullName, Environment.GetEnvironmentVariable("PATH"));
        var file = Path.Combine(folder, program);
        // The script writes its arguments, each followed by a bar, to a side file and then renames
        // it, so the test never reads a half-written .told file.
        File.WriteAllText(file, """
            #!/bin/sh
            printf '%s|' "$@" >"$0.new"
            mv "$0.new" "$0.told"
            """);
        File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        // With only this folder on the PATH, a notify-send installed on the machine cannot be
        // found in place of the script.
        Environment.SetEnvironmentVariable("PATH", folder);
        var notes = new DesktopNotifications();
        // The old PATH must be back before a note is sent, because the script itself needs to find
        // mv.
        Environment.SetEnvironmentVariable("PATH", path);

        var pub = OpenPub(gold: 0, () => (Services.Notifications, Shop.PubCount) = (notes, 1000));
        Assert.Equal(rings, pub.Object.GetAllBelow<Toggle>().Single(static toggle => toggle.Object.Name == "PushToggle").IsActive);
        // Both texts hold quotes, command substitutions and a line break, and the title begins
        // with dashes. They must arrive unchanged, the title after a lone -- so that it is not
        // read as an option.
        notes.Schedule("--빈 \"$(id)\"", "'; `id`\n-Größe", 0, "");
        Frame.Run(1);
        if (!rings) return;
        Assert.True(SpinWait.SpinUntil(() => File.Exists($"{file}.told"), TimeSpan.FromSeconds(20)));
        Assert.Equal("--app-name=Tovrin Wilds|--|--빈 \"$(id)\"|'; `id`\n-Größe|", File.ReadAllText($"{file}.told"));
    }

    [Fact]
    public void APickBringsAStrangerIntoTheParty()
    {
        var pub = OpenPub(gold: 140);
        // Read before the pick, because a pick sets ConfirmIndex to -1.
        var guest = PubCounter.Cards[Shop.ConfirmIndex].Key;

        Click(Marked("FOCUS_PUB_PICK"));
        PressBack();
        Until(() => Popup<UINewHeroPopupState>() is { View.IsCloseLock: false }, "the stranger is introduced");
        PressBack();
        Until(() => !pub.IsCloseLock, "the pub is free again");
        Assert.Contains("40", pub.Object.GetAllBelow<Label>().Where(static label => label.IsActive).Select(static label => label.Text));
        PressBack();
        Until(() => Popup<UIPubSalePopupState>() is { View.IsCloseLock: false }, "the sale can be declined");
        PressBack();

        // The pick cost 100 of the 140 gold, and declining the sale cost nothing more.
        Assert.Equal((40, 1), (User.GetResource(RESOURCE_TYPE.GOLD), Heroes.FindHero(guest)!.Index));
        Assert.NotNull(UnitManager.Instance.FindHero(guest));
        Assert.True(Screen.IsEmptyPopup() && Party.Control && WorldBehind.IsTopBarShown);
    }

    [Fact]
    public void A_click_ends_the_curtain_and_the_light()
    {
        var pub = OpenPub(gold: 900);
        Click(Marked("FOCUS_PUB_RESET"));
        EndsByClick(() => !pub.IsCloseLock);
        Click(Marked("FOCUS_PUB_PICK"));
        // A pick ends either with the introduction of a new hero or with the pub free again, so
        // both count.
        EndsByClick(() => Popup<UINewHeroPopupState>() is not null || !pub.IsCloseLock);
    }

    [Fact]
    public void Each_pick_has_its_tune_until_the_guest_stands_there()
    {
        OpenPub(gold: 900);
        Click(Marked("FOCUS_PUB_PICK"));
        Until(static () => SoundManager.GetBGMName() == "bgm_wheel", "the tune of the pick plays", 3);
        var tune = SoundManager.Instance.Object.GetAllBelow<AudioChannel>().Single(static channel => channel.Clip?.Name == "bgm_wheel");
        Play(1);
        // The volume is noted after a second of play. The loop then keeps the lowest value heard,
        // and the two being equal means the tune did not fade before bgm_pub took over.
        var (volume, softest) = (tune.Volume, tune.Volume);
        while (SoundManager.GetBGMName() == "bgm_wheel")
        {
            softest = MathF.Min(softest, tune.Volume);
            Play(0.1);
        }
        Assert.Equal(("bgm_pub", volume), (SoundManager.GetBGMName(), softest));
    }

    [Fact]
    public void Each_card_that_turns_is_heard_also_when_a_click_hurries_them()
    {
        OpenPub(gold: 900);
        var turned = new List<double>();
        AudioDevice.Heard = sound =>
        {
            if (sound.Clip.Name.StartsWith("card_turn", StringComparison.Ordinal)) turned.Add(Clock.RealTime);
        };
        Click(Marked("FOCUS_PUB_RESET"));
        Play(1);
        // The click falls into the turning of the cards and hurries it.
        Hand.Click(new Vector2(8, 1000));
        Play(2);
        Assert.Equal(PubCounter.Cards.Count, turned.Count);
        // The lower bound rules out cards sounding together, which would give a gap of 0, and the
        // upper one a long pause. Three cards would give two gaps.
        Assert.All(turned.Zip(turned.Skip(1), static (a, b) => b - a), static gap => Assert.InRange(gap, 0.059, 0.2));
    }

    [Fact]
    public void After_a_new_line_up_the_purse_shows_what_is_left()
    {
        var pub = OpenPub(gold: 900);
        Click(Marked("FOCUS_PUB_RESET"));
        // The gold is gone before the show ends, so the lock is awaited too before the labels are
        // read.
        Until(() => User.GetResource(RESOURCE_TYPE.GOLD) < 900 && !pub.IsCloseLock, "new guests have been paid for");
        Assert.Contains($"{User.GetResource(RESOURCE_TYPE.GOLD)}", pub.Object.GetAllBelow<Label>().Where(static label => label.IsActive).Select(static label => label.Text));
    }

    [Fact]
    public void APickIsKeptWhenTheGameEndsInTheMiddleOfTheShow()
    {
        StartInWorld(SkipIntroductions);
        KeepThePeace();
        Hold(RESOURCE_TYPE.GOLD, 150);
        Open<UIPubPopupView>(EventMessageKeys.OpenPubPopup);
        var (guests, card) = (PubCounter.GetLogHeroesStr(), PubCounter.Cards[Shop.ConfirmIndex]);

        Click(Marked("FOCUS_PUB_PICK"));
        // Waits for the save and not for the lock, so the restart falls into the middle of the
        // show.
        Until(() => card.Purchase && !APIManager.Instance.IsAsyncServer(), "the pick is saved");
        Restart();

        Assert.Equal((guests, 1, -1), (PubCounter.GetLogHeroesStr(), PubCounter.Bought, Shop.ConfirmIndex));
        Assert.Equal(card.Count, Heroes.FindHero(card.Key)!.Count);
    }

    [Fact]
    public void WhenOnlyPlainGuestsAreLeftNewOnesComeForFree()
    {
        // ConfirmIndex 0 makes Wick the certain pick. The 100 gold pays for that pick alone, so
        // the change that follows has to be free.
        var pub = OpenPub(gold: 100, () => (Shop.PubHeroDatas, Shop.ConfirmIndex) = ([new(Wick, 5, false, 10), new(Crock, 5, false, 10), new(Parcel, 5, false, 10)], 0));

        Click(Marked("FOCUS_PUB_PICK"));
        Until(() => !pub.IsCloseLock, "the curtain has opened");

        Assert.Equal(["PUB_PURCHASE", "PUB_RESET"], Saves.Where(save => save.StartsWith("PUB", StringComparison.Ordinal)));
        // Bought is 0 again because it counts within the new line-up.
        Assert.Equal((0, 1), (PubCounter.Bought, Shop.PubCount));
    }

    [Theory]
    [InlineData("FOCUS_PUB_PICK", 5000)]
    [InlineData("FOCUS_PUB_RESET", 5000)]
    [InlineData("FOCUS_PUB_PICK", 0)]
    [InlineData("FOCUS_PUB_RESET", 0)]
    public void WhatIsRefusedOrCannotBePaidLeavesThePubOpenToLeave(string button, int gold)
    {
        var pub = OpenPub(gold);
        // Rehearsed only after opening, so the refusal meets the click. With 5000 gold the server
        // says no, with 0 the price cannot be met.
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);

        Click(Marked(button));
        Until(() => !pub.IsCloseLock, "the pub is free again", 10);

        Assert.Equal((gold, 0), (User.GetResource(RESOURCE_TYPE.GOLD), PubCounter.Bought));
    }

    [Fact]
    public void TheLockOfAMultiplierOpensAlsoWhenThePriceIsCountedAnew()
    {
        var pub = OpenPub(gold: 0, () => Shop.PubCount = 99);

        Click(pub.Current.Object.GetBelow<Choice>()!.Object.Children[2]);
        Assert.True(pub.IsCloseLock);
        // The refresh arrives while the choice still holds the lock. It must not leave the popup
        // locked for good.
        UIStateManager.Send(EventMessageKeys.OnRefreshPub);

        Until(() => !pub.IsCloseLock, "the price stands", 1);
        Assert.Equal(3 * UtilDunmere.DefineInt("Define_PUB_COST"), PubCounter.Price);
    }

    [Fact]
    public void TheCountdownTriesAgainAfterARefusal()
    {
        OpenPub(gold: 0, () =>
        {
            // A time this long past makes a change due at once, so opening already sends one save,
            // which is refused.
            Shop.ResetTime = 1;
            UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        });
        Assert.Single(Saves, "PUB_RESET");

        UserDataAPIManager.Instance.Rehearse();

        // ResetTime stays at 1 after the refusal and moves only when a later try succeeds.
        Until(() => Shop.ResetTime > 1, "new guests have come", 10);
    }

    [Fact]
    public void ItOpensWithOnlyTwoHeroesInTheWorld()
    {
        var pub = OpenPub(gold: 100, () =>
        {
            // ToList settles the selection before Alter changes the units it was made from.
            foreach (var unit in HeroRoster.All().Where(unit => unit.Key is not (Wick or Crock)).ToList()) Alter(unit, nameof(unit.worldBit), 0);
            Shop.PubCount = 20;
            // An empty line-up forces a new draw on opening, which can find only two guests
            // instead of three.
            Shop.PubHeroDatas.Clear();
        });

        Assert.Equal([Wick, Crock], pub.Object.GetAllBelow<UIPubCardCell>(alsoInactive: false).Select(card => card.Key).Order());
        Assert.False(pub.IsCloseLock);
    }
}
