namespace Tovrin;

/// <summary>The party choice of a mode that remembers a party of its own. Each mode says how it keeps that, and what it starts.</summary>
public abstract class UIBonfirePopupView_Deck : UIBonfirePopupView
{
    protected static UserHero Owned => UserDataManager.UserHero;

    /// <summary>Those whom the mode admits.</summary>
    protected virtual IEnumerable<UserHeroData> Candidates => Owned.HeroDatas.Values;

    public override void OnEnter(UIBonfirePopupModel model)
    {
        (_max, _maxHero) = (UtilDunmere.DefineInt("Define_MAX_HERO_CNT"), CountSeats(model.Param));
        Trim(model.Param);
        base.OnEnter(model);
    }

    public override void OnRefresh()
    {
        _heroes = [.. Candidates];
        base.OnRefresh();
    }

    public override void OnClickHero(int seat)
    {
        if (Deck.HeroOn(seat) is not { } key || Ring.GetSeat(seat)?.ClearPreviewUnit() == false) return;
        Unseat(key);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Slot);
    }

    public override void OnClickHeroCell(string key)
    {
        var seat = Enumerable.Range(0, _max).FirstOrDefault(seat => Deck.HeroOn(seat) == key, -1);
        if (seat >= 0) OnClickHero(seat);
        else if (Owned.FindHero(key) is { } hero && Invite(hero)) base.OnClickHeroCell(key);
    }

    public override void OnClickAuto()
    {
        _heroes = [.. Candidates];
        if (_heroes.Count == 0 || Ring.Seats.Exists(static seat => seat.IsClick())) return;
        base.OnClickAuto();
        foreach (var key in Enumerable.Range(0, _max).Select(Deck.HeroOn).OfType<string>().ToList()) Unseat(key);
        Ring.ClearSeat();
        foreach (var hero in _heroes) Invite(hero);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Slot);
        UserDataManager.Instance.OnSaveData(UserDataType.HERO);
    }

    protected sealed override void OnCompleteStart()
    {
        if (GetHeroCont() == 0) Toast.Show("LocalizeUIToast000023");
        else StartMode();
    }

    protected virtual int CountSeats(UIBonfirePopupParam param) => Owned.GetHeroMaxCount();

    /// <summary>Sends home whoever sits on a seat that can't be used.</summary>
    protected abstract void Trim(UIBonfirePopupParam param);

    protected abstract void Seat(UserHeroData hero, int seat);

    protected abstract void Unseat(string key);

    /// <summary>Entering a mode closes all popups.</summary>
    protected abstract void StartMode();

    private bool Invite(UserHeroData hero)
    {
        var seat = Ring.CheckRemainSeat(_maxHero);
        if (Ring.GetSeat(seat)?.CreatePreviewUnit(hero.HeroKey) != true) return false;
        Seat(hero, seat);
        return true;
    }
}
