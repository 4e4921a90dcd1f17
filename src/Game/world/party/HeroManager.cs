namespace Tovrin;

/// <summary>Leads the party over the field.</summary>
public partial class HeroManager : MonoSingletonDontDestory<HeroManager>
{
    private bool _control;

    /// <summary>Whether the player steers. Taking it away stops every hero first.</summary>
    public bool Control
    {
        get => _control;
        set
        {
            if (_control && !value)
                foreach (var hero in HeroUnits) hero.Body?.Move(Vector2.Zero, false);
            _control = value;
        }
    }

    /// <summary>The living heroes who walk together.</summary>
    public List<UnitActor> HeroUnits { get; } = [];

    public void SpawnGatheringEffect(RESOURCE_TYPE type, Vector2 position) { }
}
