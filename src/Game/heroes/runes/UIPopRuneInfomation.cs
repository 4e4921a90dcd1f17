/*
 * Shows a rune's icon, name and description for one hero. Open packs both keys into a param and
 * sends the message for the popup; the view reads them back from the model. A stat rune also shows
 * its level and value, and another kind shows a note while the hero's level is too low.
 */
namespace Tovrin;

/// <summary>Explains one rune of one hero.</summary>
public class UIPopRuneInfomationParam : UIBasePopupParam<UIPopRuneInfomationParam>
{
    public string runeKey { get; set; } = "";

    public string heroKey { get; set; } = "";

    public static UIPopRuneInfomationParam Create(string runeKey, string heroKey)
    {
        var param = Create();
        (param.runeKey, param.heroKey) = (runeKey, heroKey);
        return param;
    }

    public static void Open(string runeKey, string heroKey) => UIStateManager.Send(EventMessageKeys.OpenPopRuneInformation, Create(runeKey, heroKey));

    public override void Sample(SampleContent content)
    {
        TalentSamples.Load();
        // The samples must be loaded by now, since the group is taken to exist. The argument also
        // stores the hero's key in the param.
        var group = Logic_Rune.GetAvailableGroup(heroKey = UserHero.FirstHero)!;
        runeKey = content == SampleContent.Longest ? group.skillKeys[^1] : group.statKeys[content == SampleContent.Usual ? 1 : ^1];
    }
}

public class UIPopRuneInfomationModel : UIBasePopupModel<UIPopRuneInfomationParam>;

[OpenedBy(EventMessageKeys.OpenPopRuneInformation)]
public class UIPopRuneInfomationState : UIBasePopupState<UIPopRuneInfomationModel, UIPopRuneInfomationView>;

public class UIPopRuneInfomationView : UIBasePopupView<UIPopRuneInfomationModel>
{
    private Picture IconImg = null!;
    private Label NameText = null!;
    private Label StatText = null!;
    private Label NeedText = null!;
    private Label DescText = null!;

    public override void OnEnter(UIPopRuneInfomationModel model)
    {
        base.OnEnter(model);
        var heroKey = model.Param.heroKey;
        // An unknown key throws here, before icon or texts are set.
        var rune = TableAccess.GetTableRuneData(model.Param.runeKey) ?? throw new InvalidDataException($"Table Rune has no row {model.Param.runeKey}");
        var (isStat, level) = (rune.runeType == RUNE_TYPE.STAT, Logic_Rune.GetRuneLevel(heroKey, rune.Key));
        IconImg.Sprite = rune.GetIcon();
        (NameText.Text, DescText.Text) = (isStat ? $"{rune.GetName()} Lv.{level}" : rune.GetName(), rune.GetDesc());
        // Switches the parent, so that whatever else sits under it goes with the text.
        StatText.Object.Parent!.SetActive(isStat);
        if (isStat) StatText.Text = $"{rune.GetUpgradeStateDesc()}\n{rune.GetDisplayUIStat(level)}";
        // A hero not met counts as level 0. With a limitLv of 30 the note shows at 29 and is gone
        // at 30, the same bound as in IsUnlockSkillRune.
        NeedText.Object.SetActive(!isStat && (UserDataManager.UserHero.FindHero(heroKey)?.DisplayLv ?? 0) < rune.limitLv);
        NeedText.Text = UtilDunmere.LocalizeFormat("LocalizeTalent_NeedsLevel", rune.limitLv + 1);
    }
}
