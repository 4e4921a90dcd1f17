namespace Tovrin;

/// <summary>
/// Leads a newcomer to the target of the quest: a marker on it, or an arrow at the edge of the screen, and dots along the way.
/// It turns itself off as soon as the quest gets on.
/// </summary>
public class Window_ArrowPointer : Component
{
    /// <summary>Seconds between two searches for the target and the way to it.</summary>
    private const float SearchEvery = 0.1f;

    private SceneObject Arrow = null!;

    /// <summary>The two looks of the pointer: above a target on the screen, and at the edge.</summary>
    private SceneObject Marker = null!;
    private SceneObject EdgeArrow = null!;

    private PathDots? _dots;
    private int _startValue;
    private float _searchIn;

    /// <summary>How far the pointer keeps from the sides, and from the bars at the top and the foot.</summary>
    public Vector2 Border { get; set; } = new(20);

    /// <summary>How far the marker stands above its target.</summary>
    public float yMargin { get; set; } = 100;

    public Vector2 Target { get; private set; }

    private static QuestData? Quest => UserDataManager.UserQuest.CurrentQuest;

    /// <summary>Aims at the current quest.</summary>
    public void QuestCheck()
    {
        if (Quest is not { TableQuestData: { } row } quest) return;
        (_startValue, _searchIn, Target) = (quest.value, 0, new Vector2(row.hintPosX, row.hintPosY));
    }

    public void ClearPoints() => _dots.OrNull()?.Clear();

    protected override void OnSwitchedOff() => ClearPoints();

    protected override void OnLateStep()
    {
        if (Quest is not { IsComplete: false, TableQuestData: { } row } quest || quest.value > _startValue || UserDataManager.User.CurrentWorld != 1)
        {
            Object.SetActive(false);
            return;
        }
        if ((_searchIn -= Clock.Delta) <= 0)
        {
            _searchIn = SearchEvery;
            Target = FindTarget(quest, row) ?? Target;
            LayPath();
        }
        if (WorldCamera.Main is { } camera) Point(camera.ToCanvas(Target));
    }

    /// <summary>None when the last target is still the best guess.</summary>
    private static Vector2? FindTarget(QuestData quest, TableQuestData row)
    {
        var map = MapManager.Instance;
        var hint = new Vector2(row.hintPosX, row.hintPosY);
        if (quest.key == QuestKeys.GoHome && !map.IsActiveBonfire()) return map.InstantPortal[1].OrNull()?.Object.Position ?? hint;
        if (quest.key == QuestKeys.HuntBehindPortal)
        {
            var here = HeroManager.Instance.GetHeroCenterPos();
            return map.InstantPortal[0].OrNull()?.Object.Position is { } portal && Vector2.Distance(here, portal) < Vector2.Distance(here, hint) ? portal : hint;
        }
        return row.questType switch
        {
            QUEST_TYPE.MONSTER => map.FindNearUnit(row.questKey)?.Object.Position ?? hint,
            QUEST_TYPE.RESOURCE => map.FindNearResource(quest.Resource ?? default) is var place && place != Vector2.Zero ? place : null,
            _ => hint,
        };
    }

    private void LayPath()
    {
        if (UnitManager.Instance.LeaderHero.OrNull()?.Object.Position is not { } from || Ways.Find(from, Target) is not { Count: > 0 } way) return;
        _dots = _dots.OrNull() ?? new SceneObject("TutorialArrowy").Add<PathDots>();
        _dots.Lay([from, .. way]);
    }

    private void Point(Vector2 onCanvas)
    {
        var screen = Object.Layout!.CanvasBox;
        var (least, most) = (new Vector2(screen.X, screen.Y) + Border, new Vector2(screen.Right, screen.Bottom) - Border);
        var isOnScreen = onCanvas.X > least.X && onCanvas.Y > least.Y && onCanvas.X < most.X && onCanvas.Y < most.Y;
        Marker.SetActive(isOnScreen);
        EdgeArrow.SetActive(!isOnScreen);

        var way = onCanvas - screen.Middle;
        Arrow.LocalRotation = isOnScreen ? 0 : float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        Arrow.LocalPosition = (isOnScreen ? onCanvas.AddY(-yMargin) : Vector2.Clamp(onCanvas, least, most)) - screen.Middle;
    }
}
