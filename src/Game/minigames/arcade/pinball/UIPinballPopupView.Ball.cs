/*
 * Takes a ball from the press to the booking through a chain of coroutines. OnClickKeyDown creates
 * the score and starts the payment; StartGame waits for that, charges and launches. The table's
 * events then call GetScore, GetBonus and Goal, which change the score in _ball, and Goal starts
 * the flying multiplier that ends in CorSaveRank, where _ball is cleared. If the popup closes
 * earlier, BookTable stops the chain and settles the ball itself.
 */
using System.Collections;

namespace Tovrin;

// One ball: paid at the press, charged while the tap is held, played, and booked, however often that has to be tried.
public partial class UIPinballPopupView
{
    /// <summary>
    /// ForceOf spreads a launch by a tenth of its charge: no charge gives exactly 1500, and the
    /// full 2800 gives 4020 to 4580.
    /// </summary>
    public const float launchForce = 1500, MostCharge = 2800;

    private const float ChargeSpeed = 2000, TapAngle = -38;

    private PressButton Lever = null!;
    private SceneObject Tap = null!;
    private Picture FillImg = null!;
    private Label GoalText = null!;
    private List<Label> HitTexts = [];
    private List<Puppet> MonsterImages = [];

    /// <summary>From the press until it is booked.</summary>
    private PinballScore? _ball;

    /// <summary>
    /// Kept as fields because BookTable stops the coroutines that wait for these tasks and must
    /// then await them itself.
    /// </summary>
    private Task<bool>? _payment, _booking;

    /// <summary>From the launch on there is only to watch.</summary>
    private IDisposable? _show;

    private float _gauge, _power;
    private int _hits;

    /// <summary>The force of a launch with this charge; no two are quite alike.</summary>
    public static float ForceOf(float charge) => launchForce + charge + Chance.Range(-charge / 10, charge / 10);

    public void OnClickKeyDown()
    {
        // The connection is asked about last, so a press while busy or without enough tickets does
        // not reach that check.
        if (IsBusy || !ArcadeGoods.Has(Logic_Pinball.TicketKey, Bet) || !APIManager.IsInternetConnected(true)) return;
        (_ball, _booking, txtScore.Text) = (new PinballScore(Bet), null, "0");
        _payment = Logic_Pinball.Pay(Bet);
        StartRoutine(StartGame(_payment));
    }

    private IEnumerator StartGame(Task<bool> payment)
    {
        yield return payment;
        if (!payment.Result)
        {
            // Ends the busy state before the refresh, so that the view is drawn as free for
            // another press.
            _ball = null;
            Toast.Show("LocalizeUIToast000013");
            OnRefresh();
            yield break;
        }
        Record.ticketData?.OnStartEnergy(Row);
        OnRefresh();
        LogManager.Send(Report("Log_EVENT_PINBALL_GAME_TRY").Add(ParameterKey.RESOURCE_ID, Row.Index));
        // At 2000 a second the charge is full after 1.4 seconds and then stays there until
        // release. _isAutoHeld stands in for the finger when the table plays by itself.
        for (_gauge = 0; Lever.IsPressed || _isAutoHeld; _gauge = MathF.Min(_gauge + (ChargeSpeed * Clock.Delta), MostCharge))
        {
            FillImg.Part = _gauge / MostCharge;
            // The tap turns towards -38 degrees, quickly at first, and shakes by up to 2 degrees
            // once the charge is full.
            Tap.LocalRotation = (TapAngle * Ease.OutQuad.At(FillImg.Part)) + (_gauge >= MostCharge ? 2 * MathF.Sin((float)Clock.Time * 60) : 0);
            yield return null;
        }
        yield return Tween.Rotate(Tap, 0, 0.06f).With(Ease.Linear).Ended;
        SoundManager.OnPlay("SOUND_EVENT_PINBALL_0000");
        _show = Shows.Begin();
        Ground.StartBall();
        Ground.ball.LaunchBallUpwards(_power = ForceOf(_gauge));
    }

    private void GetScore(Vector2 place)
    {
        // Hit adds the points before ShowHit runs, so the total that ShowHit writes already
        // includes them.
        ShowHit(_ball!.Hit(), place, Color.White);
        SoundManager.OnPlay("SOUND_EVENT_PINBALL_0002");
        MonsterImages.ForEach(static lint => lint.Animator.Play("Hurt"));
    }

    private void GetBonus(Vector2 place)
    {
        ShowHit(_ball!.Bonus(), place + Vector2.UnitY, ColorSet.UnitDamage);
        SoundManager.OnPlay("SOUND_EVENT_PINBALL_0003");
        MonsterImages.ForEach(static lint => lint.Animator.Play(Animator.Die));
    }

