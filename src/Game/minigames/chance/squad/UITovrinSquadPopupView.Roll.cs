/*
 * Plays one roll for the chosen chair. OnClickActiveGameFrame sets selectIndex and opens the game
 * frame; OnClickBossAttack checks track and tickets, draws the dice and starts CorAttack, which
 * waits for SquadTable.Roll and passes a good result to CorEndAttack. isStartAttack stays set from
 * the first rattle to Unlock, and IsBusy reports it.
 */
using System.Collections;

namespace Tovrin;

// The game with one member: the cup rattles while the roll is saved, and only then the dice fall.
public partial class UITovrinSquadPopupView
{
    private TovrinSquadGameView gameView = null!;
    private List<DiceController> objDice = [];
    private Sway Cup = null!;
    private Label txtBoss = null!;
    private Label playerNickname = null!;
    private Label partnerNickname = null!;
    private Label playerScore = null!;
    private Label partnerScore = null!;
    private bool isStartAttack;

    public override bool IsBusy => isStartAttack;

    private SquadData? _squadData => _table.Members.ElementAtOrDefault(selectIndex);

    public void OnClickActiveGameFrame(int userIndex)
    {
        if (!IsFreeAndOnline()) return;
        // Must be set before ShowFrame, which takes the boss and the scores from this chair.
        selectIndex = userIndex;
        foreach (var (slot, track) in eventGachaAccHandler.Index()) track.Object.SetActive(slot == userIndex);
        txtBoss.Key = obSquadUsers[userIndex].txtMonster.Key;
        HideDice();
        ShowFrame(GameFrame);
    }

    public void UpdateAcc()
    {
        if (_squadData is { } member) eventGachaAccHandler[selectIndex].UpdateAcc(member.TotalScore);
    }

    public void OnClickBossAttack()
    {
        if (!IsFreeAndOnline() || _squadData is null) return;
        // Refuses before a ticket is spent: the points have reached the last threshold of the
        // second page.
        if (!eventGachaAccHandler[selectIndex].IsGet()) Toast.Show("LocalizeSeasonEventToast000018");
        else if (Tickets < 1) Toast.Show("LocalizeUIToast000001");
        else StartRoutine(CorAttack(DiceThrow.Draw()));
    }

    private IEnumerator CorAttack(DiceThrow dice)
    {
        isStartAttack = true;
        HideDice();
        Rattle(true);
        // Starts the save without waiting, so it runs during the pause below. A save of one second
        // takes one second in all, not 1.4.
        var roll = _table.Roll(selectIndex, dice);
        // A save that takes no time would leave nothing to hear.
        yield return Wait.Seconds(0.4);
        yield return roll;
        Record.ticketData?.OnStartEnergy(Row);
        if (roll is { IsCompletedSuccessfully: true, Result: true }) yield return CorEndAttack(dice);
        // A roll whose score did not reach the server has no show, but its points count.
        else AllUpdateAcc();
        Unlock();
        OnRefresh();
    }

    private IEnumerator CorEndAttack(DiceThrow dice)
    {
        using var show = Shows.Begin();
        // Comes before the other sounds, since it stops the sound effects and would cut them off.
        Rattle(false);
        objDice[0].Tumble(Cup.Object.Position, dice.Face, isWeight: false);
        objDice[1].Tumble(Cup.Object.Position, dice.Weight, isWeight: true);
        SoundManager.OnPlay("SOUND_EVENT_SQUAD_0002", 0.2f);
        gameView.OnAttack();
        // As long as the dice tumble, so the number appears when they lie still. A 4 and a ×2 show
        // 8.
        yield return Wait.Seconds(0.5);
        gameView.SetText(dice.Points);
        SoundManager.OnPlay("SOUND_EVENT_SQUAD_0000");
        yield return Wait.Seconds(0.7);
        // The points were saved before the dice fell, but the track takes them only now, and may
        // turn its page.
        UpdateAcc();
        UpdateGameUI();
        yield return Wait.Seconds(1);
    }

    private void Unlock()
    {
        isStartAttack = false;
        Rattle(false);
    }

    private void Rattle(bool on)
    {
        (Cup.Rock, Cup.Bob) = on ? (14, new Vector2(8, 6)) : (0, Vector2.Zero);
        if (on) SoundManager.OnPlay("SOUND_EVENT_SQUAD_0001");
        else SoundManager.OnStopSFX();
    }

    private void HideDice() => objDice.ForEach(static die => die.Object.SetActive(false));

    private void UpdateGameUI()
    {
        // Also reached from the member frame, where no chair may be chosen yet.
        if (_squadData is not { } member) return;
        (playerNickname.Text, partnerNickname.Text) = (UITovrinSquadUser.NameOf(APIManager.Instance.Nickname), UITovrinSquadUser.NameOf(member.userName));
        (playerScore.Text, partnerScore.Text) = ($"{member.myScore}", $"{member.partnerScore}");
    }
}
