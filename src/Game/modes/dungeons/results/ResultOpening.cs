using System.Collections;

namespace Tovrin;

/// <summary>How a result comes in: the picture of a win or a loss springs up, then the sheet below it appears.</summary>
public sealed class ResultOpening : Component
{
    private const float Seconds = 1;
    private const float HurriedSpeed = 5;

    private SceneObject WinObj = null!;
    private SceneObject LoseObj = null!;
    private Label WinText = null!;
    private GroupTint Sheet = null!;
    private Picture Chest = null!;

    private float _speed;

    /// <param name="titleKey">Of a win.</param>
    public void Play(bool isWin, string titleKey, Action onEnd)
    {
        (_speed, WinText.Key) = (1, titleKey);
        WinObj.SetActive(isWin);
        LoseObj.SetActive(!isWin);
        SoundManager.OnPlay(isWin ? "SFX_0013" : "SFX_0010");
        StartRoutine(CorPlay(isWin ? WinObj : LoseObj, onEnd));
    }

    public void Hurry() => _speed = HurriedSpeed;

    private IEnumerator CorPlay(SceneObject picture, Action onEnd)
    {
        for (var part = 0f; part < 1; part += Clock.Delta * _speed / Seconds)
        {
            Show(picture, part);
            yield return null;
        }
        Show(picture, 1);
        onEnd();
    }

    private void Show(SceneObject picture, float part)
    {
        // Whoever asked fills the row at once, or a moment later.
        if (Sheet.Object.GetAllBelow<RewardRow>(alsoInactive: false) is [var row, ..]) Chest.Sprite = ResourceManager.GetSprite(row.Cells.Count > 0 ? "result-chest" : "result-chest-empty");
        picture.LocalScale = new Vector2(Ease.OutBack.At(Math.Min(1, part * 2.5f)));
        Sheet.Tint = Color.White.Faded(Math.Clamp((part - 0.3f) * 3, 0, 1));
    }
}
