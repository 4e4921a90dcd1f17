using System.Collections;

namespace Tovrin;

/// <summary>Who walks with the party, who has fallen, and what they say.</summary>
public partial class HeroManager
{
    /// <summary>The last to fall is the last in the list.</summary>
    private readonly List<UnitActor> _deadHeroes = [];
    private long _talkTime;

    /// <summary>The living heroes who walk together, in the order in which they joined.</summary>
    public List<UnitActor> HeroUnits { get; } = [];

    public int GetHeroCount() => HeroUnits.Count;

    public int GetHeroCount(string key) => HeroUnits.Count(hero => hero.Key == key);

    public UnitActor? GetHeroActor(string key) => HeroUnits.Find(hero => hero.Key == key);

    public List<UnitActor> GetHeroUnits() => HeroUnits;

    public bool IsAllHeroDie() => HeroUnits.Count == 0;

    /// <summary>Only one who stands on the field as a hero can join.</summary>
    public void AddHero(UnitActor hero)
    {
        if (!HeroUnits.Contains(hero) && UnitManager.Instance.HeroUnits.Contains(hero)) HeroUnits.Add(hero);
        hero.OnRefreshAuraEffect();
        PartyChanged();
    }

    public void RemoveHero(UnitActor hero)
    {
        HeroUnits.Remove(hero);
        PartyChanged();
    }

    /// <summary>Tells nobody: a new party follows.</summary>
    public void ClearHero() => HeroUnits.Clear();

    private static void PartyChanged()
    {
        UnitManager.Instance.UpdateReturnDist();
        UIStateManager.Send(EventMessageKeys.Update_Hero_Slot);
    }

    /// <summary>A hero drops into a running mode.</summary>
    public void InstantAddHero(string heroKey, int level, FIELD_TYPE fieldType)
    {
        if (UnitManager.Instance.CreateHero(heroKey, level: level) is not { } hero) return;
        AddHero(hero);
        hero.WarpPosition(Object.Position + new Vector2(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f)));
        Routine.Start(UnitManager.Instance.CorTeleport(hero, false));
        hero.SetState(UNIT_STATE.IDLE);
        hero.SetCoolTime(fieldType);
        UtilDunmere.WaitSecond(() =>
        {
            hero.SetState(UNIT_STATE.IDLE);
            hero.SetIdle();
            hero.SetCoolTime(fieldType);
        }, 0.31f);
    }

    /// <summary>The leader stays with the player; all others stroll about the town.</summary>
    public void SetTown()
    {
        foreach (var hero in HeroUnits) hero.SetState(hero == UnitManager.Instance.LeaderHero ? UNIT_STATE.IDLE : UNIT_STATE.TOWN);
    }

    public void AddDeadHero(UnitActor hero)
    {
        if (!_deadHeroes.Contains(hero)) _deadHeroes.Add(hero);
    }

    public void RemoveDeadHero(UnitActor hero) => _deadHeroes.Remove(hero);

    public int DeadHeroesCount() => _deadHeroes.Count;

    public void ClearDeadHeroes() => _deadHeroes.Clear();

    /// <summary>Takes the one who fell last and still lies there.</summary>
    public UnitActor? GetDeadHero()
    {
        while (_deadHeroes is [.., var hero])
        {
            _deadHeroes.RemoveAt(_deadHeroes.Count - 1);
            if (hero.Exists() && hero.IsDead()) return hero;
        }
        return null;
    }

    public bool IsTalkTime() => APIManager.GetNowUnixTime() - _talkTime > UnitManager.Instance.TALK_WAIT;

    /// <summary>Some heroes say a line each, one after the other. The leader never does.</summary>
    /// <param name="force">Also when they have just talked; it doesn't delay their next talk.</param>
    public void TalkHero(UNIT_STATE state, float delay, int count, bool force)
    {
        if (!force)
        {
            if (!IsTalkTime()) return;
            _talkTime = APIManager.GetNowUnixTime();
        }
        StartRoutine(Talk(HeroUnits.RandomRange(count, true), state, delay));
    }

    private static IEnumerator Talk(List<UnitActor> talkers, UNIT_STATE state, float delay)
    {
        foreach (var hero in talkers)
        {
            if (hero == UnitManager.Instance.LeaderHero || !hero.IsActive) continue;
            PoolManager.WorldUIPool.Spawn<WorldUISimpleTalk>()?.OnEnter(hero.UI?.Object ?? hero.Object, LocalizeManager.Instance.GetTalkText(state));
            yield return Wait.Seconds(delay);
        }
    }
}
