namespace Tovrin;

/// <summary>Leads the party over the field: its object stands where the heroes belong.</summary>
public partial class HeroManager : MonoSingletonDontDestory<HeroManager>
{
    private readonly List<UnitActor> _dead = [];
    private bool _control;
    private long _talkTime;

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

    /// <summary>The party rests in the field.</summary>
    public bool IsCamp { get; set; }

    public bool StayedTown { get; set; }

    /// <summary>Casts the skills that belong to nobody in particular.</summary>
    public UnitActor? GlobalUnit { get; set; }

    /// <summary>The stick is held, or the party is on its way to a building or to a quest.</summary>
    public bool IsSteered { get; set; }

    public Vector2 GroupPoint => Object.Position;

    protected override void OnStep()
    {
        if (MapManager.IsValid() && !MapManager.Instance.Loading) MapManager.Instance.SetCurrentMapActive(Object.Position);
    }

    public int GetHeroCount() => HeroUnits.Count;

    public void AddHero(UnitActor hero)
    {
        if (!HeroUnits.Contains(hero)) HeroUnits.Add(hero);
        UnitManager.Instance.UpdateReturnDist();
        UIStateManager.Send("Update_Hero_Slot");
    }

    public void RemoveHero(UnitActor hero)
    {
        if (!HeroUnits.Remove(hero)) return;
        UnitManager.Instance.UpdateReturnDist();
        UIStateManager.Send("Update_Hero_Slot");
    }

    public void ClearParty()
    {
        _dead.Clear();
        HeroUnits.Clear();
    }

    public void AddDeadHero(UnitActor hero) => _dead.Add(hero);

    public void RemoveDeadHero(UnitActor hero) => _dead.Remove(hero);

    public int DeadHeroesCount() => _dead.Count;

    /// <summary>Takes the one who fell last.</summary>
    public UnitActor? GetDeadHero()
    {
        if (_dead.Count == 0) return null;
        var hero = _dead[^1];
        _dead.RemoveAt(_dead.Count - 1);
        return hero;
    }

    public Vector2 GetHeroCenterPos() => HeroUnits.Count == 0 ? Object.Position : HeroUnits.Aggregate(Vector2.Zero, (sum, hero) => sum + hero.Object.Position) / HeroUnits.Count;

    /// <summary>Whom the others fight, if the hero can get there without leaving the party.</summary>
    public Actor? GetNearTarget(UnitActor unit) => HeroUnits
        .Select(hero => hero.Target).OfType<UnitActor>().Where(target => target.Exists() && !target.IsDead() && CheckTargetDist(unit, target))
        .MinBy(target => Vector2.DistanceSquared(target.Object.Position, unit.Object.Position));

    /// <summary>Nobody is led away from the party by his target.</summary>
    public bool CheckTargetDist(UnitActor unit, Actor target)
    {
        var reach = unit.GetRoamDist() + (unit.CurrentSkill?.GetSkillDist() ?? 0);
        return Vector2.DistanceSquared(Object.Position, target.Object.Position) <= reach * reach;
    }

    public bool IsTalkTime() => APIManager.GetNowUnixTime() - _talkTime > UnitManager.Instance.TALK_WAIT;

    public void FlagEffect(Vector2 pos, float size) { }

    public void SpawnGatheringEffect(RESOURCE_TYPE type, Vector2 position) { }
}
