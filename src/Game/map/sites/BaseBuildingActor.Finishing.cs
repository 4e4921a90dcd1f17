/*
 * Turns a building site into the finished building. CreateBuilding runs once per site and starts
 * CorCreateBuilding, which raises the building, either restores its record or celebrates it, and
 * then removes the site from the map. The init flag decides between the two: only a new building
 * gets the show, the reward and the save. _raised and _reward link the steps, since BringReward is
 * handed over before the building exists. The awaits in the task take the site's life token, so a
 * cancelled one leaves the remaining steps undone.
 */
namespace Tovrin;

public sealed partial class BaseBuildingActor
{
    /// <summary>
    /// Both the delayed sound and the wait in LiftSheet count from this number, so they stay in
    /// step.
    /// </summary>
    private const int FramesUntilSheetLifts = 55;

    /// <summary>Neighbours rise one after the other.</summary>
    private const float RiseSeconds = 0.5f;

    /// <summary>
    /// The step that PrologueLog gets for each building; a key that isn't listed logs nothing.
    /// </summary>
    private static readonly Dictionary<string, int> PrologueSteps = new() { ["WorldBuilding003801"] = 6, ["WorldBuilding003803"] = 8, ["WorldBuilding099801"] = 10 };

    /// <summary>
    /// Set by the first CreateBuilding, so a second call can't raise the building or give the
    /// reward again.
    /// </summary>
    private bool _create;
    /// <summary>
    /// BringReward takes no arguments and finds the building here. It stays null where Raise found
    /// no template.
    /// </summary>
    private BuildingActor? _raised;

    /// <summary>What the building brings, from the moment it is recorded until the show is over.</summary>
    private IDisposable? _reward;

    /// <summary>
    /// In the defence field the site counts as init, so building there brings neither show nor
    /// reward.
    /// </summary>
    public override void ActionBuilding() => CreateBuilding(MapManager.Instance.CurrentField == FIELD_TYPE.DEFENCE);

    /// <summary>Replaces the site by its building, once.</summary>
    /// <param name="init">It only comes back, or comes with something else: no show, no reward, no save.</param>
    public void CreateBuilding(bool init)
    {
        if (_create) return;
        _create = true;
        // Registered before the task starts. Celebrate disposes it after the show, or
        // CorCreateBuilding at once where no building was raised.
        if (!init) _reward = UserDataManager.Instance.SaveTogetherWith(BringReward);
        if (!init && Key == BuildingKeys.Hearth) SettleAtHearth();
        // AskForReview is static and touches nothing of the site, which may be gone after 2.5
        // seconds.
        if (!init && Key == BuildingKeys.HarbourLamp) UtilDunmere.WaitSecond(AskForReview, 2.5f);
        // Read before the task starts, because the task ends with the release of this site.
        var key = Key;
        WhileAlive(CorCreateBuilding(init, Life));
        if (QuestKeys.AreReadInKorean && key != BuildingKeys.KettleLamp) UIWorldMainView.Current?.ClearQusetArrow();
    }

    /// <summary>With the Hearth come the coat stand and the yard. They are the player's at once; the talk about them follows the show.</summary>
    private static void SettleAtHearth()
    {
        MapManager.Instance.GrantBuilding(BuildingKeys.CoatStand, RiseSeconds);
        // The yard comes after 1 second, the coat stand after half of one. If the yard isn't
        // granted, neither the button nor the tutorial occasion is set here.
        if (!MapManager.Instance.GrantBuilding(BuildingKeys.Yard, 2 * RiseSeconds)) return;
        UserDataManager.User.trBtn = true;
        UserDataManager.UserTutorial.NoteOccasion(TUTORIAL_CONDITION.TRAIN_BTN_FOCUS);
    }

    /// <summary>
    /// Called by Celebrate once the Hearth's show is over; trBtn tells whether the player has the
    /// training button.
    /// </summary>
    private static void ExplainYard()
    {
        if (!UserDataManager.User.trBtn) return;
        UIWorldMainView.Current?.UIRightTab.SetTrainingObj();
        UserDataManager.UserTutorial.CheckTutorial(TUTORIAL_CONDITION.TRAIN_BTN_FOCUS);
    }

    private static void AskForReview()
    {
        if (!UserDataManager.UserTutorial.IsPlaying() && UIReviewPopupView.IsDue)
            UIStateManager.Send(EventMessageKeys.OpenReviewPopup, UIReviewPopupParam.Create(null));
    }

