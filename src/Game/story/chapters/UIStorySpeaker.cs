namespace Tovrin;

public enum SpeakerType
{
    None,
    Speak,
    Listen,

    /// <summary>He has spoken, and speaks on.</summary>
    Stay,
}

/// <summary>One side of a talk. Who speaks steps into the light; who listens stands back.</summary>
public sealed class UIStorySpeaker : Component
{
    private const string Lettice = "Unit000590";
    private const float Seconds = 0.15f;

    private Picture imgSpeaker = null!;
    private Label txtSpeaker = null!;
    private SceneObject Figure = null!;
    private SceneObject NamePlate = null!;

    private string unitKey = "";

    public SpeakerType type { get; private set; }

    /// <param name="speakerUnitKey">Who says the line.</param>
    /// <param name="unitKey">Who stands on this side.</param>
    /// <param name="beforeKey">Who said the line before.</param>
    public static SpeakerType GetType(string speakerUnitKey, string unitKey, string beforeKey) => unitKey.Length == 0 ? SpeakerType.None
        : beforeKey.Length > 0 && unitKey.Contains(beforeKey, StringComparison.Ordinal) && speakerUnitKey.Contains(beforeKey, StringComparison.Ordinal) ? SpeakerType.Stay
        : speakerUnitKey.Contains(unitKey, StringComparison.Ordinal) ? SpeakerType.Speak : SpeakerType.Listen;

    public void OnRefresh(string curSpeaker, string key, string beforeKey)
    {
        var pose = GetType(curSpeaker, key, beforeKey);
        if (pose == type && unitKey.Contains(key, StringComparison.Ordinal)) return;
        (unitKey, type) = (key, pose);
        ShowPose();
        if (TableAccess.GetTableUnitData(key) is { } unit) (imgSpeaker.Sprite, txtSpeaker.Key) = (ResourceManager.GetSprite(key == Lettice ? "Hero_200_Idle_1" : unit.image), unit.name);
    }

    private void ShowPose()
    {
        var speaks = type is SpeakerType.Speak or SpeakerType.Stay;
        Figure.SetActive(type != SpeakerType.None);
        NamePlate.SetActive(speaks);
        Tween.StopAll(Figure);
        Tween.Scale(Figure, speaks ? 1 : 0.88f, Seconds).With(Ease.OutBack);
        imgSpeaker.Tint = speaks ? Color.White : Color.Rgb(0x8A7C94);
    }
}
