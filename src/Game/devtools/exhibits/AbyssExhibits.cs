/*
 * Brings the running game to moments of the abyss mode so that they can be pictured. The helpers
 * build on one another: Load fills the user data, LoadBelow adds the buildings and the world,
 * Arrive starts the game with that, Fight enters a stage, and Finish ends one as won or lost. The
 * exhibits pick a stage, a window or an outcome and wait until it can be seen. Ranking stands
 * apart: it makes up a ranking view from fixed names and needs no running game.
 */
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The Underfloor, played by the sample party.</summary>
internal static class AbyssExhibits
{
    /// <summary>A player who is in the open season: new to it, some way down the Hall, or deep in the Larder's corrosion.</summary>
    /// <returns>The key of his theme.</returns>
    internal static string Load(SampleContent content)
    {
        // Goes first, as the lines below change user data that has to be loaded already.
        ModeExhibits.Load();
        var (abyss, user) = (UserDataManager.UserAbyss, UserDataManager.User);
        abyss.abyssSchedule.OnRefresh();
        SampleGame.Raise(UtilDunmere.DefineInt("Define_ABYSS_OPEN_LEVEL"));
        // The player stands at the quest that follows the one named in the table, so that one lies
        // behind him.
        UserDataManager.UserQuest.CurrentQuest = new QuestData { key = TableAccess.GetTableQuestData(UtilDunmere.DefineText("Define_ABYSS_OPEN_LEVEL"))!.nextKey };
        APIManager.Instance.Nickname = "Latecomer";
        PlayerPrefsManager.AbyssInfo = content != SampleContent.Empty;
        // A newcomer gets no progress, buffs or goods, only the first theme's key.
        if (content == SampleContent.Empty) return "AbyssDungeon000";
        var (theme, tab) = content == SampleContent.Longest ? (1, ABYSS_TYPE.Corrosion) : (0, ABYSS_TYPE.Pollution);
        // With Usual, theme 1 gets level 3 here and theme 0 gets level 11 below. With Longest,
        // theme 1 gets the highest number in Pollution here and 11 in Corrosion below, so the two
        // calls don't overwrite each other.
        abyss.SetAbyssProgressLevel(1, ABYSS_TYPE.Pollution, content == SampleContent.Longest ? int.MaxValue : 3);
        abyss.IsFirstDungeonClear(ABYSS_TYPE.Pollution, 1);
        abyss.SetAbyssCategory(theme);
        abyss.SetAbyssProgressLevel(theme, tab, 11);
        abyss.SetAbyssDungeonStack(theme, tab, content == SampleContent.Longest ? 20 : 9);
        foreach (var buff in (string[])["UpgradeStat740200", "UpgradeStat740214", "UpgradeStat740202"]) abyss.AddAbyssDungeonBuff(theme, tab, buff, 2);
        foreach (var good in ItemKeys.AbyssSeasonGoods) UserDataManager.UserInventory.Stack(good, 0, 85);
        (abyss.passData.wExp, abyss.pubData.count, abyss.pubData.userSelectReward, user.GetResourceData(RESOURCE_TYPE.ABYSS_GACHA).value) = (240, 28, "Unit000580", 6);
        abyss.pubData.ReceiveReward(Logic_PubAbyss.GetAccRewardItemList()[0].Key);
        // The theme is 0 or 1 here, which gives AbyssDungeon000 or AbyssDungeon001.
        return $"AbyssDungeon00{theme}";
    }

    internal static RankingWorldView Ranking(SampleContent content)
    {
        string[] names = ["Thimble", "Second Helping", "Mrs. Oddsock", "Latecomer", "Teaspoon", "Doorstep Dan", "Marble Arch", "Lint Roller"];
        // Ranks run from 1 to 8 while scores fall by 4 from 61 to 33, so the list is already in
        // order.
        RankingEntryDeck[] entries = content == SampleContent.Empty ? [] : [.. names.Select(static (name, i) => new RankingEntryDeck
        {
            Rank = i + 1,
            Score = 61 - (i * 4),
            InfoJson = Wire.Write(new RankingWorldScoreInfo { UserName = name, Hero = i + 1, Deck = [1, 2, 3, 4] }),
        })];
        // Index 3 is Latecomer, the nickname that Load gives the player: rank 4 with 61 - 12 = 49
        // points. With no entries the player's rank is null.
        return new RankingWorldView { Entries = [.. entries], PlayerRank = entries.ElementAtOrDefault(3), RankScores = content == SampleContent.Longest ? new() { ["101"] = 12 } : [] };
    }

