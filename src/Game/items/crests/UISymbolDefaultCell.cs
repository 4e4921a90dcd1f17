/*
 * Draws one main option of a crest: the option itself, a lock where a legend has room for an
 * engraving, or a disabled place on lower grades. Initialize picks among these three and fills in
 * texts and cost; PlayDefaultCell then starts the animation, whose OnTransition colours glow and
 * value by gradeType. Initialize therefore has to come first. PlayRemoval fades the option out and
 * tells the caller how long to wait.
 */
namespace Tovrin;

/// <summary>How one of the three main options of a crest looks.</summary>
public enum AnimDefaultCellState
{
    UISymbolUnFind,
    UISymbolOpen,
    UISymbolIdle,
    UISymbolUnLock,
    UISymbolLock,
    UISymbolDisable,
}

/// <summary>A crest's own option, an engraving, or the place for one. Only a legend has such places.</summary>
public sealed class UISymbolDefaultCell : UIEuip
{
    private const float RemovalSeconds = 0.4f;

    private GroupTint ObjOpen = null!;
    private SceneObject ObjLock = null!;
    private SceneObject ObjDisable = null!;
    private SceneObject objRemover = null!;
    private Picture imgGlow = null!;
    private UIResourcePart WaxCost = null!;

    public override void Initialize(TableUpgradeStatData? stat, GRADE_TYPE grade, EquipmentItemData? item, bool isAbsStat)
    {
        gradeType = grade;
        var isLegend = item?.TableItemData.itemGrade == GRADE_TYPE.LEGEND;
        // A fade from PlayRemoval may still run or have left the option transparent. It is stopped
        // before the tint is reset, or it would go on overwriting it.
        Tween.StopAll(ObjOpen);
        ObjOpen.Tint = Color.White;
        ObjOpen.Object.SetActive(stat is not null);
        ObjLock.SetActive(stat is null && isLegend);
        ObjDisable.SetActive(stat is null && !isLegend);
        // The crest's own option cannot be removed, so the remover appears only on engravings. For
        // a stat that is not null, isOwn also implies an item, which is why item! holds below;
        // growth counts for the own option alone.
        var isOwn = stat == item?.TableEquipData.MaintOptionData;
        objRemover.SetActive(item is not null && stat is not null && !isOwn);
        if (item is not null) ShowCost(item);
        if (stat is null) return;
        var skill = GearTexts.SkillOf(stat.targetSkill);
        Write(stat.icon, skill is null ? "" : UtilDunmere.Localize(skill.name), UtilDunmere.LocalizeFormat(stat.descStrKey, GearTexts.Number(stat, isOwn ? item!.MainGrowth : 0)));
    }

    public void ShowCost(EquipmentItemData crest) => WaxCost.Init(Engraving.Wax, Engraving.Cost(crest), Logic_ItemNavigation.GetItemCount(Engraving.Wax));

    /// <summary>
    /// Only two states have an animation of their own. Open, idle, lock and disable share the idle
    /// one, as Initialize has already switched their objects.
    /// </summary>
    public void PlayDefaultCell(AnimDefaultCellState state) => OnPlayAnim(state switch
    {
        AnimDefaultCellState.UISymbolUnFind => AnimState.UIEquipLock,
        AnimDefaultCellState.UISymbolUnLock => AnimState.UIEquipUnLock,
        _ => AnimState.UIEquipIdle,
    });

    /// <returns>The seconds that it takes.</returns>
    public float PlayRemoval()
    {
        Tween.Fade(ObjOpen, 0, RemovalSeconds).InRealTime();
        return RemovalSeconds;
    }

    protected override void OnTransition(AnimState state)
    {
        imgGlow.Object.SetActive(gradeType != GRADE_TYPE.NORMAL);
        imgGlow.Tint = GearTexts.ColorOnDark(gradeType);
        ValueText.Color = UtilDunmere.GetItemTextColor(gradeType);
    }
}
