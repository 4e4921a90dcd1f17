/*
 * Changes the party in the field through UnitManager, while the player's hero records tell who
 * sits where and who leads. Taps on seats and cells end in SendHome or Invite, and a successful
 * change goes on to TellOfChange, whose messages bring the refresh. While a leader is being
 * chosen, a tap on a seat names the leader instead. SetLeader moves the mark to the leader's seat
 * and ends that choice.
 */
namespace Tovrin;

/// <summary>The party that walks the world. It is changed in the field itself: who sits down appears there.</summary>
public sealed class UIBonfirePopupView_Normal : UIBonfirePopupView
{
    private SceneObject LeaderRect = null!;
    private SceneObject LeaderBlockObj = null!;
    private bool _isChoosingLeader;

    private static UnitManager Party => UnitManager.Instance;

    private static UserHero Owned => UserDataManager.UserHero;

    public override void OnEnter(UIBonfirePopupModel model)
    {
        (_max, _maxHero) = (UtilDunmere.DefineInt("Define_MAX_HERO_CNT"), Owned.GetHeroMaxCount());
        base.OnEnter(model);
        // Comes after the base, since it reads Deck and the seats on the ring.
        SetLeader();
        // The mark grows from nothing after 0.85 seconds and is full at 1.1, just when the
        // settling time ends.
        LeaderRect.LocalScale = Vector2.Zero;
        Tween.Scale(LeaderRect, 1, 0.25f).With(Ease.OutBack).After(SettlingSeconds - 0.25f);
    }

    public override void OnRefresh()
    {
        _heroes = [.. Owned.HeroDatas.Values];
        base.OnRefresh();
    }

    public override void SetLeader()
    {
        // The index is checked because it picks a button from SockRect below; without a match the
        // mark is hidden.
        var hasLeader = Deck.Field == FIELD_TYPE.NORMAL && UtilDunmere.IsValid(SockRect, Owned.LeaderIndex);
        LeaderRect.SetActive(hasLeader);
        if (hasLeader)
        {
            // On the outer side of the seat, where it covers nobody.
            LeaderRect.SetParent(SockRect[Owned.LeaderIndex].Object);
            // A seat that the ring does not have is treated as one on the right.
            LeaderRect.Layout!.CenterX = new Length(0, Ring.GetSeat(Owned.LeaderIndex)?.IsLeft() == true ? -0.45f : 0.45f);
        }
        SetLeaderUI(false);
    }

    public void OnClickLeaderIcon() => SetLeaderUI(true);

    public void SetLeaderUI(bool on)
    {
        _isChoosingLeader = on;
        LeaderBlockObj.SetActive(on);
        TitleText.Key = on ? "LocalizeUIBonfire000004" : "LocalizeUIBonfire000003";
        Ring.SetSelect(on);
    }

    public override void OnClickHero(int seat)
    {
        if (Owned.FindHero(seat) is not { } hero) return;
        if (_isChoosingLeader)
        {
            // A tap on the present leader changes nothing and leaves the choice open.
            if (seat == Owned.LeaderIndex) return;
            Party.SetLeaderHero(seat, true);
            SetLeader();
        }
        else if (SendHome(hero)) TellOfChange();
    }

    public override void OnClickHeroCell(string key)
    {
        if (Owned.FindHero(key) is not { } hero) return;
        // Presence in the field decides the direction. For a newcomer the full ring is reported
        // first, so a fallen hero gets his own toast only when a seat is free.
        if (Party.FindHero(key) is not null ? SendHome(hero) : !TellIfFull() && Invite(key)) TellOfChange();
    }

    public override void OnClickAuto()
    {
        if (Ring.Seats.Exists(static seat => seat.IsClick())) return;
        _heroes = [.. Owned.HeroDatas.Values];
        base.OnClickAuto();
        // The leader's key is taken before the party is cleared, to tell afterwards whether
        // somebody else leads.
        var (strongest, leader) = (_heroes, Party.LeaderHero.OrNull()?.Key);
        Owned.ClearHero();
        Ring.ClearSeat();
        // The list is already sorted by power, so the strongest are offered seats first; fallen
        // heroes and those still in the field are left out.
        foreach (var hero in strongest)
            if (Party.FindHero(hero.HeroKey) is null && !HasFallen(hero.HeroKey)) Party.SetHero(hero.HeroKey);

        // Whoever now sits at LeaderIndex leads, and the toast appears only if the key differs
        // from the one before.
        Party.SetLeaderHero(Owned.LeaderIndex, true);
        if (Party.LeaderHero is { TableUnitData: { } heir } && heir.Key != leader) Toast.Cheer("LocalizePartyLeads", UtilDunmere.Localize(heir.name));
        WorldBehind.RestByTheFire();
        TellOfChange();
        UserDataManager.Instance.OnSaveData(UserDataType.HERO);
    }

    private static bool HasFallen(string key) => Party.GetFieldHeroData(key) == 0;

    private static bool Invite(string key)
    {
        if (!HasFallen(key)) return Party.SetHero(key);
        Toast.Show("LocalizeUIToast000035");
        return false;
    }

    /// <summary>The last one stays. A leader hands over to the strongest of the others first.</summary>
    private static bool SendHome(UserHeroData hero)
    {
        if (!Party.IsRemove())
        {
            Toast.Show("LocalizeParty_OneStays");
            return false;
        }
        // The figure goes first: if the ring refuses, the hero stays in the party and keeps the
        // lead.
        if (Party.FindHero(hero.HeroKey) is not { } actor || Ring.GetSeat(hero.Index)?.ClearPreviewUnit() == false) return false;
        if (hero.Index == Owned.LeaderIndex)
        {
            // Done before RemoveHero, while the leaving leader is still among HeroUnits, which is
            // why he is left out by comparison. Without an heir the lead is not moved.
            var heir = Party.HeroUnits.Where(other => other != actor).MaxBy(static other => UtilDunmere.GetUnitPower(other.UnitData));
            if (heir is not null && Owned.FindHero(heir.Key) is { } record) Party.SetLeaderHero(record.Index, true);
        }
        Party.RemoveHero(actor);
        return true;
    }

    /// <summary>What a hero does for all depends on who is there.</summary>
    private static void TellOfChange()
    {
        // Passives are worked out before the messages go out, so that a refresh reads values for
        // the new party.
        UserDataManager.UserInventory.UpdatePassive(false);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Slot);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Power, true);
    }
}
