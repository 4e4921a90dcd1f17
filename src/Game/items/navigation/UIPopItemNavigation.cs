namespace Tovrin;

/// <summary>How much of an item the player has of what he needs, and all ways to more.</summary>
public class UIPopItemNavigationParam : UIBasePopupParam<UIPopItemNavigationParam>
{
    /// <summary>A row of table ItemNavigation.</summary>
    public string naviKey { get; set; } = "";

    /// <summary>All that is needed, not what is missing.</summary>
    public int needAmount { get; set; }

    /// <summary>Whose pieces are wanted; empty for an item.</summary>
    public string heroKey { get; set; } = "";

    public static UIPopItemNavigationParam Create(string naviKey, int needCount, string? heroKey)
    {
        var param = Create();
        (param.naviKey, param.needAmount, param.heroKey) = (naviKey, needCount, heroKey ?? "");
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (naviKey, needAmount, heroKey) = ("", 0, "");
    }

    public override void Sample(SampleContent content)
    {
        BagSamples.Load(content);
        (naviKey, needAmount) = content switch
        {
            SampleContent.Usual => ("ItemNavigation100", 250),
            SampleContent.Empty => ("ItemNavigation750000", 580),
            _ => ("ItemNavigation750030", 300),
        };
        if (content == SampleContent.Longest) UserDataManager.UserShop.AddProductData("Shop250000", save: false);
    }
}

public class UIPopItemNavigationModel : UIBasePopupModel<UIPopItemNavigationParam>;

[OpenedBy(EventMessageKeys.OpenItemNaviPopup, blur: true)]
public class UIPopItemNavigationState : UIBasePopupState<UIPopItemNavigationModel, UIPopItemNavigationView>
{
    /// <summary>The shop may have lain above, and sold what was missing.</summary>
    public override void OnActive()
    {
        base.OnActive();
        View?.OnRefresh();
    }
}

public class UIPopItemNavigationView : UIBasePopupView<UIPopItemNavigationModel>
{
    private Label TitleText = null!;
    private Label DescText = null!;
    private Label CountText = null!;
    private Bar FillImg = null!;
    private UIInventoryCell ItemCell = null!;
    private UIPopItemNaviHandler Handler = null!;

    public static void Close() => UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIPopItemNavigationState));

    public override void OnEnter(UIPopItemNavigationModel model)
    {
        base.OnEnter(model);
        WorldBehind.ReleaseJoystick();
        OnRefresh();
    }

    public override void OnRefresh()
    {
        var param = Model.Param;
        if (TableAccess.GetTableItemNavigationData(param.naviKey) is not { } row || TableAccess.GetTableItemData(row.itemKey) is not { } item)
        {
            // It stands on no chain before its entry has ended.
            UtilDunmere.WaitFrame(CloseSelf, 1);
            return;
        }
        var name = $"<size=130%><color=#{GearTexts.ColorOnDark(item.itemGrade).ToHex()}>{UtilDunmere.Localize(item.name)}</color></size>";
        TitleText.Text = UtilDunmere.LocalizeFormat("LocalizeInfoGuideui000001", name);
        DescText.Text = item.uDesc.Length > 0 ? UtilDunmere.Localize(item.uDesc) : "";
        // Blank cards only add to those that the hero has already.
        var (held, needed) = (Logic_ItemNavigation.GetItemCount(item.Key), Math.Max(param.needAmount - (UserDataManager.UserHero.FindHero(param.heroKey)?.Count ?? 0), 0));
        CountText.Text = $"{held} / {needed}";
        FillImg.ShowShare(held, needed);
        Logic_ItemNavigation.SetInvenCellNonDisplayCount(ItemCell, item.Key);
        Handler.OnEnter(row, param.needAmount, param.heroKey);
    }

    public override void OnClear() => Handler.OnExit();
}
