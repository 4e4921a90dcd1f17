namespace Tovrin;

/// <summary>Warns of a boss.</summary>
public class UIBossWarnToastPopup : Announcement
{
    private const float Seconds = 1.5f;

    public void OnEnter() => Tween.Wait(Seconds, Leave, this);
}
