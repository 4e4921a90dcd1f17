/*
 * Fills one cell for a kind of fish, on the collection page or in the list of a run's catch. Both
 * Init methods hand the shared look to Show and then add their own part: the gift for the
 * collection, the worth and number for the catch. Whether a claim action is passed decides the
 * card, the gift and the click together.
 */
namespace Tovrin;

/// <summary>A kind of fish: in the collection with its gift, or in a run's catch with what it is worth.</summary>
public sealed class UIFishInfoCell : Component
{
    private static readonly Color Unknown = Color.Black.Faded(0.4f);

    private List<Picture> Stars = [];
    private Picture imgBg = null!;
    private Picture imgFish = null!;
    private Label txtName = null!;
    private SceneObject RewardObj = null!;
    private Picture imgRewardIcon = null!;
    private Label txtReward = null!;
    private SceneObject ResultObj = null!;
    private SceneObject objNew = null!;
    private Label txtResValue1 = null!;
    private Label txtResValue2 = null!;
    private Label txtRate = null!;

    /// <summary>In the collection.</summary>
    /// <param name="claim">What a click does; null when there is no gift to take.</param>
    public void Init(TableFishData fish, bool hasFish, Action? claim)
    {
        Show(fish, hasFish, claim);
        imgRewardIcon.Sprite = ResourceManager.GetSprite(TableAccess.GetTableItemData(fish.firstRewardType)?.image);
        txtReward.Text = UtilDunmere.IntToHighstring(fish.firstRewardCount);
    }

    /// <summary>In a catch.</summary>
    public void Init(CollectionData data, string key)
    {
        // The key must have a row in the fish table, as nothing here handles a missing one. Points
        // and experience are shown for a single fish, with the number caught beside them: three
        // fish of 10 points read "10" and "×3".
        var fish = TableAccess.GetTableFishData(key)!;
        Show(fish, true, null);
        ResultObj.SetActive(true);
        objNew.SetActive(data.isNew);
        (txtResValue1.Text, txtResValue2.Text, txtRate.Text) = ($"{fish.getPoint}", $"{fish.getExp}", $"×{data.cnt}");
    }

    private void Show(TableFishData fish, bool hasFish, Action? claim)
    {
        // The grade sets how many stars are shown, and owning the fish sets whether they are
        // filled.
        foreach (var (i, star) in Stars.Index())
        {
            star.Object.SetActive(i < fish.fishGrade);
            star.Sprite = ResourceManager.GetSprite(hasFish ? "star" : "star-empty");
        }
        (txtName.Key, imgFish.Sprite, imgFish.Tint) = (fish.nameKey, fish.GetSprite(), hasFish ? Color.White : Unknown);
        imgBg.Sprite = ResourceManager.GetSprite(claim is null ? "card" : "card-hot");
        RewardObj.SetActive(claim is not null);
        // The handler is replaced, not added to, so a cell that is filled again for another fish
        // doesn't keep the click of the one before.
        var button = Get<Button>()!;
        (button.Clicked, button.IsEnabled) = (claim, claim is not null);
    }
}
