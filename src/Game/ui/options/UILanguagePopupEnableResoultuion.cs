namespace Tovrin;

/// <summary>For rows of the language list that come once its layout stands: it shows them, and moves down by their height.</summary>
public sealed class UILanguagePopupEnableResoultuion : Component
{
    private const float RowHeight = 73;

    public List<SceneObject> EnableObjects { get; set; } = [];

    protected override void OnSwitchedOn() => UtilDunmere.WaitFrame(() =>
    {
        if (IsDestroyed) return;
        EnableObjects.ForEach(static row => row.SetActive(true));
        Object.LocalPosition = new Vector2(0, RowHeight * EnableObjects.Count);
    }, 2);
}
