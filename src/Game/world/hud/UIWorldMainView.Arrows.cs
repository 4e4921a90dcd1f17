using System.Collections;

namespace Tovrin;

/// <summary>The two things that point the way: the guide of the first quests, and the arrow to something off the screen.</summary>
public partial class UIWorldMainView
{
    private const int LastGuidedLevel = 10;
    private const int LastGuidedQuest = 15;

    /// <summary>The one later quest that is guided again.</summary>
    private const int LateGuidedQuest = 106;
    private const float TurnsPerSecond = 360;

    /// <summary>Building one of these ends the guide to it.</summary>
    private static readonly string[] GuidedSites =
        [BuildingKeys.Crock, "WorldBuilding003000", BuildingKeys.FirstLamp, BuildingKeys.Hearth, BuildingKeys.Yard, "WorldBuilding003002", UnlockSequence.Pub];

    private SceneObject ArrowObj = null!;
    private SceneObject BoxObj = null!;
    private Picture ArrowIcon = null!;
    private bool _isGuideStarted;

    public Window_ArrowPointer TutorialArrow { get; set; } = null!;

    /// <summary>The current quest of a player who is new enough to be guided.</summary>
    private static TableQuestData? NewcomersQuest =>
        UserDataManager.User is { CurrentWorld: 1, Level: <= LastGuidedLevel } ? UserDataManager.UserQuest.CurrentQuest?.TableQuestData : null;

    /// <summary>When the opening fade has ended; once a run.</summary>
    public void InitQuestCheck()
    {
        if (NewcomersQuest is not { } quest) return;
        var show = quest.index <= LastGuidedQuest && !_isGuideStarted;
        _isGuideStarted |= show;
        Guide(show);
    }

    public void QuestCheck()
    {
        if (NewcomersQuest is { } quest) Guide(quest.index is <= LastGuidedQuest or LateGuidedQuest && quest.hintPos != Vector3.Zero);
    }

    /// <summary>A building was made.</summary>
    public void ClearQusetArrow()
    {
        if (NewcomersQuest is { } quest && GuidedSites.Contains(quest.questKey)) DisableTutorialArrow();
    }

    public void ClearQuestDirect() => DisableTutorialArrow();

    public void DisableTutorialArrow() => TutorialArrow.Object.SetActive(false);

    public void ArrowTarget(SceneObject target, string icon = "treasure-gold")
    {
        StopArrowTarget();
        ArrowIcon.Sprite = ResourceManager.GetSprite(icon);
        StartRoutine(CorArrowTarget(target));
    }

    public void StopArrowTarget()
    {
        StopRoutines();
        ArrowObj.SetActive(false);
    }

    private void Guide(bool show)
    {
        TutorialArrow.Object.SetActive(show);
        if (show) TutorialArrow.QuestCheck();
    }

    private IEnumerator CorArrowTarget(SceneObject target)
    {
        while (!target.IsDestroyed)
        {
            var camera = CameraManager.Instance;
            ArrowObj.SetActive(!camera.IsCameraRange(target));
            if (ArrowObj.IsSwitchedOn) PointTo(target.Position - camera.Object.Position);
            yield return null;
        }
        ArrowObj.SetActive(false);
    }

    /// <summary>Puts the arrow on the edge in that direction and turns it there; its picture stays upright.</summary>
    private void PointTo(Vector2 way)
    {
        var direction = way.Length() > 0.00001f ? Vector2.Normalize(way) : Vector2.Zero;
        (ArrowObj.Layout!.CenterX, ArrowObj.Layout.CenterY) = (new Length(0, direction.X / 2), new Length(0, -direction.Y / 2));
        var turn = MathF.IEEERemainder(float.RadiansToDegrees(MathF.Atan2(-direction.Y, direction.X)) - ArrowObj.LocalRotation, 360);
        ArrowObj.LocalRotation += Math.Clamp(turn, -TurnsPerSecond * Clock.Delta, TurnsPerSecond * Clock.Delta);
        BoxObj.LocalRotation = -ArrowObj.LocalRotation;
    }
}
