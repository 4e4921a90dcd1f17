namespace Tovrin;

/// <summary>Who stands on the field: heroes come from the player's records, and leave again.</summary>
public partial class UnitManager
{
    private const int PrologueLevel = 59;
    private const string FirstHero = "Unit000001";

    /// <summary>The part of their health that heroes had when they left the party in the field.</summary>
    private readonly Dictionary<string, float> _fieldHeroDatas = [];

    private static UserHero Roster => UserDataManager.UserHero;

    private static bool IsCampLit => MapManager.Instance.BonfireActor is { Activate: true };

    /// <summary>A place beside another, so that heroes who arrive together don't stand on one spot.</summary>
    public static Vector2 Beside(Vector2 place) => place + new Vector2(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f));

    public UnitActor? GetLeaderHero() => LeaderHero;

    public List<UnitActor> GetHero() => HeroUnits;

    public UnitActor? FindHero(string key) => HeroUnits.Find(hero => hero.Key == key);

    public UnitActor? FindHero(UnitActor hero) => HeroUnits.Contains(hero) ? hero : null;

    /// <summary>The last one cannot be taken out.</summary>
    public bool IsRemove() => HeroUnits.Count > 1;

    /// <param name="rsn">Why the player gets him, for the log.</param>
    /// <param name="add">He is new: recorded in slot <paramref name="index"/>, and joins at once.</param>
    public UnitActor? CreateHero(string key, string rsn = "", int level = 0, bool add = false, int index = -1, bool isInvisible = false)
    {
        var isPrologue = UserDataManager.User.IsPrologue();
        if (Spawn(key, TEAM.PLAYER, isPrologue ? PrologueLevel : level) is not { } hero) return null;
        if (!isInvisible) HeroUnits.Add(hero);
        if (add)
        {
            if (!isPrologue) Roster.AddHero(key, rsn, level, 1, index);
            hero.WarpPosition(Beside(Party.Object.Position));
            Party.AddHero(hero);
        }
        if (isPrologue) return hero;
        UIStateManager.Send(EventMessageKeys.Update_Hero_Slot);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Power, false);
        return hero;
    }

    /// <summary>A guest who strolls about the town during an event.</summary>
    public UnitActor? CreateEventTownActor(string key)
    {
        var guest = Spawn(key, TEAM.PREVIEW_MONSTER, 999);
        guest?.SetState(UNIT_STATE.TOWN);
        guest?.WarpPosition(Beside(Party.Object.Position));
        return guest;
    }

    private UnitActor? Spawn(string key, TEAM team, int level)
    {
        if (TableAccess.GetTableUnitData(key) is not { } row)
        {
            Log.Error($"Table Unit has no row {key}");
            return null;
        }
        var unit = UnitActor.Spawn(row, Object, Party.Object.Position, team, level);
        unit?.OnRefreshAuraEffect();
        return unit;
    }

    private UnitActor? CreateHero(UserHeroData record) => CreateHero(record.HeroKey, level: record.Level);

    /// <summary>The line-up of the world.</summary>
    public void InitHero()
    {
        ClearHero();
        if (Roster.HeroDatas.Count == 0) CreateHero(FirstHero, add: true, index: 0);
        else
            foreach (var record in Roster.GetCurrentHero()) CreateHero(record);
        PrevPower = UtilDunmere.ToIntRound(GetPower());
        SetLeaderHero(Roster.LeaderIndex, true);
        ResetHero();
        UIManager.Instance.MainView?.UIBottomTab.ResetNote();
    }

    /// <summary>Everybody of the line-up stands at the start again, well and rested. The player has no control afterwards.</summary>
    public void ResetHero()
    {
        Party.Control = false;
        Party.Object.Position = MapManager.Instance.GetStartPosition(false);
        RemoveAllHero();
        foreach (var hero in HeroUnits)
        {
            hero.WarpPosition(MapManager.Instance.GetStartPosition(false));
            hero.ResetUnit(true, false);
        }
    }

    /// <summary>Sends home who is not in the line-up, and empties the controller's lists.</summary>
    public void RemoveAllHero()
    {
        foreach (var hero in HeroUnits.FindAll(hero => Roster.FindHero(hero.Key) is not { Index: >= 0 })) Dismiss(hero);
        EmptyController();
    }

    public void ClearHero()
    {
        CheckMaxHeroCnt();
        ClearFieldHeroData();
        EmptyController();
        for (var i = HeroUnits.Count - 1; i >= 0; i--) Dismiss(HeroUnits[i]);
    }

    private static void EmptyController()
    {
        Party.ClearDeadHeroes();
        Party.ClearHero();
    }

    private void Dismiss(UnitActor hero)
    {
        HeroUnits.Remove(hero);
        hero.Release();
    }

    /// <summary>Seats a hero at the fire and lets him join. One who left the party fallen cannot.</summary>
    public bool SetHero(string key)
    {
        var fire = MapManager.Instance.BonfirePreview;
        if (fire.GetSeat(fire.CheckRemainSeat(Roster.GetHeroMaxCount())) is not { } seat) return false;
        if (Roster.FindHero(key) is not { } record || !seat.CreatePreviewUnit(key)) return false;
        var health = GetFieldHeroData(key);
        if (health == 0) return false;
        record.Index = seat.index;
        var seenPower = PrevPower;
        if (CreateHero(record) is not { } hero) return false;
        // The gain is told once everybody sits, and counts from before the first.
        PrevPower = seenPower;
        hero.WarpPosition(Beside(Party.GroupPoint));
        Party.AddHero(hero);
        if (IsCampLit) Party.SetTown();
        if (health < 0) return true;
        hero.SetCoolTime(FIELD_TYPE.NONE);
        hero.SetHpRate(health);
        return true;
    }

    public void RemoveHero(int index)
    {
        if (Roster.FindHero(index) is { } record && FindHero(record.HeroKey) is { } hero) RemoveHero(hero);
    }

    public void RemoveHero(UnitActor hero)
    {
        AddFieldHeroData(hero);
        Party.RemoveDeadHero(hero);
        Party.RemoveHero(hero);
        Roster.RemoveHero(hero.Key, hero.Level);
        Dismiss(hero);
    }

    /// <summary>For a party that a story has lent: the player's own hero of that name keeps his seat.</summary>
    public void RemoveGuest(UnitActor hero)
    {
        Party.RemoveHero(hero);
        Dismiss(hero);
        if (LeaderHero == hero) SetLeaderHero(-1, false);
    }

    /// <summary>Takes out those who sit beyond the number of seats.</summary>
    public void CheckMaxHeroCnt()
    {
        if (UserDataManager.User.IsPrologue()) return;
        var (seated, seats) = (Roster.GetCurrentHero().Count, Roster.GetHeroMaxCount());
        if (seated == 0 || seated < seats) return;
        for (var index = seated; index >= seats; index--) RemoveHero(index);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Slot);
    }

    /// <param name="index">A slot of the line-up; without such a slot the first hero leads.</param>
    /// <param name="set">The choice is saved.</param>
    public void SetLeaderHero(int index, bool set)
    {
        if (index >= 0 && Roster.FindHero(index) is { } record) LeaderHero = FindHero(record.HeroKey);
        else (LeaderHero, index) = (HeroUnits.FirstOrDefault(), 0);
        if (set) Roster.LeaderIndex = index;
        if (IsCampLit) Party.SetTown();
    }

    /// <returns>-1 for a hero who has not left the party in the field.</returns>
    public float GetFieldHeroData(string key) => _fieldHeroDatas.GetValueOrDefault(key, -1);

    public void AddFieldHeroData(UnitActor hero)
    {
        if (!IsCampLit) _fieldHeroDatas.TryAdd(hero.Key, hero.GetHPRateNonShield());
    }

    public void RemoveFieldHeroData(UnitActor hero)
    {
        if (!IsCampLit) _fieldHeroDatas.Remove(hero.Key);
    }

    public void ClearFieldHeroData() => _fieldHeroDatas.Clear();

    public void ClearHeroUI()
    {
        for (var i = HeroUnits.Count - 1; i >= 0; i--) HeroUnits[i].ClearUI();
    }

    public void StopHero()
    {
        foreach (var hero in HeroUnits) hero.Body?.Move(Vector2.Zero, false);
    }

    public void SetBody(bool shown)
    {
        foreach (var hero in HeroUnits) hero.ShowBody(shown);
    }
}
