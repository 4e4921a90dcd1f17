namespace Tovrin;

/// <summary>Something that a skill grows into, with what it takes to get there.</summary>
public sealed class SkillStageLine : Component
{
    private Label DescText = null!;
    private Label LevelText = null!;
    private SceneObject LockObj = null!;
    private SceneObject CheckObj = null!;

    public void Show(string text, string condition, bool isReached)
    {
        (DescText.Text, LevelText.Text) = (text, condition);
        DescText.Color = ColorSet.ItemNormalTextColor;
        Get<Picture>()!.Sprite = ResourceManager.GetSprite(isReached ? "card-hot" : "card-done");
        LockObj.SetActive(!isReached);
        CheckObj.SetActive(isReached);
    }
}
