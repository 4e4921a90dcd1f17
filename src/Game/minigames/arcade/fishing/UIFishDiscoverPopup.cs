namespace Tovrin;

/// <summary>Shows a fish that was never caught before.</summary>
public class UIFishDiscoverPopupParam : UIBasePopupParam<UIFishDiscoverPopupParam>
{
    public string key { get; set; } = "";

    /// <summary>The whole catch, whose result comes after this.</summary>
    public FishingCatch? Catch { get; set; }

    public static UIFishDiscoverPopupParam Create(string key, FishingCatch haul)
    {
        var param = Create();
        (param.key, param.Catch) = (key, haul);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (key, Catch) = ("", null);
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
        if (TableAccess.GetTableFishData(model.Param.key) is not { } fish)
        {
            // It only counts as open once it has entered.
            UtilDunmere.WaitFrame(CloseSelf, 1);
            return;
        }
        SoundManager.OnPlay("SOUND_FISHING_0000");
        foreach (var (i, star) in starts.Index()) star.SetActive(i < fish.fishGrade);
        (txtName.Key, txtDesc.Key, imgFish.Sprite) = (fish.nameKey, fish.descKey, fish.GetSprite());
    }

    /// <summary>The player goes on to the result, which takes the catch.</summary>
    public override void OnCloseClick()
    {
        Model.Param.Catch = null;
        base.OnCloseClick();
    }

    protected override Task BookTable()
    {
        Model.Param.Catch?.Take(withCoupon: false);
        return Task.CompletedTask;
    }
}
