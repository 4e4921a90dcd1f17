/*
 * Plays a spin from the click to the next laying of the table. StartRoulette, the free spin's
 * callback and the lucky retry each check their own conditions and meet in Begin, which sets
 * isStartGame and starts CorSpin. CorSpin awaits the save and then runs one of the two turns, or
 * shows a toast if the save failed. The turns take plate and multiplier from the RouletteSpin and
 * decide nothing themselves.
 */
using System.Collections;

namespace Tovrin;

// A spin is drawn and saved before a wheel moves: what follows is only its show.
public partial class UIPopRouletteView
{
    private const int GoldButton = 1;
    private const int GreatMultiplier = 5;

    private SceneObject NormalHolder = null!;
    private Picture HoppingPrize = null!;
    private bool isStartGame;

    public override bool IsBusy => isStartGame;

    /// <summary>
    /// Made on first use and then kept, so that Earn here and Redeem in the state reach the same
    /// object.
    /// </summary>
    public OwedRoll FreeSpin => field ??= new OwedRoll(this, forceNormalRoulette);

    /// <param name="index">1 for the gold spin, 0 for the plain one.</param>
    public void StartRoulette(int index)
    {
        // An open lucky offer has to be taken or declined before another spin can start.
        if (isStartGame || RouletteTable.isLucky || !APIManager.IsInternetConnected(true) || !RequireTarget()) return;
        // The plain spin pays by the bet too, and so asks to see the gold tickets.
        if (Held(Logic_Roulette.goldTicketKey) < RouletteTable.Bet) Toast.Show(index == GoldButton ? "LocalizeChance_BetPaid" : "LocalizeChance_BetShown", RouletteTable.Bet);
        else if (index != GoldButton && Held(Logic_Roulette.normalTicketKey) < 1) Toast.Show("LocalizeUIToast000001");
        else Begin(new RouletteSpin(Record, index != GoldButton ? RouletteType.Normal : RouletteSpin.RollLucky(Record) ? RouletteType.Lucky : RouletteType.Gold));
    }

    public void OnClickFreeSpin()
    {
        if (IsFreeAndOnline() && RequireTarget()) FreeSpin.Earn(RouletteSpin.Trigger);
    }

    /// <summary>
    /// May be called some time after the button was pressed, so it tests the state again, and drops
    /// the spin without a toast if it does not fit.
    /// </summary>
    private void forceNormalRoulette()
    {
        if (!isStartGame && HasTarget) Begin(new RouletteSpin(Record, RouletteType.ADS));
    }

    private void Begin(RouletteSpin spin)
    {
        // Set before OnRefresh, which hides SelectBtn by this flag, and before the routine starts,
        // so that a second click is turned away.
        isStartGame = true;
        trRoulette.HideFocus();
        trRouletteWeight.HideFocus();
        OnRefresh();
        StartRoutine(CorSpin(spin));
    }

    private IEnumerator CorSpin(RouletteSpin spin)
    {
        if (spin.Type == RouletteType.Lucky) yield return CorServeGoodChina();
        var save = spin.Save();
        // Result is read only after this wait, when the task has ended; reading it earlier could
        // block the game.
        yield return save;
        if (save.Result) yield return spin.Type == RouletteType.Gold ? CorGoldTurn(spin) : CorPlainTurn(spin);
        else
        {
            if (spin.Type is RouletteType.Gold or RouletteType.ADS) CheckBeat();
            Toast.Show("LocalizeUIToast000013");
        }
        // The flag must fall before SetLucyBtn, whose refresh brings SelectBtn back only when no
        // spin is running.
        isStartGame = false;
        SetLucyBtn();
    }

    private IEnumerator CorGoldTurn(RouletteSpin spin)
    {
        using var show = Shows.Begin();
        // Both wheels start together, but the prize wheel stops after half a second and this one
        // after a full second, so the prize is known before its multiplier.
        var multiplier = trRouletteWeight.Turn(6, spin.rewardWeightIndex, 1);
        yield return trRoulette.Turn(4, spin.rewardItemIndex, 0.5f).Ended;
        CheckReward();
        trRoulette.Focus(spin.rewardItemIndex);
        yield return multiplier.Ended;
        trRouletteWeight.Focus(spin.rewardWeightIndex);
        Present(spin, spin.Multiplier < GreatMultiplier ? "SOUND_EVENT_ROULETTE_0001" : "SOUND_EVENT_ROULETTE_0000");
        // The hop is over after 1 + 0.15 seconds, so this wait lets it finish before CorSpin lays
        // the plates anew.
        yield return Wait.Seconds(1.2);
    }

    private IEnumerator CorPlainTurn(RouletteSpin spin)
    {
        using var show = Shows.Begin();
        // Serves plain, free and lucky spins, whose multiplier stays 1, so the second wheel is put
        // away. SetLucyBtn brings it back afterwards unless an offer is open.
        ShowMultipliers(false);
        yield return trRoulette.Turn(4, spin.rewardItemIndex, 2.5f).Ended;
        CheckReward();
        trRoulette.Focus(spin.rewardItemIndex);
        Present(spin, "SOUND_EVENT_ROULETTE_0002");
        yield return Wait.Seconds(1.7);
    }

    private void Present(RouletteSpin spin, string sound)
    {
        SoundManager.OnPlay(sound);
        Hop(spin);
        if (spin.Type == RouletteType.Lucky)
        {
            UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create([spin.Prize]));
            // The popup takes the place of the toast for a lucky prize, and the END entry is not
            // sent on this path.
            return;
        }
        PopoverManager.ShowInstantToastText(INSTANT_TOAST.ITEM, spin.Prize.RewardID, spin.Prize.RewardAmount);
        spin.SendEndLog();
    }

    /// <summary>The prize hops off its plate, towards the player.</summary>
    private void Hop(RouletteSpin spin)
    {
        var prize = HoppingPrize.Object;
        HoppingPrize.Sprite = ResourceManager.GetSprite(TableAccess.GetTableItemData(spin.Prize.RewardID)?.image);
        prize.GetBelow<Label>()!.Text = $"+{spin.Prize.RewardAmount}";
        prize.SetActive(true);
        (prize.Position, prize.LocalScale) = (trRoulette.slots[spin.rewardItemIndex].Object.Position, new Vector2(0.5f));
        Tween.Scale(prize, 1, 0.45f);
        Tween.Jump(prize, trRoulette.Object.Position + new Vector2(0, 170), -170, 0.5f).With(Ease.Linear);
        // Hides the picture once it has shrunk away; the next hop sets place and size again before
        // it is seen.
        Tween.Scale(prize, 0, 0.15f).After(1).OnEnd(() => prize.SetActive(false));
    }

    /// <summary>
    /// The multiplier wheel and NormalHolder take turns: exactly one of them is switched on after
    /// each call.
    /// </summary>
    private void ShowMultipliers(bool shown)
    {
        trRouletteWeight.Object.SetActive(shown);
        NormalHolder.SetActive(!shown);
    }

    private static void CheckBeat()
    {
        if (NetworkManager.IsValid()) NetworkManager.Instance.CheckBeat(false);
    }
}
