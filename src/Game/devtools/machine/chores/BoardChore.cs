namespace Tovrin;

/// <summary>The daily and the weekly board: finished quests, then the chests that their points open.</summary>
public sealed class BoardChore : Chore
{
    public override bool IsDue => SeesDot("Quests");

    public override double Rest => 600;

    public override ChoreOrder Order => ChoreOrder.Claim;

    protected override async Task Do()
    {
        await Press("Quests");
        await Await<UIInstantQuestPopupView>();
        foreach (var board in (string[])["Daily", "Weekly"])
        {
            await Press(board);
            await PressAll("Claim");
            await PressAll(static button => button.Name.StartsWith("Chest", StringComparison.Ordinal) && Eyes.HasDot(button));
        }
    }
}
