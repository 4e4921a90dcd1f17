/*
 * Counts kills that follow closely on each other and pays gold at every KillCount-th one. OnKill
 * raises the count, resets _killTimer, pays when due, and makes sure that CorKill is running.
 * CorKill lets the window run out and then clears the row, while KillTimerTextCo clears it from
 * outside. The counter, the icon and the bar are drawn by ShowKills and CorKill from the same two
 * values, consecutiveKills and _killTimer.
 */
using System.Collections;

namespace Tovrin;

// Monsters that are beaten one soon after the other: every so many pay a bonus, which grows with the row.
public sealed partial class UIDungeonTop
{
    private const int MostShownCoins = 30;


    private GroupTint ConsecutiveObj = null!;
    private Bar ConsecutiveBarFill = null!;
    private Picture ConsecutiveIconFill = null!;
    private Label ConsecutiveKillText = null!;

    private Routine? _window;
    /// <summary>
    /// Seconds since the last kill. OnKill sets it back to 0, which lengthens the window of the
    /// running CorKill without a restart.
    /// </summary>
    private float _killTimer;

    public int consecutiveKills { get; private set; }

    /// <summary>
    /// At least 1, because it serves as a divisor here and in the bonus and the icon.
    /// </summary>
    private static int KillCount => Math.Max(1, UtilDunmere.DefineInt("Define_CONSECUTIVE_KILL_COUNT"));

    public void OnKill(Vector2 position)
    {
        if (!DungeonManager.IsConsecutiveKill()) return;
        _killTimer = 0;
        // The count is raised before the test, so with a KillCount of 10 the 10th and 20th kills
        // pay, and not the 1st.
        if (++consecutiveKills % KillCount == 0) PayBonus(BonusFor(consecutiveKills), position);
        ShowKills();
        // One window is enough: a running one has just been set back by _killTimer, and a second
        // would advance the timer twice as fast.
        if (_window is not { IsRunning: true }) _window = StartRoutine(CorKill(), runsWhileOff: true);
    }

    /// <summary>Ends the row, and the clock's flashing.</summary>
    /// <param name="activeKill">The counter goes at once.</param>
    public void KillTimerTextCo(bool activeKill)
    {
        Timer.StopFlashing();
        (_killTimer, consecutiveKills) = (0, 0);
        // Otherwise the counter stays in sight until CorKill fades it out.
        if (activeKill) ConsecutiveObj.Object.SetActive(false);
    }

    /// <summary>
    /// The growing part rises by one ADD for each full set. With a bonus of 100, an ADD of 50 and a
    /// KillCount of 10, kill 10 pays 150 and kill 20 pays 200.
    /// </summary>
    private static int BonusFor(int kills) => UtilDunmere.DefineInt("Define_CONSECUTIVE_KILL_BONUS")
        + UtilDunmere.ToIntRound(UtilDunmere.Define("Define_CONSECUTIVE_KILL_ADD") * kills / KillCount);

    private static void PayBonus(int reward, Vector2 position)
    {
        var isInstant = DungeonManager.IsInstantGet();
        // Booked right away as a drop; in the instant case Credit does it when the first coin
        // arrives, so the two must not both run.
        if (!isInstant) HeroManager.Instance.AddDropResource(RESOURCE_TYPE.GOLD, reward);
        var (text, map) = (PoolManager.WorldUIPool.Spawn<WorldUIText>(), MapManager.Instance.DungeonMap.Object);
        text?.Follow(map, position - map.Position);
        text?.SetBonusText(UtilDunmere.Localize("LocalizeUIDungeon000000") + "!", Color.Yellow);
        for (var i = 0; i < Math.Max(Math.Min(3 * reward, MostShownCoins), reward); i++)
        {
            // The first coin carries it all; the others are only shown, and lie about until the room is cleared.
            Action<Vector2>? arrive = i == 0 && isInstant ? Credit : null;
            // The coins are spread over tenths of a second so that they do not burst out all at
            // once.
            UtilDunmere.WaitSecond(() => Throw(arrive), Chance.Range(0, 7) * 0.1f);
        }
        LogManager.Send(LogData.Create("Log_MONEY_GET")
            .Add(ParameterKey.MONEY_CAT, "GET")
            .Add(ParameterKey.MONEY_TYPE, nameof(RESOURCE_TYPE.GOLD))
            .Add(ParameterKey.RSN, "KILL")
            .Add(ParameterKey.MONEY_CHANGE, reward)
            .Add(ParameterKey.MONEY_BALANCE, UserDataManager.User.GetResource(RESOURCE_TYPE.GOLD)));

        void Throw(Action<Vector2>? arrive)
        {
            SoundManager.OnPlay("SOUND_ETC_0004");
            DropItem.Spawn(position).SetImage(TableAccess.GetResourceItemSprite(RESOURCE_TYPE.GOLD), reward, arrive, arrive is not null);
        }

        void Credit(Vector2 _)
        {
            // Instant gold goes both to the drops of the run and to the user's own store.
            HeroManager.Instance.AddDropResource(RESOURCE_TYPE.GOLD, reward);
            UserDataManager.User.AddResource(RESOURCE_TYPE.GOLD, reward, "");
        }
    }

    private void ShowKills()
    {
        Tween.StopAll(this);
        // Taking 1 off before the remainder and adding it after lets a full set show as full. With
        // a KillCount of 10, kill 10 gives 1.0 and kill 11 gives 0.1, where a plain remainder
        // would give 0 at kill 10.
        Tween.Value(ConsecutiveIconFill.Part, (((consecutiveKills - 1) % KillCount) + 1f) / KillCount, 0.2f, part => ConsecutiveIconFill.Part = part, this);
        ConsecutiveKillText.Text = $"{consecutiveKills}";
        // A single kill is not yet a row, so the counter appears from the second on.
        if (consecutiveKills < 2) return;
        // Also stops a fade-out that is still under way, whose end would switch the counter off.
        Tween.StopAll(ConsecutiveObj);
        ConsecutiveObj.Object.SetActive(true);
        // The second kill fades the counter in from nothing; later ones start at full, so it does
        // not blink.
        ConsecutiveObj.Tint = Color.White.Faded(consecutiveKills > 2 ? 1 : 0);
        Tween.Fade(ConsecutiveObj, 1, 0.3f);
        Tween.Value(1, 0, 0.3f, Pop, this);

        // The part runs from 1 to 0, so the number starts at 1.35 times its size and settles at 1.
        void Pop(float part) => (ConsecutiveKillText.Object.LocalScale, ConsecutiveKillText.Color) = (new Vector2(1 + (0.35f * part)), Color.Mix(Color.White, Color.Yellow, part));
    }

    /// <summary>The time in which the next one counts. It stands still between the rooms.</summary>
    private IEnumerator CorKill()
    {
        // Time is added only while the heroes can be controlled, and a kill in the meantime puts
        // the timer back to 0.
        for (var whole = UtilDunmere.Define("Define_CONSECUTIVE_KILL_TIME"); _killTimer < whole; _killTimer += HeroManager.Instance.Control ? Clock.Delta : 0)
        {
            ConsecutiveBarFill.Value = 1 - (_killTimer / whole);
            yield return null;
        }
        // The tweens are finished before the reset below, or a running one would write its own
        // value over the emptied icon.
        Tween.StopAll(this, finish: true);
        (consecutiveKills, ConsecutiveIconFill.Part) = (0, 0);
        // Switched off only when the fade has ended, since it would otherwise vanish at once.
        Tween.Fade(ConsecutiveObj, 0, 0.7f).OnEnd(() => ConsecutiveObj.Object.SetActive(false));
    }
}