    private void ShowHit(int points, Vector2 place, Color color)
    {
        txtScore.Text = $"{_ball!.Points}";
        // The labels are used in a ring: with three of them the fourth hit takes the first again,
        // whose old tween is therefore stopped below.
        var label = HitTexts[_hits++ % HitTexts.Count];
        var from = OnTable(place + new Vector2(Chance.Range(-1f, 1f), Chance.Range(1f, 1.5f)));
        (label.Text, label.Color) = ($"+{points}", color);
        Tween.StopAll(label);
        // The label rises by 50 pixels and stays opaque until part is 0.75, where 4 * (1 - part)
        // falls to 1; from there it fades.
        Tween.Value(0, 1, 0.7f, part => (label.Object.LocalPosition, label.Tint) = (from - new Vector2(0, 50 * part), Color.White.Faded(MathF.Min(1, 4 * (1 - part)))), label);
    }

    private void Goal(int weight, Vector2 place, int goalIndex)
    {
        // Multiplies the points at once, but txtScore keeps the old sum until the flying text has
        // landed.
        _ball!.Goal(weight);
        SoundManager.OnPlay("SOUND_EVENT_PINBALL_0004");
        StartRoutine(MoveTextToTarget(txtWeights[goalIndex]));
    }

    private IEnumerator MoveTextToTarget(Label pocket)
    {
        var (flyer, from, to) = (GoalText.Object, pocket.Object.Position - new Vector2(0, 25), txtScore.Object.Position);
        var bend = from + new Vector2(Chance.Range(-200f, 200f), -Chance.Range(100f, 400f));
        (GoalText.Text, GoalText.Color, flyer.Position) = (pocket.Text, pocket.Color, from);
        flyer.SetActive(true);
        yield return Tween.Punch(flyer, 0.4f, 0.3f, swings: 1).Ended;
        // The nested Lerps make a curve that is pulled towards bend: halfway it is a quarter from,
        // half bend and a quarter to.
        yield return Tween.Value(0, 1, 0.5f, part => flyer.Position = Vector2.Lerp(Vector2.Lerp(from, bend, part), Vector2.Lerp(bend, to, part), part), this).With(Ease.Linear).Ended;
        flyer.SetActive(false);
        txtScore.Text = $"{_ball!.Points}";
        SoundManager.OnPlay("SOUND_EVENT_PINBALL_0005");
        yield return Tween.Punch(txtScore.Object, 0.6f, 0.3f, swings: 1).Ended;
        yield return CorSaveRank(_ball);
    }

    private IEnumerator CorSaveRank(PinballScore ball)
    {
        while (true)
        {
            // The task is stored before the wait, so that BookTable can find a booking under way.
            // A failed one is tried again after at least three seconds, and not before the
            // connection is back.
            yield return _booking = Logic_Pinball.Book(Record, ball.Points);
            if (_booking.Result) break;
            Toast.Show("LocalizeUIToast000013");
            do yield return Wait.Seconds(1);
            while (!APIManager.IsInternetConnected(true));
            NetworkManager.Instance.CheckBeat(false);
            yield return Wait.Seconds(2);
        }
        LogManager.Send(Report("Log_EVENT_PINBALL_GAME_END").Add(ParameterKey.GET_EXP, ball.Points).Add(ParameterKey.DTL, $"{ball.HasBonus}")
            .Add(ParameterKey.DTL2, FormattableString.Invariant($"{_gauge:N0}")));
        (_ball, FillImg.Part) = (null, 0);
        _show?.Dispose();
        Ground.ResetGame();
        MonsterImages.ForEach(static lint => lint.Animator.Play(Animator.Idle));
        OnRefresh();
    }

    /// <summary>The popup is taken away under a paid ball: it counts with the points that it has.</summary>
    protected override async Task BookTable()
    {
        // Without a ball there is nothing to settle; one that CorSaveRank has booked is already
        // null here.
        if (_ball is not { } ball || _payment is not { } payment) return;
        var (record, booking) = (Record, _booking);
        // Stopped first, or CorSaveRank could start another booking beside the one below.
        StopRoutines();
        Ground.Object.SetActive(false);
        // Counts only if no pocket has been reached: 12 points stay 12, and a ball without a hit
        // gets its bet. One already multiplied keeps its points.
        ball.Goal(1);
        // An unpaid ball is not booked. A booking under way is awaited, and a last one follows
        // only if that failed, so the points are not added twice.
        if (await payment && (booking is null || !await booking)) await Logic_Pinball.Book(record, ball.Points, isLast: true);
    }

    /// <summary>
    /// Reads _ball, so a report has to be made while the ball is held; CorSaveRank sends its own
    /// before clearing the field.
    /// </summary>
    private LogData Report(string log) => LogData.Create(log).Add(ParameterKey.ACHIVE_CAT, ParameterValue.EVENT_PINBALL).Add(ParameterKey.TYPE, ParameterValue.TRY)
        .Add(ParameterKey.ACHIVE_ID, _ball!.Bet).Add(ParameterKey.MONEY_BALANCE, Tickets);
}
