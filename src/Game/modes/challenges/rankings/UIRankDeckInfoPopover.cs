namespace Tovrin;

/// <summary>The faces of the party that made a score.</summary>
public sealed class UIRankDeckInfoPopover : UIBasePopover
{
    private const int MostInRow = 4;

    private List<Picture> DeckImages = [];
    private List<SceneObject> goes = [];
    private Grid GridLayout = null!;

    /// <param name="arrays">The categories of the heroes' units.</param>
    public override void OnEnterRank(int[] arrays)
    {
        GridLayout.Columns = Math.Clamp(arrays.Length, 1, MostInRow);
        foreach (var (index, slot) in goes.Index())
        {
            slot.SetActive(index < arrays.Length);
            if (index < arrays.Length) DeckImages[index].Sprite = ResourceManager.GetSprite(UtilDunmere.GetUserHeroIcon(arrays[index], 0));
        }
    }
}
