/*
 * Keeps two arrays side by side, a unit key and its spawned figure for each place. Init,
 * AddUnitKey and RemoveUnitKey say who belongs here, while OnTown makes the missing figures and
 * starts the one routine that lets them think. OnExitTown only hides them. RemoveAllUnits despawns
 * them but keeps the keys, so that the next OnTown can make them again; Clear drops both.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The hatched pets that potter about among the heroes while the party is at a camp.</summary>
public sealed class EventTownActorMgr : MonoSingletonWithCreate<EventTownActorMgr>
{
    private const string TOWN_ACTOR_BT = "TOWN_ACTOR_BT";

    private static readonly Wait Tick = Wait.Seconds(UnitManager.MY_BT_TIME);

    /// <summary>The unit of each place; null where it is free.</summary>
    private readonly string?[] keys = new string?[Logic_Tamagotchi.Baskets];
    private readonly UnitActor?[] actors = new UnitActor?[Logic_Tamagotchi.Baskets];

    public IEnumerable<UnitActor> Figures => actors.OfType<UnitActor>();

    private static bool IsAtCamp => LiveField.Map?.IsActiveBonfire() == true;

    /// <summary>After every load, which may bring other pets than those that stand here.</summary>
    public void Init(Dictionary<int, EventPetData> datas)
    {
        // The old figures go first, since OnTown makes one only where there is none, and a
        // leftover would stand in for the new key. Eggs and empty baskets have no row, so their
        // places stay null.
        RemoveAllUnits();
        for (var slot = 0; slot < keys.Length; slot++) keys[slot] = datas.GetValueOrDefault(slot)?.tblEventPet?.unitKey;
        if (IsAtCamp) OnTown();
    }

    public void AddUnitKey(string key)
    {
        // Takes the first free place, which need not be the basket's own number. That is why
        // RemoveUnitKey searches by key and not by basket.
        if (Array.IndexOf(keys, null) is not (>= 0 and var free)) return;
        keys[free] = key;
        if (IsAtCamp) OnTown();
    }

    public void RemoveUnitKey(string key)
    {
        if (Array.IndexOf(keys, key) is not (>= 0 and var slot)) return;
        keys[slot] = null;
        RemoveActor(slot);
    }

    public void OnTown()
    {
        // AddUnitKey can come here while the routine runs; without this stop a second one would
        // make each figure think twice a tick.
        Routine.StopAll(tag: TOWN_ACTOR_BT);
        for (var slot = 0; slot < keys.Length; slot++)
        {
            if (keys[slot] is not { } key) continue;
            // A figure that is already active is left where it stands; only an inactive one is
            // switched on and brought to the hero.
            if ((actors[slot] ??= UnitManager.Instance.CreateEventTownActor(key)) is not { IsActive: false } hidden) continue;
            // It may have been left at another fire.
            hidden.Object.SetActive(true);
            hidden.SetState(UNIT_STATE.TOWN);
            hidden.WarpPosition(UnitManager.Beside(HeroManager.Instance.Object.Position));
        }
        StartRoutine(CorEventTownBT(), TOWN_ACTOR_BT);
    }

    public void OnExitTown()
    {
        Routine.StopAll(tag: TOWN_ACTOR_BT);
        foreach (var figure in Figures) figure.Object.SetActive(false);
    }

    public void RemoveAllUnits()
    {
        Routine.StopAll(tag: TOWN_ACTOR_BT);
        for (var slot = 0; slot < actors.Length; slot++) RemoveActor(slot);
    }

    public void Clear()
    {
        RemoveAllUnits();
        Array.Clear(keys);
    }

    private void RemoveActor(int slot)
    {
        if (actors[slot].OrNull() is { } figure) PoolManager.ActorPool.Despawn(figure);
        actors[slot] = null;
    }

    private IEnumerator CorEventTownBT()
    {
        // Has no end of its own and runs until its tag is stopped. A missing party counts as one
        // without control.
        while (true)
        {
            while (LiveField.Party is not { Control: true }) yield return null;
            foreach (var figure in actors)
                if (figure is { IsActive: true }) figure.Think();
            yield return Tick;
        }
    }
}
