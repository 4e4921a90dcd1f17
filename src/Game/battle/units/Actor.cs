namespace Tovrin;

/// <summary>
/// Whatever stands on the map and can be hit, targeted or visited: units, trees and stones, buildings. Actors come from a pool,
/// so <see cref="Initialize"/> puts everything back that the last use changed.
/// </summary>
public abstract partial class Actor : Component
{
    /// <summary>Even among hundreds, each has its turn within these seconds.</summary>
    private const double LongestPause = 1;

    protected int _lv;
    protected int _addLv;
    private double _thoughtAt;

    public string Key { get; protected set; } = "";

    /// <summary>Its own level and what was added on top.</summary>
    public int Level => _lv + _addLv;

    /// <summary>Goes up with every life of the pooled object: who aimed at the last one can tell.</summary>
    public int LifeCount { get; private set; }

    public ACTOR_TYPE ActorType { get; protected set; } = ACTOR_TYPE.NONE;

    public TEAM Team { get; set; }

    public ActorBody? Body { get; set; }

    public ActorUI? UI { get; set; }

    public Actor? Target { get; set; }

    public ActorSpawner? Spawner { get; set; }

    /// <summary>The root of its behaviour tree.</summary>
    public Node? BT { get; set; }

    public List<BuffData> BuffDatas { get; } = [];

    protected override void OnCreated()
    {
        Body ??= Object.GetBelow<ActorBody>();
        UI ??= Object.GetBelow<ActorUI>();
    }

    public virtual void Initialize(string key, int level)
    {
        LifeCount++;
        _thoughtAt = Clock.Time;
        Key = key;
        _lv = level;
        _addLv = 0;
        if (Body is not null) Body.Actor = this;
    }

    public Vector2 GetActorPosition() => Object.Position;

    public virtual SceneObject? GetCenter() => Body?.Center;

    public virtual Vector2 GetCenterPosition() => (Body?.Center ?? Body?.Object ?? Object).Position;

    public virtual Vector2 GetCenterForward() => Body?.Forward ?? Vector2.UnitX;

    public virtual Vector2 GetShootPosition() => Body?.Shoot is { } shoot ? shoot.Position : GetCenterPosition();

    public virtual float GetHP() => 0;

    public virtual float GetDmg() => 0;

    public virtual float GetHPRateNonShield() => 0;

    public virtual float GetHPRate() => 0;

    public virtual float GetShieldRate() => 0;

    public virtual bool IsDead() => true;

    public virtual void Buff(UNIT_STAT buffType, float value, float time, TEAM team) { }

    public virtual void DisableEffect() { }

    public virtual void ResetBuff(bool clear, BuffData? buffData) { }

    public virtual void Clear() => UI?.ClearUI();

    public void UpdateLv(int lv) => _lv = lv;

    /// <summary>
    /// Run again and again by whoever keeps it. Buffs run out by the time since the last run, however often that is; after a longer
    /// break, in which the field stood still, they go on from where they were.
    /// </summary>
    public void Think()
    {
        var seconds = Clock.Time - _thoughtAt;
        _thoughtAt = Clock.Time;
        if (seconds > LongestPause) seconds = 0;
        for (var i = BuffDatas.Count - 1; i >= 0; i--)
        {
            if (BuffDatas[i] is not { BuffTime: <= 0 } over) continue;
            BuffDatas.RemoveAt(i);
            ResetBuff(false, over);
        }
        foreach (var buff in BuffDatas) buff.BuffTime -= (float)seconds;
        BeforeDeciding();
        BT?.Run();
    }

    protected virtual void BeforeDeciding() { }
}
