/*
 * Runs the event's popup, with one frame for the members and one for the game. Entering builds the
 * SquadTable from the record, draws the cards from the save and asks the server for the partners;
 * isInit turns true once they have come, and inviting waits for that. AllUpdateAcc then brings
 * tracks and cards in line with the table. Cards, tracks, bosses and members are matched by chair,
 * so one index serves all four lists.
 */
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Table for Four: three guests have outstayed a dinner, and each is diced off his chair with the help of a neighbour.</summary>
public class UITovrinSquadPopupParam : UIEventPopupParam<UITovrinSquadPopupParam>
{
    public override void Sample(SampleContent content) => eventKey = ChanceSamples.Dice(content);
}

public class UITovrinSquadPopupModel : UIBasePopupModel<UITovrinSquadPopupParam>;

[OpenedBy(EventMessageKeys.OpenTovrinSquadPopup)]
public class UITovrinSquadPopupState : ChanceGameState<UITovrinSquadPopupModel, UITovrinSquadPopupView>
{
    protected override void OnEvent(UITovrinSquadPopupView view, EventMessage msg)
    {
        base.OnEvent(view, msg);
        // A computer's turn can fall to any chair, so all are redrawn; the other message renews
        // only the track of the chosen chair.
        if (msg.Msg == EventMessageKeys.UpdateAIDice) view.AllUpdateAcc();
        else if (msg.Msg == EventMessageKeys.UpdateAccCell) view.UpdateAcc();
    }
}

public partial class UITovrinSquadPopupView : ChanceGameView<UITovrinSquadPopupModel>
{
    private const int MemberFrame = 0, GameFrame = 1;

    private static readonly Color disableColor = Color.Rgb(0x8A7A8A);

    private List<UITovrinSquadAccHandler> eventGachaAccHandler = [];
    private List<UITovrinSquadUser> obSquadUsers = [];
    private SceneObject objUserFrame = null!;
    private SceneObject objGameFrame = null!;
    private UIUserInfo userInfo = null!;
    private Label txtUserID = null!;
    private Label txtDice = null!;
    private Label txtDiceGame = null!;
    private Label txtTicketRemainTime = null!;
    private SquadTable _table = null!;
    private List<string> bossMonsters = [];
    /// <summary>
    /// The chosen chair, or -1 before the first choice, when _squadData is null. ShowFrame looks up
    /// the boss of the game frame by it.
    /// </summary>
    private int selectIndex = -1;

    /// <summary>The server has said who sits at the table.</summary>
    public bool isInit { get; private set; }

    private static int Tickets => Held(Logic_TovrinSquad.normalEnterCostItem);

    public override void OnRefresh()
    {
        base.OnRefresh();
        txtDice.Text = $"{Tickets}";
        txtDiceGame.Text = $"{Tickets} / {Row.engMax}";
        txtUserID.Text = PartnerService.uKey.Length > 0 ? PartnerService.uKey : "…";
        txtTicketRemainTime.Object.SetActive(Tickets < Row.engMax);
        txtTicketRemainTime.Text = UtilDunmere.LocalizeFormat("LocalizeSeasonEventUiInfo11", UtilDunmere.GetTimeHMSTextLocalizeSplit(Record.ticketData?.remainTime ?? 0));
    }

    public void OnClickFrame(int index)
    {
        if (IsFreeAndOnline()) ShowFrame(index);
    }

    public void OnClickUserInvitePopup(int userIndex)
    {
        if (!isInit) return;
        // Members fill the chairs from the front: with two of them, 0 and 1 open the game and 2
        // opens the invitation.
        if (userIndex < _table.Members.Count) OnClickActiveGameFrame(userIndex);
        else UIStateManager.Send(EventMessageKeys.OpenUserInvitePopup, UIUserInvitePopupParam.Create(_table.Season, OnInvited));
    }

    /// <summary>Invites whoever is on the place card.</summary>
    public void OnClickAddSquad(int index)
    {
        // The index only picks the text to read. Whoever is invited joins the end of the list,
        // whichever card was used.
        var typed = obSquadUsers[index].txtInput.Value;
        if (isInit && PartnerService.LooksLikeKey(typed)) ShowAfter(_table.AddSquad(typed)).Forget();
    }

    public void OnClickInvite()
    {
        if (!isInit) return;
        _table.InviteComputer();
        AllUpdateAcc();
    }

    public void OnClickCopy()
    {
        if (PartnerService.uKey.Length == 0) return;
        Pointer.Source?.Clipboard = PartnerService.uKey;
        Toast.Cheer("LocalizeChance_Copied");
    }

