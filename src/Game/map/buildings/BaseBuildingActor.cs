namespace Tovrin;

/// <summary>A construction site: what it will become, and what is still to be paid.</summary>
public partial class BaseBuildingActor : BuildingActor
{
    /// <summary>The building before it stands, so it may be shown as open.</summary>
    public bool baseActive { get; set; }
}
