namespace Tovrin;

/// <summary>A symbol on a reel.</summary>
public sealed class UIIdleRewardCell : Component
{
    /// <summary>One for each symbol, with its ground and its icon.</summary>
    private List<SceneObject> icons = [];

    public void SetData(int rewardType)
    {
        foreach (var (symbol, icon) in icons.Index()) icon.SetActive(symbol == rewardType);
    }
}
