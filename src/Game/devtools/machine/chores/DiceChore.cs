/*
 * Fills the empty chairs by invitation, then goes from chair to chair and rolls until its track is
 * full, the tickets run out or the common limit is reached. Milestones are taken at each chair
 * before going back to the overview.
 */
namespace Tovrin;

/// <summary>Table for Four: a neighbour and whoever else will come, and the tickets for the first chair that has something left to win.</summary>
public sealed class DiceChore() : ChanceChore<UITovrinSquadPopupView>(EVENT_TYPE.TovrinSquad)
{
    private const string Neighbour = "Thimble";
    private const int MostRolls = 20;

    protected override async Task Play(UITovrinSquadPopupView view)
    {
        await Until(() => view.isInit, "the table is laid");
        var members = Record.TovrinSquadData!.datas;
        // The number seated is both the next chair's index and the mark that the wait at the end
        // of the round compares with.
        while (members.Count is var seated and < EventTovrinSquadData._maxSquadCount)
        {
            await Press($"Chair{seated}");
            await Await<UIUserInvitePopupView>();
            // The first guest is asked by name, the later ones through Anybody.
            if (seated == 0) Hand.Type(Neighbour);
            await Settle();
            await Press(seated == 0 ? "AskThem" : "Anybody", "OkBtn");
            await Until(() => members.Count > seated && Open<UITovrinSquadPopupView>() is not null, "somebody sits down");
        }
        // Counted across the chairs: 12 rolls at the first leave 8 for the others.
        var rolls = 0;
        foreach (var (chair, track) in view.Object.GetAllBelow<UITovrinSquadAccHandler>().Index())
        {
            await Press(button => button.Name == "Play" && button.Object.GetAbove<UITovrinSquadUser>()?.Object.Find($"Chair{chair}") is not null, "a chair");
            // The last entry of gachaValues is the track's end; a chair that has reached it gets
            // no roll.
            for (; rolls < MostRolls && Held(Logic_TovrinSquad.normalEnterCostItem) > 0 && track.gachaCount < track.gachaValues[^1]; rolls++)
            {
                await Press("Roll");
                await Until(() => !view.IsBusy, "the dice lie still");
            }
            await TakeMilestones();
            await Press("Chairs");
        }
    }
}
