/*
 * Fills a popover from a condition's row: its name, text and icon, a hero who speaks about it, and
 * a pooled cell for each hero listed. Clicking a cell closes the popover and the pages under it,
 * then opens that hero's page. The cells go back to the pool both on closing and before refilling.
 */
namespace Tovrin;

/// <summary>Explains a condition, and shows who causes it.</summary>
public sealed class UICCDetailPopover : UIBasePopover
{
    private readonly List<UIHeroCell> _cells = [];
    private Label TitleText = null!;
    private Label DescText = null!;
    private Label HeroNameText = null!;
    private Label HeroTalkText = null!;
    private Picture IconImg = null!;
    private Picture HeroImg = null!;
    private SceneObject HeroRoot = null!;

    public override void OnEnter(ITableData? tableData)
    {
        // Other rows can't be shown, so the popover closes itself before touching its labels.
        if (tableData is not TableCCData row)
        {
            PopoverManager.Instance.Close(this);
            return;
        }
        // Without a speaker the name is built from an empty key; the talk still comes from the
        // condition's row.
        var speaker = TableAccess.GetTableUnitData(row.mainHero);
        (TitleText.Text, DescText.Text) = (UtilDunmere.Localize(row.name), UtilDunmere.Localize(row.desc));
        (HeroNameText.Text, HeroTalkText.Text) = (UtilDunmere.Localize(speaker?.name ?? ""), UtilDunmere.Localize(row.heroTalk));
        (IconImg.Sprite, HeroImg.Sprite) = (ResourceManager.GetSprite(row.icon), ResourceManager.GetSprite(speaker?.image));

        PoolManager.UIPool.DespawnEach(_cells);
        foreach (var key in row.heroes)
        {
            var cell = PoolManager.UIPool.Spawn<UIHeroCell>(HeroRoot)!;
            cell.Initialize(key);
            cell.SetCheck(false);
            cell.SetSlotClick(static hero => WaitForOpenPop(hero).Forget());
            _cells.Add(cell);
        }
    }

    public override void OnClose() => PoolManager.UIPool.DespawnEach(_cells);

    /// <summary>The hero's page takes the place of the pages that led here.</summary>
    private static async Task WaitForOpenPop(string heroKey)
    {
        PopoverManager.Instance.Close();
        WorldBehind.CloseIfOpen(
            EventMessageKeys.OpenSkillDetailPopup, EventMessageKeys.OpenHeroInfoPopup,
            EventMessageKeys.OpenPopRuneInformation, EventMessageKeys.OpenPopRuneGroupInformation);
        // The new page opens a frame after the closing calls, not in the same frame.
        await Delay.NextFrame();
        UIHeroInformationPopupParam.Open(heroKey, ManagementParent.Management);
    }
}
