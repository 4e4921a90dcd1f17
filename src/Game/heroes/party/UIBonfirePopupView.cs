/*
 * Runs the party screen around a deck and a ring of seats, while the modes supply the heroes and
 * the meaning of a tap. A mode sets _max and _maxHero before it calls base.OnEnter, which makes
 * the deck, refreshes, fills the ring and lays the seat buttons over it. A mode's OnRefresh fills
 * _heroes before it calls the base, which builds and filters the cells and writes the count.
 * Changes of seats are announced with Update_Hero_Slot, which leads back to OnRefresh. OnExit
 * empties the ring, saves the heroes and returns the cells to the pool.
 */
namespace Tovrin;

/// <summary>What the party choice of every mode has: the ring of seats above, the heroes to choose from below.</summary>
public abstract class UIBonfirePopupView : UIBasePopupView<UIBonfirePopupModel>
{
    /// <summary>Until everybody has sat down.</summary>
    protected const float SettlingSeconds = 1.1f;

    /// <summary>From this training level on, training brings no more seats.</summary>
    private const int LastSeatByTraining = 160000;

    private static readonly Color SeasonBonus = Color.Rgb(0xFFC94D), EventBonus = Color.Rgb(0xA92309);

    private readonly List<UIHeroManagementCell> _cells = [];
    private DropdownFilter Filters = null!;
    private SceneObject HeroFrame = null!;
    private Label CountText = null!;
    private PreviewView PreviewRect = null!;
    /// <summary>
    /// Runs parallel to SockRect: entry i of both belongs to seat i, so a prefab needs a lock for
    /// each seat button.
    /// </summary>
    private List<Button> LockRect = [];
    private SceneObject? ChallegeObj = null;

    protected Label TitleText = null!;
    protected SceneObject? EquipObj = null;
    protected List<Button> SockRect = [];

    protected List<UserHeroData> _heroes = [];

    /// <summary>Seats that are shown.</summary>
    protected int _max;

    /// <summary>Seats that can be used; the others have a lock.</summary>
    protected int _maxHero;

    protected static BonfirePreview Ring => PreviewStage.Instance.BonfirePreview;

    /// <summary>
    /// Made by OnEnter of this class, so whatever a mode does before calling it must work from the
    /// parameter instead.
    /// </summary>
    protected HeroDeck Deck { get; private set; }

    public override void OnEnter(UIBonfirePopupModel model)
    {
        var param = model.Param;
        Deck = new HeroDeck(param.FieldType, param.Attribute, param.BossHunt_Attribute, param.eData?.bonfire);
        // A mode that leaves _max at zero gets the player's own number, with no seat locked.
        // Otherwise the two may differ: 5 shown and 3 usable leave seats 3 and 4 locked, while 5
        // shown and 6 usable become 6 shown.
        if (_max == 0) _max = _maxHero = UserDataManager.UserHero.GetHeroMaxCount();
        // The chair that fame brings comes on top of all others.
        _max = Math.Max(_max, _maxHero);
        EquipObj?.SetActive(LiveField.IsAbyss);
        ChallegeObj?.SetActive(Deck.Field != FIELD_TYPE.NORMAL);
        TitleText.Key = "LocalizeUIBonfire000003";
        UserDataManager.UserHero.UpdateUserHeroDataStat();
        WorldBehind.ReleaseJoystick();
        SoundManager.OnPlay("SFX_0015");
        base.OnEnter(model);

        // The lock also makes OnClickStart return, so no mode can be started while the party is
        // still settling.
        IsCloseLock = true;
        Tween.Wait(SettlingSeconds, () => IsCloseLock = false, this);
        OnRefresh();
        PreviewStage.Instance.SetPreview(PREVIEW_TYPE.BONFIRE);
        Ring.ClearSeat();
        // The ring must have its seats before PlaceSeatButtons, which takes the buttons' positions
        // from them.
        Ring.SetSeat(Deck.Field, Deck.Attribute, Deck.BossKind, _max, Deck.EventParty);
        PlaceSeatButtons();
    }

    public override void OnRefresh()
    {
        // With no heroes the cells and the count stay as they are.
        if (_heroes.Count == 0) return;
        // Only the number is compared, so the new order that OnClickAuto gives to _heroes does not
        // rebuild or reorder the cells.
        if (_cells.Count != _heroes.Count) BuildCells();
        var filter = Filters.Filter;
        foreach (var cell in _cells)
        {
            // A cell whose hero has no table row is hidden whatever the filter says.
            cell.Object.SetActive(cell.HeroCell.tableUnitData is { } unit && filter.Passes(unit));

            // A hidden portrait forgets its marks.
            cell.HeroCell.isDisplayAttribute = true;
            cell.HeroCell.SetCheck(Deck);
        }
        CountText.Text = $"{GetHeroCont()}/{_maxHero} ";
    }

    public void UpdateAll() => _cells.ForEach(static cell => cell.ResetData());

    public virtual void OnChangeFilter() => OnRefresh();

    /// <summary>
    /// Goes through the shown seats, not the usable ones: heroes on seats 0, 2 and 3 give 3.
    /// </summary>
    public virtual int GetHeroCont() => Enumerable.Range(0, _max).Count(seat => Deck.HeroOn(seat) is not null);

    public virtual void SetLeader() { }

    public virtual void OnClickHero(int seat) { }