    /// <summary>Brings every chair's track and card up to date.</summary>
    public void AllUpdateAcc()
    {
        // Gives Enter to the first chair that can still win something: if chair 0 is finished and
        // 1 and 2 are not, chair 1 takes it.
        var hasNext = false;
        foreach (var (slot, card) in obSquadUsers.Index())
        {
            var (member, track) = (_table.Members.ElementAtOrDefault(slot), eventGachaAccHandler[slot]);
            card.imgMonster.Tint = member is null ? disableColor : Color.White;
            if (member is null)
            {
                // Only the chair right after the last member can be filled. With one member, slot
                // 1 shows the plus and slot 2 has to wait.
                card.SetPlus(slot == _table.Members.Count);
                continue;
            }
            // InitAcc goes first, since UpdateAcc builds its counter names from the chair index
            // set there. The card comes last, because UpdateAcc may turn the page that the card
            // reads.
            track.InitAcc(Record, slot);
            track.UpdateAcc(member.TotalScore);
            card.OnSetUserView(member, track);
            card.TakeEnter(!hasNext && track.IsGet());
            hasNext |= track.IsGet();
        }
        UpdateGameUI();
    }

    public override void OnExit()
    {
        // Closing in the middle of a roll must also still the cup and its sound.
        if (isStartAttack) Unlock();
        Record?.ticketData?.Kill();
        gameView.Leave();
        base.OnExit();
    }

    protected override void OnEnterGame()
    {
        _table = new SquadTable(Record);
        bossMonsters = TableAccess.GetTableDefineData("Define_TOVRINSQUAD_BOSS_MONSTERS")?.strVal ?? [];
        foreach (var (slot, card) in obSquadUsers.Index())
        {
            // The slot indexes the bosses too, so the define has to name at least one monster for
            // each card.
            var boss = TableAccess.GetTableUnitData(bossMonsters[slot])!;
            (card.imgMonster.Sprite, card.txtMonster.Key) = (ResourceManager.GetSprite($"{boss.prefab}_Img"), boss.name);
            card.txtInput.Submitted = _ => OnClickAddSquad(slot);
        }
        // Draws the members from the save at once, so _table and bossMonsters must be set by now.
        // The server's list follows through ShowAfter.
        ShowFrame(MemberFrame);
        ShowAfter(GetUserID()).Forget();
        // The question for a name must lie over this popup, which counts as open only once it has entered.
        Tween.Wait(0, () => userInfo.OnEnter(Record.ERank, null, setNickName: true), this);
        Record.ticketData?.OnStartEnergy(Row);
    }

    protected override void OnSecond()
    {
        base.OnSecond();
        // Plays the computer turns that have fallen due. Each sends UpdateAIDice, which leads back
        // to AllUpdateAcc through the state.
        Record.TovrinSquadData?.CheckAIDice();
        OnRefresh();
        if (!Record.IsEnterLimitTime()) return;
        OnClickInfo();
        Leave();
    }

    /// <summary>
    /// A refused request leaves isInit false, and the cards then do not react to clicks.
    /// </summary>
    private async Task GetUserID() => isInit = await _table.GetUserID();

    private async Task ShowAfter(Task request)
    {
        await request;
        // The popup may have been closed, or the event may have gone, while the request was
        // running.
        if (IsDestroyed || !HasEvent) return;
        AllUpdateAcc();
        // Besides the members, the first answer can bring the player's own key, which is written
        // here.
        OnRefresh();
    }

    /// <summary>
    /// Takes the invite popup's answer: a list of partners is seated as it is, while null with
    /// isRandom seats a computer member. The table changes even if this popup has been destroyed
    /// meanwhile; only the drawing is left out.
    /// </summary>
    private void OnInvited(PartnerEventInfo? info, bool isRandom)
    {
        if (info is not null) _table.AddPartners(info);
        else if (isRandom)
        {
            _table.InviteComputer();
            // Comes after InviteComputer, because AddAI sends the count of members with the new
            // one in it.
            _table.AddAI().Forget();
        }
        if (!IsDestroyed) AllUpdateAcc();
    }

    private void ShowFrame(int index)
    {
        objUserFrame.SetActive(index == MemberFrame);
        objGameFrame.SetActive(index != MemberFrame);
        if (index == MemberFrame) gameView.Leave();
        else gameView.SetInitHero(bossMonsters[selectIndex]);
        AllUpdateAcc();
    }
}
