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
public class UIToastPopup : Component
{
    private const float FadeSeconds = 1;
    private const float StartHeight = 0.95f;

    private SceneObject rectMain = null!;
    private Picture BgImg = null!;
    private GroupTint CanvasGroup = null!;
    private Label StrText = null!;

    public bool Says(string str) => StrText.Text == str;

    public void Leave()
    {
        Tween.StopAll(this);
        PoolManager.UIPool.Despawn(this);
    }

    /// <param name="bgColor">Tints the plate; black leaves it its own dark, and a clear colour shows the text alone.</param>
    /// <param name="posY">From 0 at the foot of the screen to 1 at its top.</param>
    public virtual void OnEnter(string str, Color bgColor, Color strColor, float posY, ToastSkinType toastSkinType, float duration)
    {
        var hasPlate = bgColor.A > 0;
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

        void SetOpacity(float opacity)
        {
            StrText.Tint = Color.White.Faded(opacity);
            CanvasGroup.Tint = Color.White.Faded(hasPlate ? opacity : 0);
        }
    }
}
