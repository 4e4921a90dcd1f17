/*
 * Opens a popup that names a hero and shows the runes of his available group, stat runes before
 * skill runes. The hero's key travels in the param, and the view reads it from the model on
 * entering.
 */
namespace Tovrin;

/// <summary>Lists all runes of a hero.</summary>
public class UIPopRuneGroupInfomationParam : UIBasePopupParam<UIPopRuneGroupInfomationParam>
{
    public string hKey { get; set; } = "";

    public static UIPopRuneGroupInfomationParam Create(string hKey)
    {
        var param = Create();
        param.hKey = hKey;
        return param;
    }

    public override void Sample(SampleContent content)
    {
        TalentSamples.Load();
        hKey = HeroSamples.Hero(content);
    }
}

public class UIPopRuneGroupInfomationModel : UIBasePopupModel<UIPopRuneGroupInfomationParam>;

[OpenedBy(EventMessageKeys.OpenPopRuneGroupInformation)]
public class UIPopRuneGroupInfomationState : UIBasePopupState<UIPopRuneGroupInfomationModel, UIPopRuneGroupInfomationView>;

public class UIPopRuneGroupInfomationView : UIBasePopupView<UIPopRuneGroupInfomationModel>
{
    private List<UIRuneInfoSlot> slots = [];
    private Label TitleText = null!;

    public override void OnEnter(UIPopRuneGroupInfomationModel model)
    {
        base.OnEnter(model);
        var hKey = model.Param.hKey;
        TitleText.Text = UtilDunmere.Localize(TableAccess.GetTableUnitData(hKey)?.name ?? "");
        List<TableRuneData> runes = Logic_Rune.GetAvailableGroup(hKey) is { } group ? [.. group.tblStatRunes, .. group.tblSkillRunes] : [];
        // Each slot is switched on or off: with 8 slots and 5 runes, 0 to 4 are filled and 5 to 7
        // hidden. Without an available group all are hidden.
        for (var i = 0; i < slots.Count; i++)
        {
            slots[i].Object.SetActive(i < runes.Count);
            if (i < runes.Count) slots[i].OnRefresh(runes[i], hKey);
        }
    }
}
