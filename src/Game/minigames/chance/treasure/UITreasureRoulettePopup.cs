/*
 * Runs the wheel of a treasure box. OnEnter counts the box and draws the jackpot once, and
 * InitData builds the ring and the spins that the whole visit shares. A press leads to Spin, which
 * has the prize drawn and saved, and only then does CorAnim move the light to the cell that is
 * already won. OnRefresh derives texts, buttons and box picture from _spins, _ring and
 * _isSpinning, so it needs InitData to have run and has to be called after each change of these.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A treasure box is opened. The roulette needs neither the row nor the callback: it draws, grants and takes the box away itself.</summary>
public class UITreasureRoulettePopupParam : UIBasePopupParam<UITreasureRoulettePopupParam>
{
    public TableTreasureBoxData? TableTreasureBoxData { get; set; }

    public Action<bool>? OnReward { get; set; }

    public static UITreasureRoulettePopupParam Create(TableTreasureBoxData? tableTreasureBoxData, Action<bool>? onReward)
    {
        var param = Create();
        (param.TableTreasureBoxData, param.OnReward) = (tableTreasureBoxData, onReward);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (TableTreasureBoxData, OnReward) = (null, null);
    }

    public override void Sample(SampleContent content) => SampleGame.Load();
}

public class UITreasureRoulettePopupModel : UIBasePopupModel<UITreasureRoulettePopupParam>;

[OpenedBy(EventMessageKeys.OpenTreasureRoulettePopup, blur: true)]
public class UITreasureRoulettePopupState : UIBasePopupState<UITreasureRoulettePopupModel, UITreasureRoulettePopupView>
{
    /// <summary>
    /// Passes the closing of the remove-ads popup on to AdvertRoll, whose action is a reroll.
    /// Without a view the event is dropped.
    /// </summary>
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.CloseRemoveAdsPopup) View?.AdvertRoll.Redeem();
    }
}

public partial class UITreasureRoulettePopupView : UIBasePopupView<UITreasureRoulettePopupModel>
{
    private const float StepSeconds = 0.035f;
    private const float SlowestStepSeconds = 0.4f;

    /// <summary>So many cells before its goal the light slows down.</summary>
    private const float BrakingCells = 5;

    private List<UIInventoryCell> Items = [];
    private Label txtCcount = null!;
    private Label txtAds = null!;
    private Label txtDia = null!;
    private SceneObject bottomRolling = null!;
    private SceneObject bottomRetry = null!;
    private SceneObject objAdsBtn = null!;
    private SceneObject NormalTop = null!;
    private SceneObject EpicTop = null!;
    private SceneObject objx5 = null!;
    private SceneObject objSelect = null!;
    private Picture BoxImg = null!;
    private Particles WonSparks = null!;

    private TreasureRing _ring = null!;
    private TreasureSpins _spins = null!;

    public override void OnEnter(UITreasureRoulettePopupModel model)
    {
        base.OnEnter(model);
        IsCloseLock = true;
        WorldBehind.SetControl(false);
        WorldBehind.IsTopBarShown = false;
        var shop = UserDataManager.UserShop;
        // The text is made before the count goes up, so its first number does not include the box
        // being opened.
        txtCcount.Text = UtilDunmere.LocalizeFormat("LocalizeUITreasuerBox000007", shop.TreasureBoxDailyMaxCount, UtilDunmere.DefineInt("Define_TREASUREBOX_DAILY_MAX_ROULETTE"));
        shop.AddTreasureBoxDailyMaxCount();
        InitData(TreasureRing.DrawJackpot());
    }

    /// <summary>
    /// The number of cells in the view limits the prizes. Zip stops at the shorter list, so cells
    /// beyond the last prize are not initialized. The amounts already contain the jackpot factor.
    /// </summary>
    public void InitData(bool isJackpot)
    {
        _ring = new TreasureRing(Items.Count, isJackpot);
        _spins = new TreasureSpins(_ring);
        foreach (var (cell, prize) in Items.Zip(_ring.Prizes)) cell.Initialize(prize.RewardID, prize.RewardAmount);
        NormalTop.SetActive(!isJackpot);
        EpicTop.SetActive(isJackpot);
        objx5.SetActive(isJackpot);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        txtAds.Text = $"{UtilDunmere.Localize("LocalizeUIIdleReward000011")}{_spins.RerollsLeft}/{TreasureSpins.Retries}";
        txtDia.Text = $"{UtilDunmere.Localize("LocalizeUIIdleReward000012")}{_spins.BoughtLeft}/{TreasureSpins.Retries}";
        // A reroll gives back everything won so far, bought spins included, so it is offered only
        // while none has been bought: with BoughtLeft at 2 the button is hidden even if
        // RerollsLeft is 3.
        objAdsBtn.SetActive(_spins is { RerollsLeft: > 0, BoughtLeft: TreasureSpins.Retries });
        // Both button rows are hidden during a spin. Won is filled before the light starts, so
        // without the check of _isSpinning the retry buttons would appear ahead of the result.
        bottomRolling.SetActive(!_isSpinning && _spins.Won.Count == 0);
        bottomRetry.SetActive(!_isSpinning && _spins.Won.Count > 0);
        // Depends on the spin as well as on Won, so the box shuts again when its first spin is
        // refused.
        var isOpen = _isSpinning || _spins.Won.Count > 0;
        BoxImg.Sprite = ResourceManager.GetSprite((_ring.IsJackpot ? "treasure-gold" : "treasure-wood") + (isOpen ? "-open" : ""));
    }

    /// <summary>Closes, and shows what was won. It was granted spin by spin.</summary>
    public void GetReward()
    {
        // Taken before the close, as a new list that the next popup can keep.
        var rewards = _spins.Prizes;
        OnCloseClick();
        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(rewards));
    }

    public override void OnCloseClick() => CloseSelf();

    public override void OnExit()
    {
        // Closing may cut the light short; the prize does not depend on it, since it was saved
        // before the routine began.
        StopRoutines();
        WorldBehind.SetControl(true);
        WorldBehind.IsTopBarShown = true;
        base.OnExit();
    }

    /// <summary>The light goes round once, and then on to its goal; a goal on the first cell takes a second round.</summary>
    private IEnumerator CorAnim(int targetIndex)
    {
        using var show = Shows.Begin();
        var cells = _ring.Prizes.Count;
        // The goal is already in Won, so its mark is held back until the light lands. Setting all
        // the others also removes the marks of prizes that a reroll gave back.
        foreach (var (i, item) in Items.Index()) item.SetCheck(i != targetIndex && _spins.Won.Contains(i));
        for (var cell = 0; cell < cells; cell++) yield return Pass(cell, StepSeconds);
        for (var cell = 0; cell < (targetIndex == 0 ? cells : targetIndex); cell++)
        {
            // Rises from 0 at five cells' distance towards 1 at the goal. For goal 7, cell 2 gives
            // 0 and takes 0.035 s, cell 4 gives 0.4 and takes about 0.18 s, and cell 6 gives 0.8
            // and takes about 0.33 s.
            var nearness = Math.Clamp(1 - (Math.Abs(targetIndex - cell) / BrakingCells), 0, 1);
            // Cells already won are skipped without a wait; the first round above passes over them
            // like the rest.
            if (!Items[cell].IsCheck()) yield return Pass(cell, float.Lerp(StepSeconds, SlowestStepSeconds, nearness));
        }
        Items[targetIndex].SetCheck(true);
        Light(targetIndex);
        WonSparks.Play();
        Tween.Punch(Items[targetIndex].Object, 0.18f, 0.4f);
        SoundManager.OnPlay("SOUND_EVENT_CARD_0000");
        yield return Wait.Seconds(0.25f);
        // Ends the spin only after the light has landed and rested, which lets Spin accept the
        // next press and brings the buttons back.
        _isSpinning = false;
        OnRefresh();
    }

    private IEnumerator Pass(int cell, float seconds)
    {
        Light(cell);
        yield return Wait.Seconds(seconds);
        SoundManager.OnPlay("SOUND_EVENT_PINBALL_0001");
    }

    /// <summary>
    /// One marker serves all cells. It is moved under the new parent first, because its position is
    /// then relative to that cell.
    /// </summary>
    private void Light(int cell)
    {
        objSelect.SetParent(Items[cell].Object);
        // Under the cell's picture and its mark: the ring shows around the plate.
        objSelect.SiblingIndex = 1;
        objSelect.LocalPosition = Vector2.Zero;
        objSelect.SetActive(true);
    }
}
