/*
 * Shows one card of the pub: the guest, the pieces it brings, its chance, its mileage and the
 * cover over it. UIPubHero calls Initialize first, which fills the fields that SetData, SetDark
 * and CorPurchase read later, and then SetData and SetMile when it refreshes. StartAnim runs the
 * uncovering as a routine of the card, while CorPurchase is stepped through by the caller's own
 * routine. _shownPieces and _shownMile hold the numbers last written, so a new count starts from
 * what the player sees.
 */
using System.Collections;

namespace Tovrin;

/// <summary>One guest on the pub's stage.</summary>
public sealed class UIPubCardCell : UIBaseCell
{
    /// <summary>
    /// The uncovering takes two FlashSeconds, one to brighten and one to dim, before the face fades
    /// in.
    /// </summary>
    private const float CountingSeconds = 0.5f, FlashSeconds = 0.5f, FadingSeconds = 0.75f, SoundGap = 0.07f;

    private static readonly Color Shade = Color.Rgb(0xC0B6C8);

    /// <summary>The cards that lie behind it when picks are multiplied, and last the card itself.</summary>
    private List<Picture> CardBgImg = [];
    private GroupTint Face = null!;
    private Picture IlluImg = null!;
    private Picture GradeImg = null!;
    private Picture TypeImg = null!;
    private Picture PieceImg = null!;
    private Label GradeText = null!;
    private Label NameText = null!;
    private Label CountText = null!;
    private Label txtAddCount = null!;
    private Label LevelText = null!;
    private Label RateText = null!;
    private SceneObject RateObj = null!;
    private PieceGauge Gauge = null!;
    private GroupTint BackLight = null!;
    private SceneObject NewObj = null!;
    private SceneObject CheckObj = null!;
    private SceneObject LockImg = null!;
    private SceneObject Body = null!;
    private Picture BrightImg = null!;
    private GroupTint MileFrame = null!;
    private Label MileText = null!;
    private Label MileRateText = null!;
    private TableUnitData _unit = null!;
    private Routine? _reveal;
    private Tween? _counting;
    private bool _isBought;
    private bool _isStranger;
    /// <summary>
    /// The pieces owned when the card was laid out, not after the pick; CorPurchase adds the moving
    /// pieces to it.
    /// </summary>
    private int _held;
    private int _needed;
    /// <summary>
    /// What a pick moves into the gauge: the multiplied pieces and the bonus in one sum, whereas
    /// the labels show them apart.
    /// </summary>
    private int _pieces;
    private float _shownPieces;
    private int _shownMile;

    public string HeroName => NameText.Text;

    /// <summary>Where on the canvas its mileage is written.</summary>
    public Vector2 MilePlace => MileFrame.Object.Position;

    public GRADE_TYPE GetCellGrade() => _unit.gradeType;

    /// <summary>
    /// Throws when the guest has no unit row. A guest the user does not own counts as a stranger
    /// with level 0 and no pieces. _shownPieces is left alone, so the next SetData counts on from
    /// the number of the guest who sat here before.
    /// </summary>
    public void Initialize(PubHeroData card)
    {
        Initialize(card.Key);
        _unit = card.TableUnitData ?? throw new InvalidDataException($"Table Unit has no row {card.Key}");
        var hero = UserDataManager.UserHero.FindHero(card.Key);
        (_isBought, _isStranger, _held, _shownMile) = (card.Purchase, hero is null, hero?.Count ?? 0, card.Mile);
        // A stranger at level 0 gets the row of level 1; if no row is found at all, the gauge has
        // no end.
        _needed = NextGrowth(hero?.HeroLv ?? 0)?.partCount ?? PieceGauge.Endless;

        IlluImg.Sprite = HeroLooks.Illustration(_unit);
        CardBgImg.ForEach(back => back.Sprite = ResourceManager.GetDrawBGSprite(_unit.gradeType));
        GradeImg.Sprite = HeroLooks.GradeTag(_unit.gradeType);
        TypeImg.Sprite = ResourceManager.GetAttributeIcon(_unit.attribute);
        PieceImg.Sprite = ResourceManager.GetResourceSprite(BlankCards.Of(_unit.gradeType).Resource);
        GradeText.Text = HeroLooks.GradeName(_unit.gradeType);
        NameText.Text = UtilDunmere.Localize(_unit.name);
        LevelText.Text = LevelKind.Own.Text(hero?.HeroLv ?? 0);
        Gauge.Show(_held, _needed);
        CheckObj.SetActive(_isBought);
        // Must follow the fields above: it goes on to SetDark, which reads _isBought, _isStranger
        // and _unit.
        SetLock(false);
    }

