namespace Tovrin;

public enum ToastSkinType
{
    None,
    Basic,
    Rhombus,
    Building,
    DungeonRarity0,
    DungeonRarity1,
    DungeonRarity2,
}

/// <summary>A message that rises into its place, stays a moment and fades.</summary>
public class UIToastPopup : Announcement
{
    private const float FadeSeconds = 1, WithdrawSeconds = 0.2f;
    private const float StartHeight = 0.95f;

    private SceneObject rectMain = null!;
    private Picture BgImg = null!;
    private GroupTint CanvasGroup = null!;
    private Label StrText = null!;

    private bool _hasPlate, _isWithdrawn;

    public static string PrefabOf(ToastSkinType skin) => skin switch
    {
        ToastSkinType.None or ToastSkinType.Basic => "UIToastPopup",
        ToastSkinType.Rhombus => "UIRhombusToastPopup",
        ToastSkinType.Building => "UIBuildingToastPopup",
        _ => "UIDungeonToastPopup",
    };

    public override void Withdraw()
    {
        if (_isWithdrawn) return;
        _isWithdrawn = true;
        Tween.StopAll(this);
        Tween.Value(StrText.Tint.A, 0, WithdrawSeconds, SetOpacity, this).OnEnd(Leave);
    }

    /// <param name="bgColor">Tints the plate; black leaves it its own dark, and a clear colour shows the text alone.</param>
    /// <param name="posY">From 0 at the foot of the screen to 1 at its top.</param>
    public virtual void OnEnter(string str, Color bgColor, Color strColor, float posY, ToastSkinType toastSkinType, float duration)
    {
        (_hasPlate, _isWithdrawn) = (bgColor.A > 0, false);
        BgImg.Tint = bgColor.Faded(1) == Color.Black ? Color.White : bgColor.Faded(1);
        (StrText.Text, StrText.Color) = (str, strColor.Faded(1));
        Appear(0);
        Tween.InTurn(
            Tween.Value(0, 1, FadeSeconds, Appear, this).With(Ease.OutQuart),
            Tween.Value(1, 0, FadeSeconds, SetOpacity, this).After(duration).With(Ease.InQuad).OnEnd(Leave));

        void Appear(float part)
        {
            SetOpacity(part);
            rectMain.LocalPosition = new Vector2(0, (0.5f - (posY * float.Lerp(StartHeight, 1, part))) * Canvas.FullSize.Y);
        }
    }

    private void SetOpacity(float opacity)
    {
        StrText.Tint = Color.White.Faded(opacity);
        CanvasGroup.Tint = Color.White.Faded(_hasPlate ? opacity : 0);
    }
}
