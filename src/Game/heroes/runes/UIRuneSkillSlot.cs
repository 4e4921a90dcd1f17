namespace Tovrin;

/// <summary>One skill rune, with the sum of stat runes that opens it.</summary>
public sealed class UIRuneSkillSlot : Component
{
    /// <summary>The last digit of a rune's target when it means the hero's first skill.</summary>
    private const int FirstSkillSlot = 2;

    private Picture IconImg = null!;
    private SceneObject LockObj = null!;
    private SceneObject GlowObj = null!;
    private Label LevelText = null!;
    private TableRuneData? _rune;
    private TableUnitData? _hero;

    public void OnRefresh(TableRuneData rune, TableUnitData hero)
    {
        (_rune, _hero) = (rune, hero);
        var isOpen = Logic_Rune.IsUnlockSkillRune(rune.Key, hero.Key);
        IconImg.Sprite = rune.GetIcon();
        IconImg.SetGrey(!isOpen);
        LockObj.SetActive(!isOpen);
        GlowObj.SetActive(isOpen);
        LevelText.Text = UtilDunmere.LocalizeFormat(
            "LocalizeTalent_SkillNeeds", Logic_Rune.GetSkillRuneIntervalLevel(Logic_Rune.GetSkillRuneIdx(hero.Key, rune.Key)), rune.limitLv + 1);
    }

    /// <summary>A rune that brings a skill is shown beside the skill that it works on.</summary>
    public void OnClickBtn()
    {
        if (_rune is not { } rune || _hero is not { } hero) return;
        var ladder = SkillLadder.Of([.. TableAccess.GetTableUnitSkillDataByCategory(hero.category).OrderBy(static row => row.level)])
            [rune.skillTarget % 10 == FirstSkillSlot ? 0 : 1];
        if (rune is { runeType: RUNE_TYPE.ADD_SKILL or RUNE_TYPE.CHANGE_SKILL, skillTarget: > 0 } && ladder.Skills.Count > 0)
        {
            var stage = Math.Max(0, ladder.StageAt(UserDataManager.UserHero.FindHero(hero.Key)?.DisplayLv ?? 0));
            UIStateManager.Send(EventMessageKeys.OpenSkillDetailPopup, UISkillDetailPopupParam.Create(ladder.Skills, ladder.Levels, stage, rune.Key, hero.Key));
        }
        else UIPopRuneInfomationParam.Open(rune.Key, hero.Key);
    }
}