    public virtual void UpdateBonus() { }

    public virtual void SetParticle(int seat, bool on) { }

    /// <summary>Puts the strongest first; the mode then fills its seats.</summary>
    public virtual void OnClickAuto() => _heroes = [.. _heroes.OrderByDescending(static hero => hero.GetPower())];

    /// <summary>
    /// Only announces the change; an override has to seat the hero before it calls this.
    /// </summary>
    public virtual void OnClickHeroCell(string key) => UIStateManager.Send(EventMessageKeys.Update_Hero_Slot);

    public virtual void OnClickEquip() => UIStateManager.Send(EventMessageKeys.OpenEquipmentChallengePopup);

    public void OnClickStart()
    {
        if (IsCloseLock || !APIManager.IsInternetConnected(true)) return;
        APIManager.Instance.ImmediateCheckVersion(() =>
        {
            // The answer to the version check may come after the view is gone.
            if (!IsDestroyed) OnCompleteStart();
        });
    }

    /// <summary>Tells where more seats come from.</summary>
    public void OnClickLock()
    {
        List<string> ways = [];
        if (UserDataManager.User.TrainingLevel < LastSeatByTraining) ways.Add("LocalizeUIToast000033");
        // Both ways can apply, and then the toast has two lines. When neither does, there is no
        // toast.
        if (UtilDunmere.ToIntRound(TotalGlobalStat.GetStat(UPGRADE_STAT.HERO_MAX)) == 0) ways.Add("LocalizeUIToast000032");
        if (ways.Count > 0) UIManager.ShowToast(string.Join('\n', ways.Select(UtilDunmere.Localize)));
    }

    public override void OnExit()
    {
        base.OnExit();
        Ring.ClearSeat();
        PreviewStage.Instance.SetPreview(PREVIEW_TYPE.NONE);
        UIBottomTab.ResetNotes();
        UserDataManager.Instance.OnSaveData(UserDataType.HERO);
        PoolManager.UIPool.DespawnEach(_cells);
    }

    /// <summary>Says so, if every seat is taken.</summary>
    protected bool TellIfFull()
    {
        // A negative answer means that none of the first _maxHero seats is free; any other is the
        // seat that Invite uses.
        if (Ring.CheckRemainSeat(_maxHero) >= 0) return false;
        Toast.Show("LocalizeSeasonEventToast000016");
        return true;
    }

    protected virtual void OnCompleteStart()
    {
        CameraManager.HideBlur();
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIBonfirePopupState));
    }

    /// <summary>Whether the mode favours this hero.</summary>
    protected virtual bool HasBonus(string key) => DungeonManager.ModeOf(Deck.Field)?.Favours(key) == true;

    /// <summary>Sends home whoever sits on a seat that can't be used.</summary>
    protected void RemoveHero(IDictionary<string, int> heroes)
    {
        // The values are seat numbers from 0: with 4 usable seats, a hero on seat 3 stays and one
        // on seat 4 goes. The matches are copied to a list first, since removing from a dictionary
        // behind this interface may break a running enumeration.
        foreach (var (key, _) in heroes.Where(entry => entry.Value >= _maxHero).ToList()) heroes.Remove(key);
    }

    protected void OnRefreshHeroSlot(Dictionary<string, UserHeroData> heroes)
    {
        // Dictionary itself permits Remove during its own foreach, so no copy is needed here.
        foreach (var (key, hero) in heroes)
            if (hero.Index >= _maxHero) heroes.Remove(key);
    }

    private void BuildCells()
    {
        PoolManager.UIPool.DespawnEach(_cells);
        // Highest grade first, and the stronger first within a grade. Heroes without a table row
        // come last, because null sorts lowest.
        foreach (var hero in _heroes.OrderByDescending(static hero => hero.TableUnitData?.gradeType).ThenByDescending(static hero => hero.GetPower()))
        {
            var cell = PoolManager.UIPool.Spawn<UIHeroManagementCell>(HeroFrame)!.SetField(Deck.Field).SetType(ManagementParent.Bonfire);
            cell.Initialize(hero.HeroKey);
            cell.HeroCell.SetSlotClick(Deck.Field);
            cell.HeroCell.SetBonus(HasBonus(hero.HeroKey));
            cell.HeroCell.ChangeBonusColor(Deck.Field == FIELD_TYPE.EVENT_TOWER ? EventBonus : SeasonBonus);
            _cells.Add(cell);
        }
    }

    private void PlaceSeatButtons()
    {
        // The loop reads the button's size and places within PreviewRect, so the layout has to be
        // up to date first.
        Layouts.Refresh();
        for (var i = 0; i < SockRect.Count; i++)
        {
            var (button, seat) = (SockRect[i].Object, Ring.GetSeat(i));
            button.SetActive(i < _max && seat is not null);
            if (seat is null) continue;
            // Taking off 0.5 measures the place from the centre: (0.7, 0.4) becomes (0.2, -0.1),
            // which the lengths below take as shares beside the shift by a third of the button's
            // height.
            var place = PreviewRect.PartAt(seat.Object.Position) - new Vector2(0.5f);
            (button.Layout!.CenterX, button.Layout.CenterY) = (new Length(0, place.X), new Length(-button.Layout.Size.Y / 3, place.Y));
            LockRect[i].Object.SetActive(i >= _maxHero);
        }
    }
}
