namespace Tovrin;

/// <summary>The hint: the camera visits the quest's target, and a party that is far away is offered the way there.</summary>
public partial class UIMainQuest
{
    /// <summary>Cells from the target within which a dust sheet counts as over it.</summary>
    private const int FogNearTarget = 5;

    private WorldUIQuest? _marker;
    private bool _isHinting;

    /// <summary>The running hint was ended: by a tap, by the journey, or from outside.</summary>
    private bool _isTouched = true;

    private static bool IsMainWorld => UserDataManager.GetCurWorldType() == WORLD_TYPE.MAIN;

    public void OnClickHint()
    {
        TutorialFinger.SetActive(false);
        if (HeroManager.IsHeldByCamp() || !HeroManager.Instance.Control || Quest is not { TableQuestData: { } row } quest) return;
        var map = MapManager.Instance;
        var place = new Vector2(row.hintPosX, row.hintPosY);

        if (row.questType == QUEST_TYPE.RESOURCE) ShowOrTell(FindResource(quest, place), true, row);
        else if (row.questType == QUEST_TYPE.MONSTER && !map.IsActiveBonfire() && map.FindNearUnit(row.questKey) is { } unit) HintMove(unit.Object.Position, true);
        else if (place != Vector2.Zero && IsMainWorld && quest.key == QuestKeys.OpenWorldMap)
            UIStateManager.Send(EventMessageKeys.OpenWorldMapPopup, UIWorldMapPopupParam.Create(tutorial: false, tab: 1, storyBtn: true, forceCloseLock: false));
        else ShowOrTell(place, row.isHintUI, row);
    }

    /// <param name="ui">Whether a marker bounces there.</param>
    public void HintMove(Vector2 target, bool ui)
    {
        if (!_isHinting) CorHintMove(target, ui).Forget();
    }

    /// <summary>The player has seen enough: the camera comes back.</summary>
    public void EndLook() => _isTouched = true;

    /// <summary>Ends a running hint at once: the party has something else to do.</summary>
    public void SetTouch()
    {
        if (_isTouched || Quest is null) return;
        _isTouched = true;
        EndHint();
    }

    /// <summary>Where none grows near the party, the quest knows a place.</summary>
    private static Vector2 FindResource(QuestData quest, Vector2 place)
    {
        var near = MapManager.Instance.FindNearResource(quest.Resource ?? default);
        return near == Vector2.Zero && IsMainWorld ? place : near;
    }

    private void ShowOrTell(Vector2 place, bool marker, TableQuestData row)
    {
        if (place == Vector2.Zero) UIManager.ShowToast(UtilDunmere.Localize(row.hintStr));
        else HintMove(place, marker);
    }

    private async Task CorHintMove(Vector2 target, bool marker)
    {
        var (party, camera, map) = (HeroManager.Instance, CameraManager.Instance, MapManager.Instance.WorldMap);
        _isHinting = true;
        party.Control = false;
        party.Joystick.Object.SetActive(false);
        try
        {
            _marker = marker ? PoolManager.WorldUIPool.Spawn<WorldUIQuest>() : null;
            _marker?.OnEnter(target);
            var isNear = WakeUp(map, target);
            using (Shows.Begin()) await camera.CameraMoveZoom(target, CameraManager.DEFAULT_CAMERA, isNear ? 0.4f : 0.75f, 0, isNear ? Ease.Linear : Ease.InOutQuad);
            MapManager.Instance.SetCurrentMapActive(target);

            // A drag that begins before the camera is back steers as soon as it is.
            party.Joystick.Object.SetActive(true);
            _isTouched = false;
            if (OfferJourney(target)) await Delay.Until(() => _isTouched);
            else await WaitForTouch();

            // Whoever ended the hint from outside has taken over the party and the camera.
            if (!_isHinting || party.IsMoving) return;
            MapManager.Instance.SetCurrentMapActive(party.Object.Position);
            using var show = Shows.Begin();
            await camera.CameraMoveZoom(party.GroupPoint, CameraManager.DEFAULT_CAMERA, isNear ? 0.75f : 1.5f, 0, isNear ? Ease.Linear : Ease.InOutQuad, takesTouches: true);
        }
        finally
        {
            _isTouched = true;
            if (_isHinting) EndHint();
        }
    }

