namespace Tovrin;

/// <summary>He starts each stage of the race when it is offered, or by its button. The quests do the rest.</summary>
public sealed class RaceChore : Chore
{
    public override bool IsDue => Sees("Race") && Logic_LTVRace.rData?.IsMatched() == false;

    public override double Rest => 60;

    public override ChoreOrder Order => ChoreOrder.Collect;

    protected override async Task Do()
    {
        // The popup may come by itself first, at any moment.
        if (!Sees("StartRace")) await TryPress("Race", 2);
        await TryPress("StartRace", 3);
        await Until(static () => Logic_LTVRace.rData?.IsMatched() == true, "the race has started");
    }

    protected internal override Task? Answer(BaseUISubState popup) => popup is UIRaceEventPopupState && Sees("StartRace") ? TryPress("StartRace", 0) : null;
}
