using System.Collections;

namespace Tovrin;

// Whoever gets no further up the road hears again how to, and is shown where the next stop is.
public partial class PrologueManager
{
    /// <summary>Quiet seconds without any progress until he is told, and then between two times.</summary>
    private const int Patience = 12, Repeat = 15;

    /// <summary>By how much he must get nearer for it to count.</summary>
    private const float Progress = 0.5f;
    private const string Speaker = "Hero_Aldric_Icon", HowToWalk = "LocalizePrologueTalk000000", LightTheLamp = "LocalizePrologueTalk000005";

    private bool _isWayShown;

    private static bool CanWalk => Party is { Control: true, IsMoving: false } && !Party.HeroUnits.Exists(static hero => hero.IsAttacking) && OpenPopups.Window is null;

    private IEnumerator CorGuide()
    {
        for (var (stop, nearest, waited) = ((Component?)null, 0f, 0); ;)
        {
            yield return Wait.Seconds(1);
            var next = NextStop();
            var away = next is null ? 0 : Vector2.Distance(Party.GetHeroCenterPos(), next.Object.Position);
            if (next is null || next != stop || away < nearest - Progress)
            {
                (stop, nearest, waited) = (next, away, 0);
                HideWay();
                continue;
            }
            if (_isWayShown && !_isFlagShown) Party.FlagEffect(next.Object.Position, 3);
            if (!CanWalk || ++waited < Patience) continue;

            if (!_isWayShown) UIWorldMainView.Current?.ArrowTarget(next.Object, "story-flag");
            _isWayShown = true;
            if ((waited - Patience) % Repeat == 0) UIStateManager.Send(EventMessageKeys.DIALOG_POPUP, next is FootSwitch ? HowToWalk : LightTheLamp, Speaker);
        }
    }

    /// <summary>The prologue is one road: of the steps and the lamp that are left, the one nearest to its beginning. Who waits by the way may be left there.</summary>
    private static Component? NextStop()
    {
        var (map, start) = (MapManager.Instance, MapManager.Instance.GetInitPosition());
        var lamps = map.BaseBuildingActors.Where(static site => site.TableWorldBuildingData?.Kind() == BuildingCategory.Lamp && !UserDataManager.UserBuilding.IsBuild(site.Key));
        return Scene.Roots.SelectMany(static root => root.GetAllBelow<FootSwitch>()).Concat<Component>(lamps).MinBy(stop => Vector2.DistanceSquared(stop.Object.Position, start));
    }

    private void HideWay()
    {
        if (_isWayShown) UIWorldMainView.Current?.StopArrowTarget();
        _isWayShown = false;
    }
}
