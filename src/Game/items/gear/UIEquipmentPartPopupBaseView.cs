/*
 * Adds to the common piece popup the rows for the main option and for the abyss options.
 * ShowMainOptions draws them at once, while RevealMainOptions plays them in during the unwrapping;
 * both end in ShowAbyssOptions. A touch on an added row goes through OnClickAddedOption to
 * Engrave, which asks the player and hands the actual change on as a callback.
 */
using System.Collections;
using static Tovrin.UIEuip;

namespace Tovrin;

/// <summary>What only gear has: a main option that grows, and options from the Underfloor.</summary>
public abstract class UIEquipmentPartPopupBaseView : UIPieceView<UIEquipmentPartPopupParam, UIEquipmentPartPopupModel>
{
    private UIEquipDefaultCell MainCell = null!;
    private UIEquipDefaultCell AbsMainCell = null!;
    private Label AbsSubOptText = null!;
    private List<UIEquipDefaultCell> AddSkillCell = [];

    protected override string RerollTicket => "Item009037";

    public override void OnEnter(UIEquipmentPartPopupModel model)
    {
        // Set before the rows are drawn, because OnPlayAnim switches off the button of a row that
        // has no onClick.
        foreach (var (i, row) in AddSkillCell.Index()) row.onClick = () => OnClickAddedOption(i);
        base.OnEnter(model);
    }

    protected override void ShowMainOptions(EquipmentItemData piece)
    {
        MainCell.Initialize(piece.TableEquipData.MaintOptionData, piece.TableItemData.itemGrade, piece, false);
        MainCell.OnPlayAnim(piece.IsHide ? AnimState.UIEquipLock : AnimState.UIEquipIdle);
        ShowAbyssOptions(piece);
    }

    protected override IEnumerator RevealMainOptions(EquipmentItemData piece)
    {
        MainCell.OnPlayAnim(AnimState.UIEquipUnLock);
        yield return Wait.Seconds(Beat);
        ShowAbyssOptions(piece);
    }

    private void ShowAbyssOptions(EquipmentItemData piece)
    {
        var hasMain = !string.IsNullOrEmpty(piece.AbsMain);
        // A wrapped piece already shows this row, but the key is held back until it is unwrapped.
        ShowRow(AbsMainCell, hasMain, piece.IsHide ? null : piece.AbsMain);
        var takesMore = hasMain && !piece.IsHide && (EQUIP_TYPE)piece.TableEquipData.category is EQUIP_TYPE.HELMET or EQUIP_TYPE.WEAPON;
        foreach (var (i, row) in AddSkillCell.Index()) ShowRow(row, takesMore, piece.GetAddMainOptionKey(i));

        var lines = (piece.AbsSub ?? []).ConvertAll(key => "• " + (piece.IsHide ? "???" : GearTexts.AbyssLine(TableAccess.GetTableAbsStData(key))));
        // Judged by the lines alone: the heading added below would keep the text from ever being
        // empty.
        AbsSubOptText.Object.SetActive(lines.Count > 0);
        AbsSubOptText.Text = string.Join('\n', lines.Prepend(UtilDunmere.Localize("LocalizeUIEquipment000024")));

        void ShowRow(UIEquipDefaultCell row, bool isShown, string? key)
        {
            row.Object.SetActive(isShown);
            var option = TableAccess.GetTableAbsStData(key);
            row.Initialize(option, piece.TableItemData.itemGrade, piece);
            if (option is not null) row.OnPlayAnim(AnimState.UIEquipIdle);
        }
    }

    /// <summary>An empty line asks for an option, a filled one for its removal.</summary>
    private void OnClickAddedOption(int line)
    {
        if (IsCloseLock || curEquipItemData is not { IsHide: false } piece) return;
        if (line < piece.AddMains.Count) Engrave(ENGRAVE_TYPE.REMOVE_SKILL, RSN_KEY.REMOVE_ADDSKILL, "REMOVE_SKILL", () => piece.AddMains.RemoveAt(line));
        // Drawn first: no ticket is spent when nothing is left to learn.
        else if (!piece.HasMaxAddOption() && piece.TableEquipData.GetRandomAddAbyssStat(piece.AddMains) is { } drawn)
            Engrave(ENGRAVE_TYPE.ADD_SKILL, RSN_KEY.SYMBOL_ENGRAVE, "SYMBOL_ENGRAVE", () => piece.AddMains.Add(drawn));
    }

    private void Engrave(ENGRAVE_TYPE type, string reason, string trigger, Action change)
    {
        // Stays set while the question is open, so the list cannot be changed by another touch and
        // the captured line number still fits. Change clears it in the end, also after a refusal.
        IsCloseLock = true;
        UIStateManager.Send(EventMessageKeys.OpenEngraveOkCancelPopup, UIEngraveOkCancelParam.Create(
            (confirmed, _) => Change(confirmed && !APIManager.Instance.AsynServer, UIEngraveOkCancelParam.MaterialOf(type), reason, trigger, change).Forget(), 1, type, curEquipItemData));
    }
}