    private async Task CorCreateBuilding(bool init, CancellationToken life)
    {
        var map = MapManager.Instance;
        var building = _raised = Raise(map);
        // Without a building there is no show to wait for. An init call has no reward, hence the
        // null check.
        if (building is null) _reward?.Dispose();
        else
        {
            // A building that comes back takes its level and time from the save; a new one has
            // nothing to restore.
            if (init) building.ResetData(Built.GetBuildingData(Key));
            else await Celebrate(building, life);
            if (map.CurrentField == FIELD_TYPE.DEFENCE) DungeonManager.Instance.CurrentMapData?.BuildingActors.Add(building);
            // Comparing with false lets a missing bonfire through: SetTown is left out only where
            // a bonfire exists and isn't active.
            if (map.BonfireActor?.Activate != false) HeroManager.Instance.SetTown();
        }
        await Delay.NextFrame(life);
        map.RemoveSite(this);
        CameraManager.Instance.ResetActive();
        OnADSkipPackageReSale(init);
        // In the story field the building doesn't stay. Its key is noted, the building is taken
        // off the map and released, and the story hears that it was completed. The return skips
        // the release of the site below.
        if (map.CurrentField == FIELD_TYPE.STORY)
        {
            DungeonManager.Instance.CurrentMapData?.CreateBuildKey.Add(Key);
            if (building is not null && map.BuildingActors.Remove(building)) building.Release();
            GameStateManager.Send(EventMessageKeys.STORY_COMPLETE_BULDING, Key);
            return;
        }
        // LiftSheet starts the flare on this site's own Magicarea, so the site isn't released
        // until the flare has ended.
        await Delay.Until(() => !Magicarea.IsFlaring, life);
        Release();
    }

    /// <summary>Null where the table of kinds names no template.</summary>
    private BuildingActor? Raise(MapManager map)
    {
        if (PoolManager.ActorPool.Spawn<BuildingActor>(Template, Object.Parent, Object.LocalPosition) is not { } building) return null;
        // A lamp and a helper's things are there already; all else rises from the ground.
        if (Kind is not (BuildingCategory.Lamp or BuildingCategory.Helper)) building.Object.LocalScale = Vector2.Zero;
        // Key and tiles are set before AddBuilding, so the map gets a building that already knows
        // both.
        building.Initialize(Key, 0);
        // A new list, so later changes to the site's tiles don't reach the building.
        building.IncludeTiles = [.. IncludeTiles];
        map.AddBuilding(building);
        BuildingUI?.ClearUI();
        return building;
    }

    /// <summary>The show, and what the building brings. The player has earned that even where the show breaks off.</summary>
    private async Task Celebrate(BuildingActor building, CancellationToken life)
    {
        var hud = UIWorldMainView.Current;
        var questBox = hud?.UIMainQuest;
        // Remembered so that a quest box which was hidden before the show stays hidden after it.
        var questBoxWasShown = questBox?.Object.IsSwitchedOn == true;
        try
        {
            questBox?.SetTouch();
            questBox?.Object.SetActive(false);
            hud?.UISpeedUp.Object.SetActive(false);
            HeroManager.Instance.Control = false;
            UIManager.SetBlock(true);
            using (Shows.Begin()) await Show(building, life);
            // An open focus popup keeps the block on.
            if (!OpenPopups.Any(EventMessageKeys.OpenFocusPopup)) UIManager.SetBlock(false);
        }
        catch (Exception error)
        {
            // Control and input come back before the error is looked at, so a broken show can't
            // leave the player locked. Cancellation is thrown on and skips the rest of the method;
            // another error is only logged, and the reward and save still follow.
            HeroManager.Instance.Control = true;
            UIManager.SetBlock(false);
            questBox?.Object.SetActive(questBoxWasShown);
            if (error is OperationCanceledException) throw;
            Log.Error($"The show for {Key} broke off: {error}");
        }
        await Delay.NextFrame(life);
        _reward?.Dispose();
        UserBuilding.Save();
        questBox?.Object.SetActive(questBoxWasShown);
        hud?.UISpeedUp.OnEnter();
        if (Key == BuildingKeys.Hearth) ExplainYard();
    }

