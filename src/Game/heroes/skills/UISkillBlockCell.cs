/*
 * Shows a skill at the stage that the hero's level gives, taken from a SkillLadder, and opens the
 * detail popup on a click. SetData must run first, since the click uses the ladder, stage and hero
 * that it stored.
 */
namespace Tovrin;

/// <summary>One of a hero's two skills, at the stage that the hero has reached.</summary>
public sealed class UISkillBlockCell : UIBaseCell
{
    private Picture IconImg = null!;
    private Label NameText = null!;
    private Label DescText = null!;
    private Label CooldownText = null!;
    private SceneObject LockObj = null!;
    private List<Picture> Stars = [];
    private SkillLadder _ladder = new();
    private int _stage;
    private int _slot;
    private string _heroKey = "";

    public void SetData(SkillLadder ladder, int level, string heroKey, int slotIdx, bool abyss)
    {
        // A ladder without skills hides the cell and leaves the rest as it was.
        Object.SetActive(ladder.Skills.Count > 0);
        if (ladder.Skills.Count == 0) return;
        // With levels 0, 14 and 39, level 20 gives stage 1. Below the first level it is -1: the
        // first stage is then shown, grey and locked.
        var reached = ladder.StageAt(level);
        (_ladder, _stage, _heroKey, _slot) = (ladder, Math.Max(reached, 0), heroKey, slotIdx);

        var skill = ladder.Skills[_stage];
        Initialize(skill.Key);
        onClick = OnClick;
        IconImg.Sprite = ResourceManager.GetSprite(skill.icon);
        IconImg.SetGrey(reached < 0);
        LockObj.SetActive(reached < 0);
        // A locked skill shows its condition in place of its name; levels count from 0, so 14 is
        // told as 15.
        NameText.Text = reached >= 0 ? UtilDunmere.Localize(skill.name)
            : UtilDunmere.LocalizeFormat(abyss ? "LocalizeHeroScreen_OpensAtRank" : "LocalizeUIUISkillSlotCell000003", ladder.Levels[0] + 1);
        DescText.Text = skill.Description();
        CooldownText.Text = skill.skillCoolTime > 0 ? UtilDunmere.LocalizeFormat("LocalizeHeroScreen_Cooldown", skill.skillCoolTime) : "";
        // One star for each stage, and none for a skill with a single stage.
        for (var i = 0; i < Stars.Count; i++)
        {
            Stars[i].Object.SetActive(ladder.Skills.Count > 1 && i < ladder.Skills.Count);
            Stars[i].Sprite = ResourceManager.GetSprite(i > reached ? "ui_174" : abyss ? "ui_819" : "ui_173");
        }
    }

    private void OnClick()
    {
        // The slot goes in the units and the category in the tens: slot 2 of category 3 asks for
        // 32.
        var fromRune = Logic_Rune.GetTargetSkill(_heroKey, _slot + (_ladder.Skills[_stage].category * 10));
        UIStateManager.Send(EventMessageKeys.OpenSkillDetailPopup, UISkillDetailPopupParam.Create(_ladder.Skills, _ladder.Levels, _stage, fromRune, _heroKey));
    }
}
