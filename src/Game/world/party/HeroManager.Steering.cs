namespace Tovrin;

/// <summary>While the stick is held the anchor runs ahead of the camera, the heroes run after the anchor, and the camera after them.</summary>
public partial class HeroManager
{
    // How fast the camera follows, in parts of the way for each second.
    private const float PressedSpeed = 7.5f;
    private const float FullSpeed = 15;
    private const float ReleasedSpeed = 3.75f;

    /// <summary>The heroes have caught up when their middle is this near.</summary>
    private const float RegroupedDistance = 4;

    /// <summary>Let go, the party takes this last step in the direction of the stick.</summary>
    private const float LastStep = 0.36f;

    private const float ZoomForNotch = 0.75f;

    private SceneObject GroupPointObj = null!;
    private SceneObject Arrow = null!;

    /// <summary>A ring under the leader's feet while he is steered through a crowd of his own.</summary>
    private SceneObject LeaderMark = null!;
    private float _cameraSpeed = 7;
    private Routine? _speedingUp;
    private int _moveCount;

    [ByCode]
    public PartyJoystick Joystick { get; private set; } = null!;

    /// <summary>The camera is pulled to the leader until the heroes have regrouped.</summary>
    public bool CameraHold { get; set; }

    /// <summary>Seconds for which the anchor leads farther ahead.</summary>
    public float HoldTimer { get; set; }

    /// <summary>The heroes stroll about the town: until they have caught up, the leader alone is the party's middle.</summary>
    public bool StayedTown { get; set; }

    /// <summary>The prologue's lesson in walking lowers it for a while.</summary>
    public float MaxDist { get; set; } = 25;

    /// <summary>One step from the anchor in the direction of the stick.</summary>
    public Vector2 GroupPoint => GroupPointObj.Position;

    /// <summary>The stick is held, or the party is on its way to a building or to a monster.</summary>
    public bool IsSteered => Joystick.isPointDown || IsMoving || AutoMove;

    private static SceneObject CameraRig => CameraManager.Instance.Object;

    private void StandStill()
    {
        GroupPointObj.LocalPosition = Vector2.Zero;
        Arrow.SetActive(false);
        LeaderMark.SetActive(false);
    }

    private void Steer()
    {
        var center = GetHeroCenterPos();
        if (HoldTimer > 0) HoldTimer -= Clock.Delta;
        FollowWithCamera(center);
        var isRegrouped = Vector2.DistanceSquared(center, GroupPoint) <= RegroupedDistance * RegroupedDistance;
        JoystickControl();
        foreach (var hero in HeroUnits) hero.UnitBody?.SetSteered(IsSteered);
        if (_moveCount > 0)
        {
            if (isRegrouped) CameraHold = false;
            var lead = GroupPointObj.LocalPosition * UnitManager.Instance.GetReturnDist() * (HoldTimer > 0 ? 1.5f : 1.25f);
            Object.Position = MapManager.Instance.GetCurrentMap().Slide(CameraRig.Position, lead);
        }
        MarkLeader();
        // The arrow hangs on the anchor, which has just moved.
        Arrow.Position = CameraRig.Position + (GroupPointObj.LocalPosition * UnitManager.Instance.GetArrowDist());
    }

    private void MarkLeader()
    {
        var leader = IsSteered && HeroUnits.Count > 1 ? UnitManager.Instance.LeaderHero.OrNull() : null;
        LeaderMark.SetActive(leader?.IsDead() == false);
        if (leader is not null) LeaderMark.Position = leader.Object.Position;
    }

    private void FollowWithCamera(Vector2 center)
    {
        var target = Joystick.isPointDown ? center : Object.Position;
        // On a walk it would pull the anchor back from where that leads, and a fire on the way would keep the party for ever.
        if (IsMoving) CameraHold = false;
        if (CameraHold && UnitManager.Instance.LeaderHero.OrNull() is { } leader) (_cameraSpeed, target) = (FullSpeed, leader.Object.Position);
        CameraRig.Position = Vector2.Lerp(CameraRig.Position, target, Math.Clamp(Clock.PhysicsSeconds * _cameraSpeed, 0, 1));
    }

    /// <summary>The middle of the heroes who follow the anchor; the anchor itself when none does.</summary>
    public Vector2 GetHeroCenterPos()
    {
        var sum = Vector2.Zero;
        _moveCount = 0;
        if (HeroUnits.Count == 0) return Object.Position;
        foreach (var hero in HeroUnits)
            if (!hero.IsDead() && hero.GetCurrentState() is not (UNIT_STATE.TOWN or UNIT_STATE.RETURN_BASE) && !hero.IsFrozen()) Count(hero);
        if (DungeonManager.Instance.Pet is { } pet) Count(pet);
        if (_moveCount == 0) return Object.Position;

        var center = sum / _moveCount;
        if (StayedTown && UnitManager.Instance.LeaderHero.OrNull() is { } leader)
        {
            if (Vector2.Distance(center, leader.Object.Position) >= RegroupedDistance) return leader.Object.Position;
            StayedTown = false;
        }
        return center;

        void Count(UnitActor unit) => (sum, _moveCount) = (sum + unit.Object.Position, _moveCount + 1);
    }

    /// <summary>Turns group point and arrow to where the stick points.</summary>
    public void JoystickControl()
    {
        Arrow.SetActive(Joystick.isPointDown);
        var direction = Joystick.isPointDown && HeroUnits.Count > 0 ? UnitVector(Joystick.Direction) : Vector2.Zero;
        GroupPointObj.LocalPosition = direction;
        if (direction == Vector2.Zero) return;
        GlobalUnit.Body?.CenterLookAt(GlobalUnit.GetCenterPosition() + Joystick.Direction);
        Arrow.LocalRotation = float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X));
    }

    /// <summary>The stick was pressed or let go.</summary>
    public void SetFlag(bool value)
    {
        _speedingUp?.Stop();
        _cameraSpeed = value ? PressedSpeed : ReleasedSpeed;
        if (value)
        {
            _speedingUp = UtilDunmere.WaitSecond(() => _cameraSpeed = FullSpeed, 0.5f);
            return;
        }
        CheckCenter();
        FlagEffect(Object.Position, 0);
    }

    /// <summary>Brings the anchor back to the heroes, where the ground allows it.</summary>
    public void CheckCenter()
    {
        var map = MapManager.Instance.GetCurrentMap();
        var center = GetHeroCenterPos();
        var ahead = center + (UnitVector(GroupPointObj.LocalPosition) * LastStep);
        if (map.IsOpenGround(center)) Object.Position = map.IsOpenGround(ahead) ? ahead : center;
        GroupPointObj.LocalPosition = Vector2.Zero;
    }

    /// <summary>Shows how far the heroes roam around a place.</summary>
    /// <param name="size">0 for the usual distance.</param>
    public void FlagEffect(Vector2 pos, float size) =>
        PoolManager.EffectPool.Spawn<FlagRange>(position: pos)?.StartEffect(size == 0 ? UnitManager.Instance.GetReturnDist() + 1 : size);

    /// <summary>The wheel is the desktop's pinch.</summary>
    public static void PinchZoomInOut()
    {
        if (Pointer.Wheel == 0 || Touches.IsOverWidget) return;
        var camera = CameraManager.Instance;
        camera.SetCameraZoom(CameraManager.ClampCamZoomValue(camera.GetCameraSize() - (Pointer.Wheel * ZoomForNotch)));
    }

    private static Vector2 UnitVector(Vector2 way) => way.Length() <= 0.00001f ? Vector2.Zero : Vector2.Normalize(way);
}
