/*
 * Announces a newly caught fish by its name, description, picture and stars. The param carries
 * only the fish's key; the view looks the fish up in the table when it enters, and closes itself a
 * frame later if there is none.
 */
namespace Tovrin;

/// <summary>Shows a fish that was never caught before.</summary>
public class UIFishDiscoverPopupParam : UIBasePopupParam<UIFishDiscoverPopupParam>
{
    public string key { get; set; } = "";

    public static UIFishDiscoverPopupParam Create(string key)
    {
        var param = Create();
        param.key = key;
        return param;
    }

    /// <summary>
    /// Drops the key, so that a param that is initialised again doesn't carry its earlier fish
    /// along.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        key = "";
    }

    public override void Sample(SampleContent content) => key = content == SampleContent.Longest ? "CoFish116" : "CoFish109";
}

public class UIFishDiscoverPopupModel : UIBasePopupModel<UIFishDiscoverPopupParam>;

[OpenedBy(EventMessageKeys.OpenFishDiscoverPopup)]
public class UIFishDiscoverPopupState : UIBasePopupState<UIFishDiscoverPopupModel, UIFishDiscoverPopupView>;

public class UIFishDiscoverPopupView : UIBasePopupView<UIFishDiscoverPopupModel>
{
    private List<SceneObject> starts = [];
    private Label txtName = null!;
    private Label txtDesc = null!;
    private Picture imgFish = null!;

    public override void OnEnter(UIFishDiscoverPopupModel model)
    {
        base.OnEnter(model);
        // The check comes before the sound and the labels, so a key without a table row plays and
        // fills in nothing.
        if (TableAccess.GetTableFishData(model.Param.key) is not { } fish)
        {
            // It only counts as open once it has entered.
            UtilDunmere.WaitFrame(CloseSelf, 1);
            return;
        }
        SoundManager.OnPlay("SOUND_FISHING_0000");
        // A fish of grade 3 lights the stars at 0, 1 and 2 and hides the rest.
        foreach (var (i, star) in starts.Index()) star.SetActive(i < fish.fishGrade);
        (txtName.Key, txtDesc.Key, imgFish.Sprite) = (fish.nameKey, fish.descKey, fish.GetSprite());
    }
}