    [Exhibit]
    private static Task UnderfloorLanding() => Arrive();

    [Exhibit]
    private static async Task UnderfloorCoatStand()
    {
        await Arrive();
        UIStateManager.Send(EventMessageKeys.OpenEquipmentPopup, UIEquipmentPopupParam.Create(FIELD_TYPE.ABYSS));
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task UnderfloorPub()
    {
        await Arrive();
        UIStateManager.Send(EventMessageKeys.OpenPubPopup, UIPubPopupParam.Create(PubState.ABYSS, "BUILDING"));
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task UnderfloorTrack()
    {
        // The track is part of the pub's window, so that window has to be open before its handler
        // can be found.
        await UnderfloorPub();
        UIManager.Instance.PopupCanvas.GetBelow<UIAbyssAccHandler>()!.OnActiveHolder();
    }

    /// <summary>
    /// The digits complete the key of the table row, here AbyssDungeonInfo000; the number is the
    /// seconds of fighting before the picture.
    /// </summary>
    [Exhibit]
    private static Task UnderfloorHall() => Fight("000", 4);

    [Exhibit]
    private static Task UnderfloorLarder() => Fight("108", 7);

    [Exhibit]
    private static Task UnderfloorSewingRoom() => Fight("201", 3);

    [Exhibit]
    private static Task UnderfloorWindow() => Fight("309", 7);

    [Exhibit]
    private static Task UnderfloorKitchen() => Fight("402", 3);

    [Exhibit]
    private static Task UnderfloorWon() => Finish(true);

    [Exhibit]
    private static Task UnderfloorLost() => Finish(false);

    /// <summary>He has taken the way down, and his town has built what stands there too.</summary>
    internal static void LoadBelow(SampleContent content)
    {
        // Load has to come before the buildings and the world, which are added to the user data it
        // prepares.
        Load(content);
        foreach (var building in (string[])[BuildingKeys.Pub, BuildingKeys.CoatStand, "WorldBuilding001000"]) UserDataManager.UserBuilding.AddBuilding(building, 0);
        (UserDataManager.User.CurrentWorld, UserDataManager.UserAbyss.AbsPlayCount) = (Logic_Abyss.World, 1);
    }

    private static async Task Arrive()
    {
        await RunningGame.Start(static () => LoadBelow(SampleContent.Usual));
        // Windows that open by themselves after the start get time to appear, so that the next
        // line closes them too.
        await Delay.Seconds(6);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
    }

    private static async Task Fight(string stage, float seconds)
    {
        await Arrive();
        var row = TableAccess.GetTableAbyssDungeonInfoData("AbyssDungeonInfo" + stage)!;
        // The theme comes from the stage's own row, so a stage can be entered whichever theme Load
        // has set.
        await Logic_Abyss.EnterAbyssDungeon(row.dungeonCategory, ABYSS_TYPE.Pollution, row, true);
        await Delay.Until(static () => DungeonManager.Instance.isCompleteLoading);
        // Keeps the party standing for however long the exhibit fights on.
        UserDataManager.UserHero.InstantInVincibilityOn();
        await Delay.Seconds(seconds);
    }

    private static async Task Finish(bool isWon)
    {
        await Fight("000", 1);
        // The party is invincible since Fight, so a defeat can't be waited for and is sent as a
        // message instead.
        if (isWon) ModeExhibits.BeatAll();
        else GameStateManager.Send(EventMessageKeys.END_DUNGEON, false, ParameterValue.LOSE);
        // The result window opens some time after the end of the dungeon; the pause after it lets
        // it be drawn in full.
        await Delay.Until(static () => OpenPopups.Any(EventMessageKeys.OpenAbyssResultPopup));
        await Delay.Seconds(1.5);
    }
}
