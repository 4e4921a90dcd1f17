/*
 * Runs the cycle of a gatherable thing: Initialize loads its row and stands it up as IDLE, Damage
 * wears its health down, and the last hit moves it to GROW and gives out the goods. SetState ties
 * picture, health and rebirth time to the state. The actor doesn't watch the clock itself; GROW
 * lasts until SetState or Initialize brings back IDLE.
 */
namespace Tovrin;

/// <summary>A tree, a stone or another thing to gather. Heroes hit it like an enemy; felled, it drops its goods and grows again.</summary>
public sealed class ResourceActor : Actor
{
    private TableResourceData _tableData = null!;
    private RESOURCE_STATE _currentState = RESOURCE_STATE.HIT;

    public ResourceData ResourceData;

    /// <summary>When it may stand again, in Unix seconds; 0 while it stands.</summary>
    public long RebirthTime { get; private set; }

    public RESOURCE_STATE GetCurrentState() => _currentState;

    public override float GetHP() => ResourceData.CurrentHP;

    public override bool IsDead() => ResourceData.CurrentHP <= 0 || _currentState == RESOURCE_STATE.GROW;

    public override void Initialize(string key, int level)
    {
        ActorType = ACTOR_TYPE.RESOURCE;
        Team = TEAM.ENEMY;
        base.Initialize(key, level);
        _tableData = TableAccess.GetTableResourceData(key) ?? throw new InvalidDataException($"Table Resource has no row {key}");
        ResourceData = new ResourceData(_tableData);
        // Forced, since an actor that is already IDLE would otherwise return early and keep its
        // former picture.
        SetState(RESOURCE_STATE.IDLE, true);
        Body?.OnRebirth();
    }

    public void SetState(RESOURCE_STATE state, bool force = false)
    {
        if (state == _currentState && !force) return;
        _currentState = state;
        if (state == RESOURCE_STATE.GROW)
        {
            Body?.SetBody(_tableData.destroyImg);
            Body?.OnDead(null);
            // Felled at 1000 with a rebirth time of 60, it may stand again at 1060.
            RebirthTime = APIManager.GetNowUnixTime() + ResourceData.RebirthTime;
        }
        else if (state == RESOURCE_STATE.IDLE)
        {
            Body?.SetBody(_tableData.idleImg);
            RebirthTime = 0;
            ResourceData.CurrentHP = ResourceData.MaxHP;
        }
    }

    public override float Damage(float damage, bool critical, CC_TYPE attribute, bool show, bool trueDamage, bool addDps)
    {
        if (_currentState == RESOURCE_STATE.GROW || LiveField.IsStill) return 0;
        base.Damage(damage, critical, attribute, show, trueDamage, addDps: true);
        // Only the health that was left counts: a hit of 50 on 30 health returns 30 and leaves 0.
        var applied = MathF.Min(ResourceData.CurrentHP, damage);
        ResourceData.CurrentHP -= applied;
        HeroManager.Instance.SpawnGatheringEffect(ResourceData.ResourceType, Object.Position);
        if (ResourceData.CurrentHP > 0) return applied;
        // The state changes before the goods drop, so a later hit is turned away at the top and
        // they are given once per felling.
        SetState(RESOURCE_STATE.GROW);
        Spill.Start(UtilDunmere.CorDropResource(Object.Position, _tableData.resourceType, _tableData.amount, "DROP", false));
        if (MapManager.Instance.CurrentField == FIELD_TYPE.STORY) GameStateManager.Send(EventMessageKeys.STORY_ADD_RESOURCE, _tableData.resourceType, _tableData.amount);
        foreach (var season in UserDataManager.UserEvent.eData.Values) season.OnResourceDropAsset(Object.Position, _tableData.resourceType);
        return applied;
    }
}

public enum RESOURCE_STATE
{
    IDLE,
    /// <summary>
    /// SetState merely stores this one; picture, health and rebirth time stay as they are.
    /// </summary>
    HIT,
    GROW,
}
