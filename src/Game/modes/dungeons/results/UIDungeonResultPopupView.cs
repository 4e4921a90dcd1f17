/*
 * Shows the result of a run or sweep and can lead straight into the next run. OnEnter settles the
 * tally, fills the popup through the base and plays the opening; AnimEnd then starts the re-entry
 * countdown if the box is ticked and the player has AdSkip. When the countdown runs out, the bonus
 * is taken first if it is offered, and StartReenterDungeon follows. _isOpening, IsCloseLock and
 * _reserveEnterDungeon together decide whether a click may close the popup.
 */
using System.Collections;

namespace Tovrin;

/// <summary>After a run: what was found, and, for who has the quiet town and another key, the same again.</summary>
public sealed partial class UIDungeonResultPopupView : UIBaseResultPopupView
{
    private const float CountdownSeconds = 5;

    private ResultOpening Opening = null!;
    private SceneObject EmptyObj = null!;
    private SceneObject obReturn = null!;
    private SceneObject objDPS = null!;
    private Label txtFeat = null!;
    private SceneObject objInfo = null!;
    private SceneObject objDPSInfo = null!;
    private Label txtDpsTime = null!;
    private Label txtDpsHightest = null!;
    private Label txtDpsNow = null!;
    private Label txtDps = null!;
    private SceneObject goRootReenterArea = null!;
    private SceneObject goReenterCheck = null!;
    private Label autoReenterTimeTxt = null!;

    /// <summary>
    /// True from OnEnter until the row of finds has finished sliding, which is later than the end
    /// of the opening picture.
    /// </summary>
    private bool _isOpening;
    /// <summary>
    /// Set once the countdown has run out. Until StartReenterDungeon clears it, closing and the
    /// toggle are shut, and the bonus answer leads to the next run instead of closing the popup.
    /// </summary>
    private bool _reserveEnterDungeon;
    private Routine? _countdown;

    private static bool HasAdSkip => UserDataManager.UserShop.AdSkip;

    private bool IsBonusShown => UiadBonus.Object.IsSwitchedOn;

    public override void OnEnter(UIBaseResultPopupModel model)
    {
        var (result, party) = (model.Param, HeroManager.Instance);
        WorldBehind.ReleaseJoystick();
        objDPS.SetActive(DPS.IsDPSCheckTypeDungeon(result.FieldType) && !result.isSweep);
        if (!result.isSweep && DungeonManager.ModeOf(result.FieldType)?.ReturnsToDoor == true) party.InstantDungeonPopup = result.FieldType;
        // Must come before base.OnEnter, which builds the cells and the bonus offer from this
        // tally. A loss in DEFENCE or a sweep always drops the finds; other losses keep them only
        // if IsInstantGet says so.
        if (!result.Win && (result.FieldType == FIELD_TYPE.DEFENCE || result.isSweep || !DungeonManager.IsInstantGet())) party.ClearDrop();
        base.OnEnter(model);
        _isOpening = true;
        Opening.Play(result.Win, result.isSweep ? "LocalizeUICommon000066" : "LocalizeUICommon000007", AnimEnd);
        if (!result.isSweep) LogEnd(result);
    }

    public override void OnRefresh()
    {
        base.OnRefresh();
        EmptyObj.SetActive(Cells.Count == 0);
        txtFeat.Text = (Model.Param.isSweep ? null : DungeonManager.CurrentSystem?.Feat) ?? "";
        txtFeat.Object.SetActive(txtFeat.Text.Length > 0);
        ShowDamage(Model.Param.FieldType == FIELD_TYPE.DPS);
        obReturn.SetActive(!Model.Param.isSweep);
        var canReenter = NextKey() is not null;
        goRootReenterArea.SetActive(canReenter);
        // This also writes the preference: a result that can't be re-entered stores it as off.
        SetReenter(canReenter && PlayerPrefsManager.AutoReenter);
    }

    public override void OnExit()
    {
        DPS.OnEndDPSMeasurment();
        base.OnExit();
    }

    public override void OnCloseClick()
    {
        // A click during the opening only speeds it up, from one second to about 0.2, and never
        // closes in the same click.
        if (_isOpening) Opening.Hurry();
        if (_isOpening || IsCloseLock || _reserveEnterDungeon) return;
        GiveUpReenter();
        // With AdSkip, closing takes the bonus first. The popup then closes from
        // HandleUiAdsOnSuccessAsync, not from here.
        if (HasAdSkip && IsBonusShown) UiadBonus.OnClickBonus();
        else CloseSelf();
    }

    public void OnClickReenterToggle()
    {
        if (!HasAdSkip) Toast.Show("LocalizeUIToast000028");
        if (!HasAdSkip || _reserveEnterDungeon) return;
        SetReenter(!PlayerPrefsManager.AutoReenter);
        TryStartAutoReenterTimer();
    }

    public void OnBtnOpenDPS()
    {
        if (!_reserveEnterDungeon) DPS.OnOpenPopDPS();
    }