    /// <summary>On open ground a press only ends the look, and so do the keys to walk and to confirm with. Anything else does its work first, and its place must not slip away under it.</summary>
    private async Task WaitForTouch()
    {
        var caption = UIWorldMainView.Current?.HintCaption;
        caption?.SetActive(true);
        await Delay.Until(() => _isTouched || Pointer.WentUp || HeroManager.Instance.IsMoving || (Pointer.WentDown && !Touches.IsOverWidget)
            || PartyJoystick.KeyWay() != Vector2.Zero || ConfirmKeys.WereStruck);
        if (Pointer.WentUp) await Delay.Seconds(UIButtonBase.AnswerSeconds);
        _isTouched = true;
        caption.OrNull()?.SetActive(false);
    }

    /// <summary>Shows the map at the target, with the label of a site there; true when it is one of the chunks around the party.</summary>
    private static bool WakeUp(MapGenerator map, Vector2 target)
    {
        var cell = map.GetCell(target);
        var (row, column) = (Math.Abs(cell.X / map.TileRow), Math.Abs(cell.Y / map.TileColumn));
        var isNear = map.NearMaps.Contains(column + (row * 1000));
        map.SetTargetMapActive(row, column);
        MapManager.Instance.BaseBuildingActors.Find(site => Vector2.Distance(site.Object.Position, target) <= 2)?.ResetUI();
        return isNear;
    }

    /// <summary>False when the party can walk there.</summary>
    private bool OfferJourney(Vector2 target)
    {
        if (!IsMainWorld || Quest is not { } quest || QuestEx.IsExceptQstNaviTarget(quest.key) || UnitManager.Instance.LeaderHero.OrNull() is not { } leader) return false;
        var text = "LocalizeTutorialUI000001";
        if (MapManager.Instance.IsFogTile(target, FogNearTarget))
        {
            var known = TableAccess.GetTableQuestData(QuestEx.GetPreviousQuest(quest.key) ?? "");
            var place = known is null ? leader.Object.Position : new Vector2(known.hintPosX, known.hintPosY);
            // Who stands nearer already would only be led away.
            if (Vector2.Distance(place, target) >= Vector2.Distance(leader.Object.Position, target)) return false;
            (text, target) = ("LocalizeTutorialUI000002", place);
        }
        if (target == Vector2.Zero) target = leader.Object.Position;
        var way = UnitBody.CalculatePathDistance(leader.Object.Position, target, budget: int.MaxValue);
        if (way <= UtilDunmere.DefineInt("Define_QUEST_AUTO_TELEPORT_MIN_DISTANCE")) return false;

        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Create(
            UtilDunmere.Localize("LocalizeTutorialUI000000"), UtilDunmere.Localize(text), () => Travel(target).Forget(), () => _isTouched = true, anim: true).ByKey());
        return true;
    }

    private async Task Travel(Vector2 target)
    {
        HeroManager.Instance.Control = false;
        try
        {
            await UnitManager.Instance.CorTeleporTargetPos(target, null, true, null, 0.125f, 0.5f);
            MapManager.Instance.BonfireActor.OrNull()?.InactiveBonfire();
        }
        finally
        {
            _isTouched = true;
        }
    }

    private void EndHint()
    {
        var party = HeroManager.Instance;
        _isHinting = false;
        if (UserDataManager.UserQuest.IsCurrent(QuestKeys.GoHome) && !MapManager.Instance.IsActiveBonfire()) UIFocusBoxPopupParam.Show(EventMessageKeys.FOCUS_RETURN);
        MapManager.Instance.SetCurrentMapActive(party.Object.Position);
        if (_marker is not null) PoolManager.WorldUIPool.Despawn(_marker);
        _marker = null;
        party.Control = true;
        party.Joystick.Object.SetActive(true);
    }
}
