namespace Tovrin;

/// <summary>A tab that shows who the hero is: portrait, kind, keepsake and level beside the stage, strength and calling cards below it.</summary>
public abstract class UIInformationSummary : UIInfomationBase
{
    private const float CountingSeconds = 0.5f;

    private PieceGauge Gauge = null!;
    private UIHeroCell HeroCell = null!;
    private SceneObject LimitedInfo = null!;
    private SceneObject SpecialInfo = null!;
    private SceneObject AbyssInfo = null!;
    private SceneObject objAncientHolder = null!;
    private Picture imgAncientIcon = null!;
    private Picture imgAncientBg = null!;
    private Label LevelText = null!;
    private SceneObject RankObj = null!;
    private Label RankText = null!;
    private Label PowerText = null!;
    private Label DamageText = null!;
    private Label DamageGainText = null!;
    private Label HPText = null!;
    private Label HPGainText = null!;
    private Label TraitText = null!;
    private Tween? _counting;

    protected int HeroLevel => Hero?.HeroLv ?? 0;

    protected int Pieces => Hero?.Count ?? 0;

    /// <summary>What the next level costs; null at the table's end.</summary>
    protected TableGrowthData? Growth => TableAccess.GetTableGrowthData(UnitData, HeroLevel + 1);

    protected virtual LevelKind Kind => LevelKind.Own;

    /// <summary>The level whose strength is shown. Whoever comes from the Underfloor has the player's from the first day.</summary>
    protected int ShownLevel => Hero is not { } hero ? (UnitData.IsAbyssHero ? UserDataManager.User.Level : 0)
        : Kind == LevelKind.Own ? hero.HeroLv + hero.CharmLv : hero.DisplayLv;

    /// <summary>The one up to which his skills count: down there, the rank.</summary>
    protected int SkillLevel => UnitData.IsAbyssHero ? HeroLevel : ShownLevel;

    protected bool IsCounting => _counting is { IsRunning: true };

    /// <summary>Power, damage and health.</summary>
    protected Vector3 Strength => StrengthAfter(0);

    public void OnClickAncientItemSlot()
    {
        if (UserDataManager.UserCharm.HasItem()) UIStateManager.Send(EventMessageKeys.OpenPopEquipAncient, UIPopEquipmentAncientParam.Create(Key));
        else Toast.Show("LocalizeUIToast000012");
    }

    protected void ShowSummary()
    {
        (LevelText.Text, LevelText.Color, TraitText.Text) = (LevelKind.Own.Text(ShownLevel), Kind.Color, Traits());
        RankObj.SetActive(UnitData.IsAbyssHero);
        (RankText.Text, RankText.Color) = (LevelKind.Abyss.Text(HeroLevel), LevelKind.Abyss.Color);
        var (now, next) = (Strength, StrengthAfter(1));
        (DamageGainText.Text, HPGainText.Text) = (Gain(now.Y, next.Y), Gain(now.Z, next.Z));
        foreach (var gain in (Label[])[DamageGainText, HPGainText]) gain.Object.SetActive(!UnitData.IsAbyssHero);
        if (!IsCounting) ShowNumbers(now, Pieces);

        HeroCell.Init(Key, isDisplayAttribute: true);
        LimitedInfo.SetActive(UnitData.IsLimitedHero);
        SpecialInfo.SetActive(UnitData.IsEventHero);
        AbyssInfo.SetActive(UnitData.IsAbyssHero);

        objAncientHolder.SetActive(Hero is not null && Logic_Charm.IsUnLock());
        var charm = TableAccess.GetTableCharmData(UserDataManager.UserCharm.GetEquipItemKey(Key));
        imgAncientIcon.Sprite = ResourceManager.GetSprite(charm?.aIcon);
        imgAncientBg.Sprite = ResourceManager.GetHeroInfoAncientSprite(charm?.gradeType ?? GRADE_TYPE.NONE, charm is null);
    }

    /// <summary>The numbers run up from what they were.</summary>
    /// <param name="isNewLevel">The level jumps, and the calling cards are counted anew.</param>
    protected void CountUp(Vector3 before, bool isNewLevel)
    {
        var after = Strength;
        Tween.Punch((isNewLevel ? LevelText : PowerText).Object, 0.4f, CountingSeconds, swings: 2);
        _counting = Tween.Value(0, 1, CountingSeconds, Show, this);

        void Show(float part) => ShowNumbers(Vector3.Lerp(before, after, part), isNewLevel ? UtilDunmere.ToIntRound(Pieces * part) : Pieces);
    }

    private void ShowNumbers(Vector3 stats, int pieces)
    {
        (PowerText.Text, DamageText.Text, HPText.Text) = (Whole(stats.X), Whole(stats.Y), Whole(stats.Z));
        if (Kind == LevelKind.Own) Gauge.Show(pieces, Growth?.partCount ?? PieceGauge.Endless);
        else Gauge.ShowLent(Kind);
    }

    /// <summary>What so many further levels make of the hero: his growth under all that he has besides, and what he learns on the way. Ranks bring skills alone.</summary>
    private Vector3 StrengthAfter(int levels)
    {
        var learnt = TableAccess.GetTableUnitSkillDataByCategory(UnitData.category)
            .Where(row => row.level > SkillLevel && row.level <= SkillLevel + levels).Select(static row => row.TableUpgradeStatData).OfType<TableUpgradeStatData>();
        var withService = UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT;
        var stats = UtilDunmere.GetUnitStat(UnitData, ShownLevel + (UnitData.IsAbyssHero ? 0 : levels), true, withService, SkillLevel + levels, learnt);
        return new Vector3(UtilDunmere.GetUnitPower(stats), stats.GetStat(UNIT_STAT.DAMAGE), stats.GetStat(UNIT_STAT.HP));
    }

    private static string Whole(float value) => UtilDunmere.IntToCommaString(UtilDunmere.ToIntRound(value));

    private static string Gain(float now, float next) => $"+{UtilDunmere.IntToCommaString(UtilDunmere.ToIntRound(next) - UtilDunmere.ToIntRound(now))}";

    private string Traits()
    {
        var attribute = UtilDunmere.LocalizeFormat("LocalizeHeroScreen_Attribute", UtilDunmere.Localize(UnitData.attribute));
        var condition = TableAccess.GetTableCCDictionary()?.Find(row => row.heroes.Contains(UnitData.Key));
        return condition is null ? attribute : $"{attribute} · {UtilDunmere.LocalizeFormat("LocalizeHeroScreen_Condition", UtilDunmere.Localize(condition.name))}";
    }
}
