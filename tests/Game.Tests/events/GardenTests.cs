namespace Tovrin.Tests;

public class GardenTests : EventTest
{
    [Fact]
    public void The_garden_has_a_level_a_training_and_drops_of_its_own()
    {
        var record = StartIn(EventSamples.IsGarden);
        var (own, world) = ((User.Level, User.Exp, User.TrainingLevel, User.CurrentWorld), record.worldData!);
        DoChore<GardenChore>();

        TestContext.Current.TestOutputHelper?.WriteLine($"level {world.Lv}, training {world.TrainingLevel}, favours {record.assetData!.limitCount}, {Clock.RealTime:0} s");
        Assert.True(world is { Lv: > 0, TrainingLevel: > 0 } && record.shopData.buyRewardCount.Count > 0);
        Assert.Equal(own, (User.Level, User.Exp, User.TrainingLevel, User.CurrentWorld));
    }

    [Fact]
    public void A_restart_in_the_garden_leads_to_the_first_world_and_keeps_the_garden_level()
    {
        Time.Skip(TimeSpan.FromDays(13));
        StartInWorld();
        var record = EventSamples.Join(EventSamples.IsGarden);
        Calm();
        Open(record);
        PressInTurn("Enter");
        Until(static () => User.CurrentWorld == 800 && MachinePlayer.IsFree, "the party is in the garden");
        record.worldData!.Lv = 4;
        Restart();
        Assert.Equal((1, 4), (User.CurrentWorld, Events.FindWorld(800)!.Lv));
    }

    [Fact]
    public void Only_its_own_currency_falls_there_and_its_end_sends_the_party_home()
    {
        var record = StartIn(EventSamples.IsGarden);
        var home = User.CurrentWorld;
        (bool, bool) Falls() => (AssetEventData.Dropable(DROPTARGET_TYPE.ALL, record.eventKey), AssetEventData.Dropable(DROPTARGET_TYPE.EVENT, record.eventKey));
        Assert.Equal((true, false), Falls());
        Open(record);
        PressInTurn("Enter");
        Play(8);
        Assert.Equal((800, (false, true)), (User.CurrentWorld, Falls()));

        Now = record.eventInfo!.EndTime;
        Until(() => User.CurrentWorld == home && LiveField.Party?.Control == true, "the party is home");
    }
}