    /// <summary>
    /// Handed to SaveTogetherWith as a callback. StartEvent lets the new building begin, such as a
    /// first producer filling its stock; the quest, event and shop notices go out even if no
    /// building was raised.
    /// </summary>
    private void BringReward()
    {
        _raised?.StartEvent();
        // In the prologue, WorldBuilding003803 logs step 8.
        if (UserDataManager.User.IsPrologue() && PrologueSteps.TryGetValue(Key, out var step)) PrologueManager.Instance.PrologueLog(step);
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.BUILD, 1, Key);
        // Not awaited, so a slow answer doesn't hold up the rest.
        UserDataManager.UserEvent.OnStartTovrinRace(Key).Forget();
        UIStateManager.Send(EventMessageKeys.SHOP_BUILD, Key);
    }

    /// <summary>
    /// A lamp only lifts its sheet and announces itself later. The other kinds announce first, hide
    /// what is left of the site and play the completion effect, and get control back at the end.
    /// </summary>
    private async Task Show(BuildingActor building, CancellationToken life)
    {
        _hero?.SetAnim(Animator.Idle);
        _hero?.HelpTalk();
        EndBuildEffect();
        var news = Kind switch { BuildingCategory.Helper => "LocalizeHelperJoins", BuildingCategory.Lamp => "LocalizeLampLit", _ => "LocalizeBuildingDesc000000" };
        var text = UtilDunmere.LocalizeFormat(news, DisplayName);
        if (Kind == BuildingCategory.Lamp)
        {
            await LiftSheet(life);
            // While the sheet flies, it would lie over the land that comes to light.
            UtilDunmere.WaitSecond(() => Announce(text), FlyingSheet.Seconds);
            return;
        }
        Announce(text);
        // A camp keeps its site object on and hides only the preview and walls, since its NpcActor
        // is switched on here. A helper's site stays on as well; the other kinds hide the whole
        // site.
        if (Kind == BuildingCategory.Camp)
        {
            PreviewObj.SetActive(false);
            Walls.Object.SetActive(false);
            NpcActor?.SetActive();
        }
        else if (Kind != BuildingCategory.Helper) Object.SetActive(false);

        SoundManager.OnPlay("SFX_0003");
        // The effect appears at the helper's HeroObj or at the centre of a visitor. Where that is
        // null, and for the other kinds, it appears at the building.
        var parent = Kind switch { BuildingCategory.Helper => HeroObj, BuildingCategory.Visitor => building.NpcActor?.Center, _ => null };
        var effect = PoolManager.EffectPool.Spawn<EffectActor>("BuildCompleteEffect", null, (parent ?? building.Object).Position);
        try
        {
            if (effect is not null) SetEffectTransform(effect, Kind);
            // The last of the Hearth's neighbours wants to be seen, too.
            await Delay.Seconds(Key == BuildingKeys.Hearth ? 1 + RiseSeconds : 1, life);
        }
        finally
        {
            // In the finally, so the effect also goes back to the pool when the wait is cancelled.
            PoolManager.EffectPool.Despawn(effect);
        }
        HeroManager.Instance.Control = true;
    }

    /// <summary>The lamp is lit and the sheet whisks off; control comes back when it is gone.</summary>
    private async Task LiftSheet(CancellationToken life)
    {
        Magicarea.Flare();
        SoundManager.OnPlayWaitFrame("SFX_0005", 0, false, FramesUntilSheetLifts);
        CameraManager.Instance.CameraMoveZoom(Object.Position, CameraManager.DEFAULT_CAMERA, 0.25f, 0.25f, Ease.Linear).Forget();
        // 56 frames, one more than the sound waits, so the fog is removed just after the sound is
        // due.
        await Delay.Frames(FramesUntilSheetLifts + 1, life);
        // RemoveFog reports its end through a callback; the flag turns that into something to wait
        // for, and life can still end the wait.
        var lifted = false;
        MapManager.Instance.RemoveFog(IncludeTiles, () => lifted = true);
        await Delay.Until(() => lifted, life);
    }

    /// <summary>
    /// Lifts and scales the effect by kind: for a bell pull, up by 0.25 and to a scale of 0.75. The
    /// lift is added to the present position, so a second call on the same effect would raise it
    /// again.
    /// </summary>
    private static void SetEffectTransform(EffectActor effect, int category)
    {
        var (up, scale) = category switch
        {
            BuildingCategory.Helper => (0.2f, 0.5f),
            BuildingCategory.Keyhole or BuildingCategory.Cupboard => (1, 1),
            BuildingCategory.BellPull => (0.25f, 0.75f),
            BuildingCategory.Statue or BuildingCategory.RoomStatue => (2, 1),
            BuildingCategory.Visitor => (0, 0.5f),
            _ => (0.5f, 1f),
        };
        effect.Object.LocalPosition += new Vector2(0, up);
        effect.Object.LocalScale = new Vector2(scale);
    }

    /// <summary>
    /// The offer appears only for a new building, when the player's TableIndex is among the listed
    /// values, each rounded first, and the building is the one named in the second define. If the
    /// first define is missing, the list is empty and nothing appears.
    /// </summary>
    private void OnADSkipPackageReSale(bool isInit)
    {
        if (isInit) return;
        var tableSets = TableAccess.GetTableDefineData("Define_AD_SKIP_POPUP_TABLE_INDEX")?.value ?? [];
        if (tableSets.Any(set => UtilDunmere.ToIntRound(set) == FirebaseManager.Instance.TableIndex)
            && TableAccess.GetTableDefineData("Define_AD_SKIP_RESALE_BUILDING")?.strVal.GetFirst() == Key)
            UserDataManager.UserShop.OnDisplayADSkipPopup(true);
    }
}
