/*
 * Keeps a mode's remembered party in step with the figures on the ring, through steps that each
 * mode fills in. OnEnter settles the seat numbers and trims the saved party before the base shows
 * it, and each refresh takes the candidates anew. A tap on a cell seats its hero through Invite,
 * or unseats him through OnClickHero if he already has a seat. OnCompleteStart turns an empty
 * party away and otherwise calls StartMode, for which Enter and EnterFor are the ways in.
 */
namespace Tovrin;

/// <summary>The party choice of a mode that remembers a party of its own. Each mode says how it keeps that, and what it starts.</summary>
public abstract class UIBonfirePopupView_Deck : UIBonfirePopupView
{
    private List<SceneObject> BtnParticle = [];

    protected static UserHero Owned => UserDataManager.UserHero;

    /// <summary>Those whom the mode admits.</summary>
    protected virtual IEnumerable<UserHeroData> Candidates => Owned.HeroDatas.Values;

    /// <summary>The part of the save that holds its party.</summary>
    protected virtual UserDataType SavedIn => UserDataType.HERO;

    protected virtual int ShownSeats => UtilDunmere.DefineInt("Define_MAX_HERO_CNT");

    public override void OnEnter(UIBonfirePopupModel model)
    {
        (_max, _maxHero) = (ShownSeats, CountSeats(model.Param));
        // Needs _maxHero from the line above, and gets the parameter because Deck is not yet made
        // for this entry.
        Trim(model.Param);
        base.OnEnter(model);
    }

    public override void OnRefresh()
    {
        _heroes = [.. Candidates];
        base.OnRefresh();
        foreach (var (seat, sparks) in BtnParticle.Index()) sparks.SetActive(Deck.HeroOn(seat) is { } key && HasBonus(key));
    }

    public override void SetParticle(int seat, bool on) => BtnParticle.ElementAtOrDefault(seat)?.SetActive(on);

    public override void OnClickHero(int seat)
    {
        // If the ring refuses to clear the figure, the record stays too. A seat missing from the
        // ring does not count as a refusal.
        if (Deck.HeroOn(seat) is not { } key || Ring.GetSeat(seat)?.ClearPreviewUnit() == false) return;
        Unseat(key);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Slot);
    }

    public override void OnClickHeroCell(string key)
    {
        // The default is -1 because 0 is a real seat.
        var seat = Enumerable.Range(0, _max).FirstOrDefault(seat => Deck.HeroOn(seat) == key, -1);
        if (seat >= 0) OnClickHero(seat);
        else if (Owned.FindHero(key) is { } hero && !TellIfFull() && Invite(hero)) base.OnClickHeroCell(key);
    }

    public override void OnClickAuto()
    {
        _heroes = [.. Candidates];
        if (_heroes.Count == 0 || Ring.Seats.Exists(static seat => seat.IsClick())) return;
        base.OnClickAuto();
        // The keys are copied before the first Unseat, which changes the party that HeroOn reads.
        foreach (var key in Enumerable.Range(0, _max).Select(Deck.HeroOn).OfType<string>().ToList()) Unseat(key);
        Ring.ClearSeat();
        // The result is ignored: a hero who finds no seat is passed over, and the strongest have
        // had first choice.
        foreach (var hero in _heroes.Where(hero => !Deck.IsTakenElsewhere(hero.HeroKey))) Invite(hero);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Slot);
        UserDataManager.Instance.OnSaveData(SavedIn);
    }

    protected override void OnCompleteStart()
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

    /// <summary>Goes in as soon as the server knows that the ticket is spent.</summary>
    protected async Task EnterFor(string ticket, ITableData? row)
    {
        if (APIManager.Instance.AsynServer) return;
        var (bag, field) = (UserDataManager.UserInventory, Deck.Field);
        // Held while the payment is awaited, so that OnClickStart cannot begin a second one. It is
        // released whether or not the fare was paid, and without payment the player stays on this
        // screen.
        IsCloseLock = true;
        NetworkManager.Instance.CheckBeat(false);
        var isPaid = await RunFare.Pay($"ENTER_DUNGEON_{field}", () => bag.GetInventoryItemCount(ticket) > 0, () => bag.UseInventoryItem(ticket, 0, 1, null));
        IsCloseLock = false;
        if (isPaid) await DungeonManager.Instance.ReadyDungeonSystem(field, row, true, -1);
    }

    protected void Enter(ITableData? row) => DungeonManager.Instance.ReadyDungeonSystem(Deck.Field, row, true, -1).Forget();

    private bool Invite(UserHeroData hero)
    {
        var seat = Ring.CheckRemainSeat(_maxHero);
        // Covers both a missing seat and a figure that could not be made; in either case nothing
        // is recorded.
        if (Ring.GetSeat(seat)?.CreatePreviewUnit(hero.HeroKey) != true) return false;
        Seat(hero, seat);
        return true;
    }
}