    /// <param name="count">The pieces that a pick brings, without the <paramref name="addCount"/> from the account's upgrades.</param>
    public void SetData(int count, int drawCount, float rate, int addCount)
    {
        for (var i = 1; i < CardBgImg.Count; i++)
        {
            // Counted from the end, since the last picture is the card itself. With drawCount 3, i
            // = 1 fades in over 0.25 s and i = 2 over 0.5 s, while anything from i = 3 fades out.
            var back = CardBgImg[^(i + 1)];
            Tween.StopAll(back);
            Tween.Fade(back, i < drawCount ? 1 : 0, i < drawCount ? i * 0.25f : 0.25f);
        }
        SetRate(rate != 0);
        RateText.Text = $"{rate * 100:0.00}%";
        txtAddCount.Text = addCount > 0 && !_isBought ? $"(+{addCount})" : "";

        _pieces = count + addCount;
        _counting?.Stop();
        // Nothing to count here: a bought card drops to ×0 at once. The emphasis is still taken
        // off, because the count stopped above may have left the label large and yellow.
        if (_isBought || _shownPieces == count)
        {
            ShowPieces(_isBought ? 0 : count);
            Emphasise(false);
            return;
        }
        Emphasise(true);
        _counting = Tween.Value(_shownPieces, count, CountingSeconds, ShowPieces, this).OnEnd(() => Emphasise(false));

        void Emphasise(bool on) => (CountText.Color, CountText.Object.LocalScale) = (on ? Color.Yellow : Color.White, new Vector2(on ? 1.35f : 1));
    }

    /// <param name="own">The card's own mileage, of which <paramref name="mile"/> is a multiple.</param>
    public void SetMile(bool active, int own, int mile, int factor)
    {
        // The count of the number below is tied to MileFrame as well, so an old one ends here
        // together with the fade.
        Tween.StopAll(MileFrame);
        Tween.Fade(MileFrame, active ? 1 : 0, active ? 0.25f : 0.5f);
        if (!active) return;
        // Judged by the card's own mileage, so a high factor alone does not change its look.
        var isSuper = own > UtilDunmere.DefineInt("Define_PUB_MILEAGE_MAX");
        var color = isSuper ? Color.Rgb(0xF3CC44) : Color.White;
        // Larger letters rather than a scale: its neighbour makes room.
        MileText.FontSize = isSuper ? 26 : 20;
        MileRateText.Text = factor > 1 ? $"×{factor}" : "";
        MileText.Color = mile == _shownMile ? color : Color.Rgb(mile > _shownMile ? 0x5AFF5Au : 0xFF5A5Au);
        // _shownMile follows each step, so a count that is cut short is taken up from the number
        // on screen. It runs even when the number is unchanged, because only this writes the text.
        Tween.Value(_shownMile, mile, 1, value => MileText.Text = $"{_shownMile = UtilDunmere.ToIntRound(value)}", MileFrame).OnEnd(() => MileText.Color = color);
    }

    public void SetRate(bool value) => RateObj.SetActive(value);

    /// <summary>Face down, or face up.</summary>
    public void SetLock(bool value)
    {
        LockImg.SetActive(value);
        Face.Object.SetActive(!value);
        // Comes after the face is switched, because SetDark lets the lights shine only while the
        // face is switched on.
        SetDark(false);
    }

    /// <summary>In the shade; a card that was bought stays there.</summary>
    public void SetDark(bool value)
    {
        Face.Tint = value || _isBought ? Shade : Color.White;
        var shines = !value && !_isBought && Face.Object.IsSwitchedOn;
        NewObj.SetActive(shines && _isStranger);
        UIStateManager.Send(EventMessageKeys.NEW_HERO_PARTICLE, shines && _isStranger);
        BackLight.Object.SetActive(shines && _unit.gradeType > GRADE_TYPE.RARE);
        BackLight.Tint = ResourceManager.GetColor(_unit.gradeType).Faded(0.6f);
    }

    /// <param name="seat">From the left: cards that are skipped to turn in one moment, but are heard one after the other.</param>
    public void StartAnim(Func<bool> skips, int seat)
    {
        // An earlier uncovering would go on changing the same pictures.
        _reveal?.Stop();
        _reveal = StartRoutine(CorAnim(skips, seat));
    }

