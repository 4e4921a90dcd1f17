namespace Tovrin;

/// <summary>Goes with the party, wherever the camera looks, and counts the beasts around it. Only raised ground hides one. While there are any, no building is entered.</summary>
public sealed class MonsterCheckActor : Component, ITouchListener
{
    private const float Radius = 3.5f;

    private readonly List<Collider> _monsters = [];

    /// <summary>Told the new count.</summary>
    public Action<int>? onChanged { get; set; }

    protected override void OnCreated()
    {
        if (Get<Collider>() is null) Object.Add<CircleCollider>().Radius = Radius;
        Get<Collider>()!.Watches = PhysicsLayer.Mask("MoveMonster");
    }

    public bool IsEmptyMonster() => MapManager.Instance.IsDungeon || _monsters.Count == 0;

    public void OnDeadMonster(Collider? collider)
    {
        if (collider is not null && _monsters.Remove(collider)) onChanged?.Invoke(_monsters.Count);
    }

    protected override void OnLateStep()
    {
        if (HeroManager.IsValid()) Object.Position = HeroManager.Instance.GetHeroCenterPos();
    }

    public void OnTouchEntered(Collider own, Collider other)
    {
        var here = Object.Position;
        if (other.Get<UnitActor>()?.IsDead() != false || !UtilDunmere.IsSeen(here, other.Object.Position)) return;
        _monsters.Add(other);
        onChanged?.Invoke(_monsters.Count);
    }

    public void OnTouchLeft(Collider own, Collider other) => OnDeadMonster(other);
}
