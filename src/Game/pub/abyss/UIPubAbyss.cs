/*
 * Runs the tab where draws of the running season are bought. A purchase needs a wish first; the
 * base then calls OnPurchase, which buys through Logic_PubAbyss and returns CorDrop as the show to
 * play. The show ends by opening the popup with the rewards. While IsDrawing holds, neither a
 * refresh nor a new choice of wish gets through.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The Underfloor's tab of the pub: cards are dropped through the boards, in the hope that a certain somebody answers.</summary>
public sealed class UIPubAbyss : UIPubDrawBase
{
    private const float FallHeight = 420;

    private UIAbyssAccHandler accHandler = null!;
    private Standee WishImg = null!;
    private SceneObject NobodyObj = null!;
    private Label WishText = null!;
    private SceneObject Card = null!;
    private GroupTint Light = null!;
    private Particles Sparks = null!;

    public override bool IsOffered => Logic_Abyss.IsEnterAbyss();

    public override bool IsOpen => UserDataManager.UserAbyss.HasOpenAbyssSeason();

    protected override RESOURCE_TYPE Ticket => RESOURCE_TYPE.ABYSS_GACHA;

    protected override int MaxCount => Logic_PubAbyss.MaxCount;

    protected override int Cost => Logic_PubAbyss.CostOf(purchaseCnt);

    private static AbyssPubData Pub => UserDataManager.UserAbyss.pubData;

    /// <summary>
    /// Null as long as the chosen key finds no unit; looked up at each use, so a new choice counts
    /// at once.
    /// </summary>
    private static TableUnitData? Wish => TableAccess.GetTableUnitData(Pub.GetUserSelectReward());

    public override void OnTransition(bool isActive)
    {
        // Closes the panel on arriving as well as on leaving, and its countdown with it.
        accHandler.OnDisableHolder();
        base.OnTransition(isActive);
    }

    public override void OnRefresh()
    {
        // A refresh during the show would put out its light and give the new count away before the
        // card has landed.
        if (IsDrawing) return;
        base.OnRefresh();
        WishImg.Sprite = Wish is { } hero ? HeroLooks.Illustration(hero) : null;
        WishText.Text = UtilDunmere.Localize(Wish?.name ?? "LocalizeAbyss_ChooseWish");
        NobodyObj.SetActive(Wish is null);
        Light.Tint = Color.Clear;
        accHandler.OnRefresh();
    }

    public override void OnBtnPurchase()
    {
        // HasWish shows the toast itself, so a refusal needs nothing more here.
        if (HasWish()) base.OnBtnPurchase();
    }

    public void OnBtnCharmRate()
    {
        if (HasWish()) UIStateManager.Send(EventMessageKeys.OpenRatePopup, UIRatePopupParam.Create(RATE_TYPE.ABYSS_PUB));
    }

    public void OnUserSelectReward()
    {
        if (IsDrawing) return;
        var question = new HeroSelectData(Pub.GetUserSelectReward(), GRADE_TYPE.LEGEND, UIHeroSelectPopupType.ABYSS, UNIT_ATTRIBUTE.NONE);
        UIStateManager.Send(EventMessageKeys.OpenHeroSelectPopup, UIHeroSelectPopupParam.Create(question, (hero, _) =>
        {
            // An empty answer keeps the earlier wish; the selection closes either way.
            if (hero.Length > 0) Pub.SetUserSelectReward(hero);
            UIHeroSelectPopupView.Close();
            OnRefresh();
        }));
    }

    /// <summary>
    /// Null tells the base that nothing was bought and there is no show to play.
    /// </summary>
    protected override async Task<IEnumerator?> OnPurchase(int cnt) => await Logic_PubAbyss.PurchaseAsync(cnt) is { } draw ? CorDrop(draw) : null;

    private static bool HasWish()
    {
        if (Wish is null) Toast.Show("LocalizeUIAbyssPub000000");
        return Wish is not null;
    }

    /// <summary>
    /// Only tells what has already been saved: the rewards are granted before it starts, so
    /// breaking it off loses none of them.
    /// </summary>
    private IEnumerator CorDrop(AbyssDraw draw)
    {
        // One legendary reward among several draws is enough for the grander sound and the longer
        // light.
        var isLegend = draw.Specials.Count > 0;
        using var show = Shows.Begin();
        accHandler.OnDisableHolder();
        SoundManager.OnPlay(isLegend ? "SFX_0021" : "SFX_0019");
        Card.SetActive(true);
        yield return Tween.Value(0, 1, 1.1f, Flutter, this).Ended;
        SoundManager.OnPlay("SOUND_ETC_0012");
        Card.SetActive(false);
        Sparks.Play();
        yield return Tween.Colour(Light, ResourceManager.GetColor(isLegend ? GRADE_TYPE.LEGEND : GRADE_TYPE.RARE), isLegend ? 1.2f : 0.5f).Ended;
        EndShow();
        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(draw.Rewards, draw.NewHeroes, draw.Specials));

        // Swings sideways ever less while falling: at 0 the card is at (0, -420), at 0.5 at (-35,
        // -210), and at 1 it rests at (0, 0).
        void Flutter(float part) => Card.LocalPosition = new Vector2(70 * (1 - part) * MathF.Sin(part * 3 * MathF.PI), -FallHeight * (1 - part));
    }
}
