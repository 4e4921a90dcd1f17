/*
 * Opens the equipment page and lets Dress do the rest, when CanDressBetter finds something to
 * change.
 */
namespace Tovrin;

/// <summary>The gear that he wears upstairs.</summary>
public sealed class GearChore() : DressingChore(FIELD_TYPE.WORLD)
{
    public override bool IsDue => SeesCoatStand && CanDressBetter;

    public override double Rest => 600;

    protected override async Task Do()
    {
        await Press("Equip");
        await Dress();
    }
}
