namespace Tovrin;

/// <summary>A camp: the party rests at its fire.</summary>
public partial class BonfireActor : BuildingActor
{
    public virtual void ActiveBonfire() => Activate = true;

    public virtual void InactiveBonfire() => Activate = false;
}