    /// <summary>
    /// Pressing the bonus by hand gives up the re-entry. When the countdown pressed it, the
    /// reservation must stand, so the area and the preference are left as they are.
    /// </summary>
    protected override void OnClickAdBonus()
    {
        base.OnClickAdBonus();
        if (!_reserveEnterDungeon) GiveUpReenter();
    }

    protected override async Task HandleUiAdsOnSuccessAsync(bool adsSuccess)
    {
        if (!_reserveEnterDungeon)
        {
            await base.HandleUiAdsOnSuccessAsync(adsSuccess);
            return;
        }
        // Also without the bonus it goes on: nothing else could close it now.
        UiadBonus.Object.SetActive(false);
        if (adsSuccess) await Delay.Seconds(2);
        if (!IsDestroyed) StartReenterDungeon();
    }

    private void ShowDamage(bool isMeasured)
    {
        objInfo.SetActive(!isMeasured);
        objDPSInfo.SetActive(isMeasured);
        if (!isMeasured) return;
        // At least one second is counted, so a run of 0.3 seconds is measured as 1, not 0.
        var (meter, seconds) = (DPSManager.Instance, Math.Max(1, UtilDunmere.ToIntRound(DungeonManager.Instance.GetPlayTime())));
        meter.CheckMaxValue();
        txtDpsTime.Text = UtilDunmere.LocalizeFormat("LocalizeModes_DamageNow", UtilDunmere.GetSecondsText(seconds));
        txtDpsHightest.Text = UtilDunmere.IntToCommaString((long)UserDataManager.User.maxDPS);
        txtDpsNow.Text = UtilDunmere.IntToCommaString((long)meter.GetTotalValue(DPSType.DMG));
        txtDps.Text = $"{UtilDunmere.IntToCommaString((long)meter.GetDPS(DPSType.DMG, seconds))} /{UtilDunmere.Localize("LocalizeUICommon000004")}";
    }

    private void AnimEnd()
    {
        // The countdown starts while the row is still sliding; closing has to wait for the slide.
        RewardRow.Present(Root).OnEnd(() => _isOpening = false);
        TryStartAutoReenterTimer();
    }

    /// <summary>The key with which this run can be played again, if the player holds one.</summary>
    private string? NextKey() =>
        Model.Param is { Win: true, isSweep: false, FieldType: FIELD_TYPE.NORMAL or FIELD_TYPE.RUNE } && DungeonManager.CurrentSystem?.TableDungeonData is { } dungeon
        && dungeon.TryGetMapItemData(out var key) && UserDataManager.UserInventory.GetInventoryItemCount(key.Key) > 0 ? key.Key : null;

    /// <summary>
    /// Saves the choice and halts a running countdown, but starts none: a caller who wants one
    /// calls TryStartAutoReenterTimer afterwards.
    /// </summary>
    private void SetReenter(bool isOn)
    {
        goReenterCheck.SetActive(PlayerPrefsManager.AutoReenter = isOn);
        _countdown?.Stop();
        autoReenterTimeTxt.Text = "";
    }

    private void GiveUpReenter()
    {
        SetReenter(false);
        goRootReenterArea.SetActive(false);
    }

    private void TryStartAutoReenterTimer()
    {
        // The old countdown is stopped first, so that two never run side by side.
        _countdown?.Stop();
        if (goReenterCheck.IsSwitchedOn && HasAdSkip) _countdown = StartRoutine(CorCountdown());
    }

    private IEnumerator CorCountdown()
    {
        // Time stands still while the DPS window is open. Rounding up shows 4.2 seconds as 5, and
        // 0 is never shown.
        for (var left = CountdownSeconds; left > 0; left -= DPS.IsOpen ? 0 : Clock.Delta)
        {
            autoReenterTimeTxt.Text = UtilDunmere.LocalizeFormat("LocalizeUICommon000073", MathF.Ceiling(left));
            yield return null;
        }
        // Both are set before the frame's pause, so that no click can close the popup or untick
        // the box between the last count and the start.
        _reserveEnterDungeon = IsCloseLock = true;
        autoReenterTimeTxt.Text = UtilDunmere.Localize("LocalizeUICommon000074");
        yield return null;
        if (IsBonusShown) UiadBonus.OnClickBonus();
        else StartReenterDungeon();
    }

    private void StartReenterDungeon()
    {
        // Taken out now, because ClearSystem sets CurrentSystem to null before the next run is
        // made ready from them.
        var (result, dungeon) = (Model.Param, DungeonManager.CurrentSystem?.TableDungeonData);
        var mode = result.FieldType;
        // Should the flow never answer, the player can still leave.
        _reserveEnterDungeon = IsCloseLock = false;
        UIDungeonPopupView.StartDungeonEnterFlow(NextKey() ?? "", dungeon, isBusy => IsCloseLock = isBusy, isPaid =>
        {
            // The answer is written before the popup closes. Unpaid, the popup just closes, and
            // the old run is not cleared here.
            result.SetAutoReenter = isPaid;
            CloseSelf();
            if (!isPaid) return;
            DungeonManager.Instance.ClearSystem();
            DungeonManager.Instance.ReadyDungeonSystem(mode, dungeon, false, -1).Forget();
        });
    }
}
