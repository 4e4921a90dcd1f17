namespace Tovrin;

/// <summary>Clicking and steering.</summary>
public sealed partial class MachinePlayer
{
    /// <summary>How far the mouse is pulled from where it went down.</summary>
    private const float Pull = 70;

    /// <summary>Where the mouse went down to steer; null while it is up.</summary>
    private Vector2? _grip;
    private (Vector2 Place, double Time) _lastMove;

    /// <summary>The hero whom it is going back for.</summary>
    private UnitActor? _straggler;

    /// <summary>Buttons that it has pressed.</summary>
    internal int Presses { get; private set; }

    /// <returns>Whether there was such a button.</returns>
    internal async Task<bool> Press(Button? button)
    {
        if (button is null) return false;
        Retrace(button.Name);
        await LetGo();
        Presses++;
        await Finish(_hand.Click(button.Object));
        _standstill.NotePress();
        return true;
    }

    /// <summary>Something is being shown that a press would end: nobody watches that a hundred times.</summary>
    internal static bool IsBored => Shows.IsOn && !Shows.IsHurried && !IsInLesson;

    /// <summary>Where nothing is that it could press by mistake.</summary>
    internal async Task TapAnywhere()
    {
        await LetGo();
        await Finish(_hand.Click(new Vector2(8, 1000)));
        _standstill.NotePress();
    }

    internal async Task GoBack()
    {
        await LetGo();
        await Finish(_hand.Tap(Key.Escape));
        _standstill.NotePress();
    }

    internal async Task LetGo()
    {
        if (_grip is null) return;
        _grip = null;
        await Finish(_hand.Release(), 0);
    }

    /// <summary>Buttons answer a moment after the click.</summary>
    private static async Task Finish(Hand hand, double pause = 0.3)
    {
        await Delay.Until(() => hand.IsIdle);
        await Delay.RealSeconds(pause);
    }

    /// <summary>Holds the stick towards the next bend of the way, and lets go on arrival.</summary>
    /// <param name="fights">Whether the heroes may strike at beasts that hold them up.</param>
    /// <returns>Whether the party is there.</returns>
    private async Task<bool> WalkTo(Vector2 goal, float nearEnough = 2, bool fights = true)
    {
        if (!fights || (_straggler ??= Eyes.Straggler) is not { } hero) return await Steer(goal, nearEnough, fights);
        if (!hero.Exists() || hero.IsDead() || !UnitManager.Instance.HeroUnits.Contains(hero)) _straggler = null;
        else if (await Steer(hero.Object.Position, 3, fights))
        {
            _straggler = null;
            await Delay.RealSeconds(4);
        }
        return false;
    }

    private async Task<bool> Steer(Vector2 goal, float nearEnough, bool fights)
    {
        var way = Ways.Find(Eyes.Here, StageTowards(goal));
        var end = way is [.., var last] && Vector2.Distance(last, goal) < 3 ? last : goal;
        if (Vector2.Distance(Eyes.Here, goal) <= nearEnough || Vector2.Distance(Eyes.Here, end) <= 0.6f)
        {
            await LetGo();
            return true;
        }

        // The game lets go of the stick for a talk or a trip: then it is taken anew.
        if (!HeroManager.Instance.Joystick.isPointDown) await LetGo();
        if (_grip is null && (_grip = Eyes.FreePlace()) is { } place) _hand.MoveTo(place).Press();
        if (_grip is not { } grip) return false;
        var bend = way.FirstOrDefault(static corner => Vector2.Distance(corner, Eyes.Here) > 1, goal);
        var (direction, isCaught) = (Vector2.Normalize(bend - Eyes.Here), IsCaught());
        if (isCaught && fights && await FightOn())
        {
            await Delay.RealSeconds(4);
            return false;
        }
        // Heroes on both sides of something find together again when they are left alone.
        if (isCaught && fights && Eyes.IsPartySplit)
        {
            await LetGo();
            await Delay.RealSeconds(8);
            return false;
        }
        if (isCaught) direction = Vector2.Transform(direction, Matrix3x2.CreateRotation(Chance.Range(1.5f, 4.8f)));
        await Finish(_hand.MoveTo(grip + (direction * new Vector2(Pull, -Pull))), isCaught ? 0.8 : 0);
        return false;
    }

    /// <summary>Steering hasn't moved the party for a while: beasts hold it, or it is caught in a nook.</summary>
    private bool IsCaught()
    {
        var waited = Clock.RealTime - _lastMove.Time;
        if (waited < 2) return false;
        var isCaught = waited < 3 && Vector2.Distance(Eyes.Here, _lastMove.Place) < 1;
        _lastMove = (Eyes.Here, Clock.RealTime);
        return isCaught;
    }
}