    public override void OnClickItem()
    {
        // A card that is covered or still being uncovered does not tell who it is.
        if (!LockImg.IsSwitchedOn && _reveal is not { IsRunning: true }) UIHeroInformationPopupParam.Open(Key, ManagementParent.Pub);
    }

    /// <summary>The pieces run from the card into the hero's gauge; a hero without a place takes a free one in the party.</summary>
    public IEnumerator CorPurchase()
    {
        // An unfinished count would write to the same label as Move.
        _counting?.Stop();
        txtAddCount.Text = "";
        BackLight.Object.SetActive(true);
        Tween.Punch(Body, 0.14f, CountingSeconds, swings: 2);
        BrightImg.Tint = Color.White;
        Tween.Fade(BrightImg, 0, CountingSeconds);
        // With 10 pieces, a bonus of 2 and 5 held, the label runs from ×12 down to ×0 while the
        // gauge climbs from 5 to 17.
        yield return Tween.Value(0, _pieces, CountingSeconds, Move, this).Ended;
        JoinParty();

        void Move(float moved)
        {
            ShowPieces(_pieces - moved);
            Gauge.Show(_held + UtilDunmere.ToIntRound(moved), _needed);
        }
    }

    private void ShowPieces(float pieces) => CountText.Text = $"×{UtilDunmere.ToIntRound(_shownPieces = pieces)}";

    /// <summary>At the highest level the last row stands in, so that the gauge still has an end.</summary>
    private TableGrowthData? NextGrowth(int level) => TableAccess.GetTableGrowthData(_unit, level + 1)
        ?? TableAccess.RowsOf(TableAccess.GetTableGrowthDictionary()).LastOrDefault(row => row.category == (_unit.IsAbyssHero ? 1 : 0));

    /// <summary>A flash takes the cover away and leaves a plain card, on which the guest appears.</summary>
    private IEnumerator CorAnim(Func<bool> skips, int seat)
    {
        // The cover goes at half time, when the flash is brightest. At 0.75 s part is 1.5 and the
        // flash is down to about 0.71. A skip leaves the loop at once, and the lines after it set
        // the same end state either way.
        for (var time = 0f; time < 2 * FlashSeconds && !skips(); time += Clock.Delta)
        {
            var part = time / FlashSeconds;
            if (part >= 1) LockImg.SetActive(false);
            BrightImg.Tint = Color.White.Faded(part < 1 ? Ease.InSine.At(part) : 1 - Ease.InSine.At(part - 1));
            yield return null;
        }
        BrightImg.Tint = Color.Clear;
        SetLock(false);
        // Only after SetLock, which switches the face on but also tints it white; the fade has to
        // start from clear.
        Face.Tint = Color.Clear;
        Tween.Fade(Face, 1, FadingSeconds);
        // Skipped cards turn together, so seat 2 is heard 0.14 s late. Otherwise the caller has
        // already spaced the cards and no delay is added.
        SoundManager.OnPlay(_unit.gradeType == GRADE_TYPE.LEGEND ? "SOUND_CARD_0001" : "SOUND_CARD_0000", skips() || Shows.IsHurried ? seat * SoundGap : 0);
    }

    /// <summary>
    /// Does nothing unless there is a free seat, the hero is owned without a seat, and no actor of
    /// that hero exists yet. The pick must therefore already be in the user's data.
    /// </summary>
    private void JoinParty()
    {
        var heroes = UserDataManager.UserHero;
        var seat = Enumerable.Range(0, heroes.GetHeroMaxCount()).FirstOrDefault(index => heroes.FindHero(index) is null, -1);
        if (seat < 0 || !UnitManager.IsValid() || HeroRoster.ActorOf(Key) is not null || heroes.FindHero(Key) is not { Index: < 0 } hero) return;
        // The seat is written to the hero only once the actor exists, so a failed creation leaves
        // the party as it was.
        if (UnitManager.Instance.CreateHero(Key, RSN_KEY.PUB, hero.HeroLv, index: seat) is not { } actor) return;
        actor.WarpPosition(UnitManager.Beside(HeroManager.Instance.Object.Position));
        HeroManager.Instance.AddHero(actor);
        hero.Index = seat;
        UIStateManager.Send(EventMessageKeys.Update_Hero_Power, true);
    }
}
