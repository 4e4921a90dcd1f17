/*
 * Holds the skill popup with its parameters, model, state and view. A caller fills the parameters
 * through Create and sends them with OpenSkillDetailPopup; the view then reads them in OnEnter.
 * The title, icon and cooldown come from the form that the hero has reached, the main text from
 * the first form, and each later form gets a line of its own. A last line tells of the rune that
 * acts on the skill, if there is one.
 */
namespace Tovrin;

/// <summary>One skill of a hero with the forms that it grows into, and the rune that changes it.</summary>
public class UISkillDetailPopupParam : UIBasePopupParam<UISkillDetailPopupParam>
{
    /// <summary>Its forms, the first one first.</summary>
    public IReadOnlyList<TableSkillData> TableSkillDatas { get; private set; } = [];

    /// <summary>The level that opens each form.</summary>
    public IReadOnlyList<int> LevelDatas { get; private set; } = [];

    /// <summary>The highest form that the hero has reached.</summary>
    public int Index { get; private set; }

    /// <summary>The rune that acts on it, if any.</summary>
    public string? skillKey { get; private set; }

    public string hKey { get; private set; } = "";

    /// <summary>
    /// Skills and levels run in parallel, so both lists need the same length and order. They are
    /// kept by reference, not copied.
    /// </summary>
    public static UISkillDetailPopupParam Create(IReadOnlyList<TableSkillData> tableSkillDatas, IReadOnlyList<int> levelDatas, int index, string? skillKey, string hKey)
    {
        var param = Create();
        (param.TableSkillDatas, param.LevelDatas, param.Index, param.skillKey, param.hKey) = (tableSkillDatas, levelDatas, index, skillKey, hKey);
        return param;
    }

    /// <summary>
    /// Puts back empty values, so that nothing of an earlier skill remains.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        (TableSkillDatas, LevelDatas, Index, skillKey, hKey) = ([], [], 0, null, "");
    }

    public override void Sample(SampleContent content)
    {
        HeroSamples.Load(content);
        hKey = UserHero.FirstHero;
        var rows = TableAccess.GetTableUnitSkillDataByCategory(TableAccess.GetTableUnitData(hKey)!.category).OrderBy(static row => row.level).ToList();
        var ladders = SkillLadder.Of(rows);
        (TableSkillDatas, LevelDatas) = (ladders[0].Skills, ladders[0].Levels);
        // Other samples keep the first ladder and index 0. The longest one mixes both ladders into
        // three forms, with the second reached, and adds a rune.
        if (content != SampleContent.Longest) return;
        (TableSkillDatas, LevelDatas, Index) = ([ladders[0].Skills[0], ladders[1].Skills[0], ladders[0].Skills[0]], [0, 14, 39], 1);
        skillKey = Logic_Rune.GetAvailableGroup(hKey)?.tblSkillRunes.FirstOrDefault()?.Key;
    }
}

public class UISkillDetailPopupModel : UIBasePopupModel<UISkillDetailPopupParam>;

[OpenedBy(EventMessageKeys.OpenSkillDetailPopup)]
public class UISkillDetailPopupState : UIBasePopupState<UISkillDetailPopupModel, UISkillDetailPopupView>;

public class UISkillDetailPopupView : UIBasePopupView<UISkillDetailPopupModel>
{
    private Label TitleText = null!;
    private Label DescText = null!;
    private Label CooldownText = null!;
    private Picture IconImg = null!;
    private List<SkillStageLine> Stages = [];
    private SkillStageLine RuneLine = null!;

    public override void OnEnter(UISkillDetailPopupModel model)
    {
        base.OnEnter(model);
        var (param, forms) = (model.Param, model.Param.TableSkillDatas);
        // An index outside the forms, or an empty list, leaves the texts and lines untouched.
        if (forms.ElementAtOrDefault(param.Index) is not { } reached) return;
        (TitleText.Text, IconImg.Sprite, DescText.Text) = (UtilDunmere.Localize(reached.name), ResourceManager.GetSprite(reached.icon), forms[0].Description());
        CooldownText.Text = UtilDunmere.LocalizeFormat("LocalizeHeroScreen_Cooldown", reached.skillCoolTime);
        CooldownText.Object.SetActive(reached.skillCoolTime > 0);

        var kind = LevelKind.Of(contract: false, TableAccess.GetTableUnitData(param.hKey)?.IsAbyssHero == true);
        // Lines start at the second form, as the first is the main text. With levels 0, 14 and 39
        // and index 1, the first line is form 1, reached, and the second is form 2, locked; spare
        // lines are hidden.
        foreach (var (i, line) in Stages.Index())
        {
            var form = i + 1;
            line.Object.SetActive(form < forms.Count);
            if (form < forms.Count) line.Show(forms[form].Description(), kind.Text(param.LevelDatas[form]), form <= param.Index);
        }
        ShowRune(TableAccess.GetTableRuneData(param.skillKey), param.hKey);
    }

    /// <summary>
    /// Without a rune the line is hidden.
    /// </summary>
    private void ShowRune(TableRuneData? rune, string hero)
    {
        RuneLine.Object.SetActive(rune is not null);
        if (rune is null) return;
        var text = rune.GetDesc();
        // Levels count from 0: with a limit of 30 a hero at 29 gets the warning, which names level
        // 31. A hero who isn't owned counts as level 0.
        if ((UserDataManager.UserHero.FindHero(hero)?.DisplayLv ?? 0) < rune.limitLv)
            text += "\n" + UtilDunmere.AddColor(UtilDunmere.LocalizeFormat("LocalizeSkillDetail_NeedsLevel", rune.limitLv + 1), ColorSet.Missing);
        // The condition names the sum of stat rune levels that opens this rune.
        var step = Logic_Rune.GetSkillRuneIntervalLevel(Logic_Rune.GetSkillRuneIdx(hero, rune.Key));
        RuneLine.Show(text, UtilDunmere.LocalizeFormat("LocalizeSkillDetail_Rune", step), Logic_Rune.IsUnlockSkillRune(rune.Key, hero));
    }
}
