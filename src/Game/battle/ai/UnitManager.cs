namespace Tovrin;

/// <summary>All heroes that stand on the field.</summary>
public partial class UnitManager : MonoSingletonDontDestory<UnitManager>
{
    /// <summary>Seconds between two runs of a hero's behaviour tree.</summary>
    public const float MY_BT_TIME = 0.07f;

    /// <summary>The same for a monster.</summary>
    public const float BT_TIME = 0.1f;

    public List<UnitActor> HeroUnits { get; } = [];
}
