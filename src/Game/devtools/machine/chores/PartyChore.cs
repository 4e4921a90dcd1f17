/*
 * Opens the party popup and presses its automatic choice, whenever its button is in sight and
 * `Eyes.CanBetterParty` holds.
 */
namespace Tovrin;

/// <summary>The strongest walk with him.</summary>
public sealed class PartyChore : Chore
{
    public override bool IsDue => Sees("FOCUS_PARTY") && Eyes.CanBetterParty;

    protected override async Task Do()
    {
        await Press("FOCUS_PARTY");
        await Await<UIBonfirePopupView>();
        await Wait(1);
        await Press("FOCUS_PARTY_AUTO");
        await Wait(1);
    }
}
