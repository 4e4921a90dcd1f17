/*
 * Shows one symbol row as a crest with an optional count, and opens its details on a click; Init
 * must come first, since the click passes on the row it stored.
 */
namespace Tovrin;

/// <summary>A symbol of Full House: its picture, and how many of the hero it takes.</summary>
public sealed class UIDefPassive : Component
{
    private const int CrestCategory = 199;

    private Picture BgImg = null!;
    private Picture ItemImg = null!;
    private Label CntText = null!;
    private TableUpgradeStatData? _row;

    public void Init(TableUpgradeStatData row, int cnt, bool cntShow)
    {
        // The row packs two numbers: a targetSkill of 123 gives hero 12, and a level of 21 gives
        // tier 1.
        var (hero, tier) = (row.targetSkill / 10, row.level % 10);
        _row = row;
        CntText.Text = cntShow ? $"{cnt}/{DefenceSymbols.CountFor(tier)}" : "";
        BgImg.Sprite = ResourceManager.GetBGSprite(tier == DefenceSymbols.HighTier ? GRADE_TYPE.LEGEND : GRADE_TYPE.UNIQUE);
        var crest = TableAccess.GetTableItemDictionary()?.Find(item => item.category == CrestCategory && item.index == hero);
        // Without a matching crest item the whole symbol is hidden.
        Object.SetActive(crest is not null);
        ItemImg.Sprite = ResourceManager.GetSprite(crest?.image);
    }

    public void OnClickIcon() => PopoverManager.Instance.OpenPopover<UISkillUpgradeInfoPopover>(_row).PointAt(Object);
}
