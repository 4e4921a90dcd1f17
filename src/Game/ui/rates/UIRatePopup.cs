/*
 * Opens and fills the window that lists the chances of a draw. A caller either hands a ready sheet
 * to Open, or makes a param with Create, and SetRewardCategory for an event, from which the view
 * has RateSheet.Of build one. The param travels with the OpenRatePopup message to the state, and
 * the view reads it from its model on entering and at each refresh.
 */
namespace Tovrin;

public enum RATE_TYPE
{
    CHARM,
    ABYSS_PUB,
    MIMIC,
    EVENT_LUMBERJACK,
    EVENT_ROULETTE,

    /// <summary>Whoever opens the window brings the sheet.</summary>
    GIVEN,
}

/// <summary>Tells the chances of a draw.</summary>
public class UIRatePopupParam : UIBasePopupParam<UIRatePopupParam>
{
    public RATE_TYPE type { get; set; }

    /// <summary>The mimic's drop table, or the roulette's main prize.</summary>
    public string rewardKey { get; set; } = "";

    /// <summary>Of an event's draw.</summary>
    public int category { get; set; }

    /// <summary>
    /// Null unless Open has set it. When set, it wins over type, rewardKey and category.
    /// </summary>
    public RateSheet? Sheet { get; private set; }

    /// <summary>A published page of the chances goes before the game's own.</summary>
    public static void Open(Func<RateSheet> sheet)
    {
        // With a page address the sheet function is never called, so it must not do anything else
        // that the caller relies on.
        if (UtilDunmere.PROBABILITY_URL.Length > 0)
        {
            UtilDunmere.OpenProbability();
            return;
        }
        // The cells get GIVEN as their type too, so they try neither the charm table nor the pub's
        // key conversion. Keys of a given sheet have to be of items, upgrade stats or abyss
        // options, or be text keys.
        var param = Create(RATE_TYPE.GIVEN);
        param.Sheet = sheet();
        UIStateManager.Send(EventMessageKeys.OpenRatePopup, param);
    }

    public static UIRatePopupParam Create(RATE_TYPE type, string? rewardKey = null)
    {
        // A missing key becomes an empty string, because the roulette reads its length.
        var param = Create();
        (param.type, param.rewardKey) = (type, rewardKey ?? "");
        return param;
    }

    public UIRatePopupParam SetRewardCategory(int rewardCategory)
    {
        category = rewardCategory;
        return this;
    }

    /// <summary>
    /// Clears each field of this class. A Sheet left over from an earlier use would be shown in
    /// place of the draw that is asked for.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        (type, rewardKey, category, Sheet) = (RATE_TYPE.CHARM, "", 0, null);
    }

    public override void Sample(SampleContent content)
    {
        if (content == SampleContent.Usual) return;
        type = RATE_TYPE.MIMIC;
        if (content == SampleContent.Empty) return;
        // Takes the longest drop table whose drops all have their item data, to fill the list
        // well. At least one such table has to exist.
        rewardKey = TableAccess.GetTableDropItemDictionary()!.Values.Where(table => table.DropItemDatas.TrueForAll(drop => drop.ItemData != null))
            .MaxBy(table => table.DropItemDatas.Count)!.Key;
    }
}

public class UIRatePopupModel : UIBasePopupModel<UIRatePopupParam>;

[OpenedBy(EventMessageKeys.OpenRatePopup)]
public class UIRatePopupState : UIBasePopupState<UIRatePopupModel, UIRatePopupView>;

public class UIRatePopupView : UIBasePopupView<UIRatePopupModel>
{
    private Label txtTitle = null!;
    private Label txtRate = null!;
    private LongList holder = null!;
    private Layout ListFrame = null!;
    private SceneObject EmptyObj = null!;

    public override void OnEnter(UIRatePopupModel model)
    {
        base.OnEnter(model);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        var param = Model.Param;
        // Without a given sheet, each refresh builds a new one from the tables.
        var sheet = param.Sheet ?? RateSheet.Of(param.type, param.rewardKey, param.category);
        (txtTitle.Text, txtRate.Text) = (sheet.Title, sheet.Summary);
        txtRate.Object.Parent!.SetActive(sheet.Summary.Length > 0 && sheet.Rows.Count > 0);
        EmptyObj.SetActive(sheet.Rows.Count == 0);
        ListFrame.Object.SetActive(sheet.Rows.Count > 0);
        // One gap fewer than rows: three rows of 80 with a gap of 10 take 3 * 90 - 10 = 260.
        // Without rows the result means nothing, but the frame is switched off by then.
        ListFrame.Height = (sheet.Rows.Count * (holder.Pattern.Layout!.WantedSize.Y + holder.Gap.Y)) - holder.Gap.Y;
        Layouts.Refresh();
        // Set before the count, so that whatever the new count sets off already reads this sheet.
        // Indexes fit because the count comes from the same rows.
        holder.Show = (row, index) => row.Get<UIRateCell>()!.Init(param.type, sheet.Rows[index].Key, sheet.Rows[index].Rate, sheet.Rows[index].Count);
        holder.Count = sheet.Rows.Count;
    }
}
