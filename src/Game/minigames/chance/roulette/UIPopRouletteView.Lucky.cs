/*
 * Presents the lucky wheel and its offer of a second spin. CorSpin runs CorServeGoodChina ahead of
 * the save; it lays the lucky plates under the cloche and waits until CheckTouchUI lets it go on.
 * SetLucyBtn brings buttons and plates back in line with RouletteTable.isLucky on entry, after a
 * spin and when the offer is declined.
 */
using System.Collections;

namespace Tovrin;

// The lucky wheel is the Good China. It comes under a cloche, and nothing is paid until that is lifted.
public partial class UIPopRouletteView
{
    private Button TouchUI = null!;
    private List<SceneObject> LuckyEffect = [];
    private SceneObject objNoramlBtn = null!;
    private SceneObject objRetryBtn = null!;
    private SceneObject objGiveupBtn = null!;
    private SceneObject objReset = null!;
    private bool _showsLucky;

    public void CheckTouchUI()
    {
        CheckBeat();
        // Switching TouchUI off is the signal that ends the wait in CorServeGoodChina. Without a
        // connection it stays on, so the cloche stays down and the player can tap again.
        if (APIManager.IsInternetConnected(true)) TouchUI.IsEnabled = false;
    }

    public void RetryLuckyRoulette()
    {
        // Here the gleams are only checked; they are taken in Save, after the cloche has been
        // served a second time.
        if (isStartGame || !RouletteTable.isLucky || !UserDataManager.User.CheckResource(RESOURCE_TYPE.DIA, RouletteSpin.RetryPrice, openPopup: true)) return;
        Begin(new RouletteSpin(Record, RouletteType.Lucky, isRetry: true));
    }

    public void OnClickCancelLucky()
    {
        if (isStartGame) return;
        RouletteTable.isLucky = false;
        SetLucyBtn();
    }

    /// <summary>Lays the table for the next spin.</summary>
    private void SetLucyBtn()
    {
        var isLucky = RouletteTable.isLucky;
        ShowControls(plain: !isLucky, offer: isLucky);
        LayWheel(isLucky);
    }

    private void ShowControls(bool plain, bool offer)
    {
        objNoramlBtn.SetActive(plain);
        objReset.SetActive(plain);
        objGiveupBtn.SetActive(offer);
        objRetryBtn.SetActive(offer);
    }

    private void LayWheel(bool lucky)
    {
        // The glow would point at a prize that was never won.
        if (lucky != _showsLucky) trRoulette.HideFocus();
        // Must be set before SetRouletteData, which picks the plates by it.
        _showsLucky = lucky;
        LuckyEffect.ForEach(part => part.SetActive(lucky));
        ShowMultipliers(!lucky);
        SetRouletteData();
    }

    private IEnumerator CorServeGoodChina()
    {
        var (wheel, cloche) = (trRoulette.Object, TouchUI.Object);
        ShowControls(plain: false, offer: false);
        LayWheel(lucky: true);
        (wheel.LocalScale, NormalHolder.LocalScale, cloche.LocalPosition, TouchUI.IsEnabled) = (Vector2.Zero, Vector2.Zero, new Vector2(0, -700), false);
        cloche.SetActive(true);
        SoundManager.OnPlay("SOUND_ETC_0002");
        yield return Tween.Move(cloche, Vector2.Zero, 0.5f).With(Ease.OutBounce).Ended;
        // Nothing waits for these tweens: the swell takes 0.35 + 0.2 = 0.55 seconds, and the half
        // second below keeps taps out for nearly all of it.
        Tween.InTurn(Tween.Scale(wheel, 1.2f, 0.35f), Tween.Scale(wheel, 1, 0.2f));
        Tween.Scale(NormalHolder, 1, 0.35f);
        yield return Wait.Seconds(0.5);
        TouchUI.IsEnabled = true;
        yield return Wait.While(() => TouchUI.IsEnabled);
        SoundManager.OnPlay("SFX_0009");
        yield return Tween.Move(cloche, new Vector2(0, -700), 0.5f).With(Ease.InBack).Ended;
        cloche.SetActive(false);
    }
}
