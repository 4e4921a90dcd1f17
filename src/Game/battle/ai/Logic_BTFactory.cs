/*
 * Chooses, builds and recycles the behaviour trees of units. GetBT takes a waiting tree of the
 * unit's type or has CreateBT build one, then binds it to its owner; EnqueueBT unbinds it and puts
 * it back under the type stored in its root. The small methods below each build one branch, a
 * condition followed by what to do when it holds.
 */
namespace Tovrin;

public enum BT_TYPE
{
    PLAYER,
    ENEMY,
    GOLD_GOBLIN,
    PERVIEW_MONSTER,
}

/// <summary>Builds behaviour trees, and keeps those that nobody uses. In a tree the first behaviour that applies wins, run by run.</summary>
public static class Logic_BTFactory
{
    private static readonly Held<Dictionary<BT_TYPE, Queue<Node>>> btPool = new(() => []);

    /// <summary>
    /// The order matters: a hero counts as PLAYER whatever his key, and the two keys win over the
    /// preview team.
    /// </summary>
    public static BT_TYPE GetBtType(UnitActor actor) =>
        actor.Team == TEAM.PLAYER ? BT_TYPE.PLAYER
        : actor.Key.Contains("Unit000232", StringComparison.Ordinal) || actor.Key.Contains("Unit000518", StringComparison.Ordinal) ? BT_TYPE.GOLD_GOBLIN
        : actor.Team == TEAM.PREVIEW_MONSTER ? BT_TYPE.PERVIEW_MONSTER
        : BT_TYPE.ENEMY;

    public static Node GetBT(UnitActor owner)
    {
        var type = GetBtType(owner);
        var tree = btPool.Value.TryGetValue(type, out var waiting) && waiting.TryDequeue(out var old) ? old : CreateBT(type);
        tree.SetUnitActor(owner);
        return tree;
    }

    /// <summary>
    /// Takes the root of a tree from GetBT, as the cast needs a Selector. Once unbound, its Run
    /// returns true without asking its children.
    /// </summary>
    public static void EnqueueBT(Node bt)
    {
        bt.SetUnitActor(null);
        var type = ((Selector)bt).type;
        if (!btPool.Value.TryGetValue(type, out var waiting)) btPool.Value[type] = waiting = new Queue<Node>();
        waiting.Enqueue(bt);
    }

    /// <summary>
    /// The order of the branches is their rank: a hero fights before he gathers, and a dead unit
    /// gets no further than Dead.
    /// </summary>
    private static Selector CreateBT(BT_TYPE type) => type switch
    {
        BT_TYPE.PLAYER => new Selector(Dead(), Town(), JoystickMove(), HeroBaseMove(), Battle(), Gathering(), CenterMove(), new IdleAction()) { type = type },
        BT_TYPE.GOLD_GOBLIN => new Selector(Dead(), BaseMove(), RunBattle()) { type = type },
        BT_TYPE.PERVIEW_MONSTER => new Selector(Town(), BaseMove(), JoystickMove(), CenterMove(), new IdleAction()) { type = type },
        _ => new Selector(Dead(), BaseMove(), Battle(), new IdleAction()) { type = type },
    };

    private static AllOf Dead() => new(new CheckDeadCondition(), new StopAction());

    private static AllOf Town() => new(new CheckTown(), new TownAction());

    private static AllOf JoystickMove() => new(new CheckMoveJoystick(), new MoveCenterAction(true));

    private static AllOf HeroBaseMove() => new(new CheckMapDistance(), new MoveBasePositionAction());

    /// <summary>
    /// IdleAction does the way home here: it drops target and skill, waits, then walks to the base
    /// position.
    /// </summary>
    private static AllOf BaseMove() => new(new CheckTargetDistance(), new IdleAction());

    private static AllOf Battle() =>
        new(new FindEnemyCondition(), new Selector(new AllOf(new CheckRangeCondition(true), new AttackAction()), new MoveTargetAction()));

    /// <summary>
    /// False asks for touching distance instead of the skill's reach; until then the unit walks to
    /// the resource.
    /// </summary>
    private static AllOf Gathering() =>
        new(new FindResourceCondition(), new Selector(new AllOf(new CheckRangeCondition(false), new GatheringAction()), new MoveTargetAction()));

    private static AllOf CenterMove() => new(new CheckMoveCenter(), new MoveCenterAction(false));

    /// <summary>
    /// The first run action fails the branch while the unit flees. Once it stands, a hit lets the
    /// second one start the next flight.
    /// </summary>
    private static AllOf RunBattle() => new(new FindEnemyCondition(), new MoveRunTargetAction(), new WaitAttackedCondition(), new MoveRunTargetAction());
}
