/*
 * Lists what each range of places in one ranking brings. The param turns its field, event key or
 * category into table rows, and the view reads them once on entering. Each cell receives only a
 * row's key and looks the reward up in the table again.
 */
namespace Tovrin;

/// <summary>What each range of places in a ranking brings.</summary>
public class UIRankRewardPopupParam : UIBasePopupParam<UIRankRewardPopupParam>
{
    public FIELD_TYPE FieldType { get; private set; }

    public string eventKey { get; private set; } = "";

    /// <summary>
    /// Counts only where the field is ABYSS.
    /// </summary>
    public int eventCategory { get; private set; }

    /// <summary>
    /// The order of the cases matters: DEFENCE and ABYSS win over an event key, and the key wins
    /// over the default rows. An event that cannot be found gives an empty list, not the default
    /// one.
    /// </summary>
    public List<TableRankRewardData> Rows => FieldType switch
    {
        FIELD_TYPE.DEFENCE => RowsOf(TableRankRewardData.Defence),
        FIELD_TYPE.ABYSS => RowsOf(eventCategory),
        _ when eventKey.Length > 0 => UserDataManager.UserEvent.GetEventData(eventKey)?.eventInfo?.GetRankRewardList() ?? [],
        _ => RowsOf(TableRankRewardData.Dimension),
    };

    public static UIRankRewardPopupParam Create(FIELD_TYPE fieldType, string eventKey = "")
    {
        var param = Create();
        (param.FieldType, param.eventKey) = (fieldType, eventKey);
        return param;
    }

    /// <summary>
    /// Goes through the other overload, which leaves the event key empty, and then adds the
    /// category.
    /// </summary>
    public static UIRankRewardPopupParam Create(FIELD_TYPE fieldType, int eventCategory)
    {
        var param = Create(fieldType);
        param.eventCategory = eventCategory;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (FieldType, eventKey, eventCategory) = (FIELD_TYPE.DIMENSION, "", 0);
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        if (content == SampleContent.Longest) FieldType = FIELD_TYPE.DEFENCE;
    }

    private static List<TableRankRewardData> RowsOf(int category) => [.. TableAccess.RowsOf(TableAccess.GetTableRankRewardDictionary()).Where(row => row.category == category)];
}

public class UIRankRewardPopupModel : UIBasePopupModel<UIRankRewardPopupParam>;

[OpenedBy(EventMessageKeys.OpenRankRewardPopup)]
public class UIRankRewardPopupState : UIBasePopupState<UIRankRewardPopupModel, UIRankRewardPopupView>;

public class UIRankRewardPopupView : UIBasePopupView<UIRankRewardPopupModel>
{
    private LongList Scroller = null!;

    public override void OnEnter(UIRankRewardPopupModel model)
    {
        base.OnEnter(model);
        // Read once and kept for the callback: reading it again for each row would filter the
        // table each time, and the indexes must fit the same list as the count.
        var rows = model.Param.Rows;
        Scroller.Show = (row, index) => row.Get<UIRankRewardCell>()!.Initialize(rows[index].Key);
        Scroller.Count = rows.Count;
    }
}

public sealed class UIRankRewardCell : UIBaseCell
{
    private Label RankText = null!;
    private List<UIInventoryCell> Cells = [];

    public override void Initialize(string key)
    {
        base.Initialize(key);
        // For an unknown key the cell keeps whatever label and rewards it had.
        if (TableAccess.GetTableRankRewardData(key) is not { } row) return;
        RankText.Text = row.RangeText;
        Cells.Show(row.RewardDatas);
    }
}
