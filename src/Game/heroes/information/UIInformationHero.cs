namespace Tovrin;

/// <summary>The first tab of a hero's page: level, strength and skills.</summary>
public sealed partial class UIInformationHero : UIInfomationBase
{
    private const float CountingSeconds = 0.5f;

    private readonly List<UISkillSlotCell> _skillSlots = [];
    private List<UISkillBlockCell> SkillBlockCells = [];
    private SceneObject SkillRoot = null!;
    private Label LevelText = null!;
    private Label PowerText = null!;
    private Label DamageText = null!;
    private Label DamageGainText = null!;
    private Label HPText = null!;
    private Label HPGainText = null!;
    private Label TraitText = null!;
    private PieceGauge Gauge = null!;
    private SceneObject BottomFrame = null!;
    private UserHeroData? _hero;
    private TableGrowthData? _growth;
    private Tween? _counting;

    /// <summary>A hero under contract is shown with the level that the contract lends.</summary>
    private bool _showsContract;

    private int HeroLevel => _hero?.HeroLv ?? 0;

    private int Pieces => _hero?.Count ?? 0;

    private int PiecesNeeded => _growth?.partCount ?? PieceGauge.Endless;

    private LevelKind Kind => LevelKind.Of(_showsContract, UnitData.IsAbyssHero);

    private int ShownLevel => _hero is null ? 0 : Kind == LevelKind.Own ? _hero.HeroLv + _hero.CharmLv : _hero.DisplayLv;

    private int SkillLevel => UnitData.IsAbyssHero ? HeroLevel : ShownLevel;

    private bool IsCounting => _counting is { IsRunning: true };

    public override void OnEnter(UIHeroInformationPopupView view)
    {
        base.OnEnter(view);
        _hero = UserDataManager.UserHero.FindHero(Key);
        _showsContract = UserDataManager.UserHero.IsContractHero(Key);
    }

    public override void OnRefresh()
    {
        _growth = TableAccess.GetTableGrowthData(UnitData, HeroLevel + 1);
        BottomFrame.SetActive(infoView.ManagementParent != ManagementParent.Pub);
        LevelText.Text = Kind.Text(ShownLevel);
        LevelText.Color = Kind.Color;
        TraitText.Text = Traits();
        if (!IsCounting) ShowNumbers(StatsAt(ShownLevel), Pieces);
        ShowBadges();
        ShowBlankCards();
        ShowUpgrade();
        ResetSkillSlot();
        infoView.OnRefreshResHandler(UnitData.IsAbyssHero ? UIHeroInfoResHandler.RES_TYPE.ABYSS : UIHeroInfoResHandler.RES_TYPE.HERO);
    }

    public override void OnExit() => PoolManager.UIPool.DespawnEach(_skillSlots);

    /// <summary>Power, damage and health.</summary>
    private Vector3 StatsAt(int level)
    {
        var withArtifacts = UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT;
        var stats = UtilDunmere.GetUnitStat(UnitData, level, true, withArtifacts, UnitData.IsAbyssHero ? HeroLevel : level);
        return new Vector3(UtilDunmere.GetUnitPower(stats), stats.GetStat(UNIT_STAT.DAMAGE), stats.GetStat(UNIT_STAT.HP));
    }

    private void ShowNumbers(Vector3 stats, int pieces)
    {
        (PowerText.Text, DamageText.Text, HPText.Text) = (Whole(stats.X), Whole(stats.Y), Whole(stats.Z));
        DamageGainText.Text = $"+{UnitData.TableUnitStatData?.growthDamage:0.#}";
        HPGainText.Text = $"+{UnitData.TableUnitStatData?.growthHp:0.#}";
        if (Kind == LevelKind.Own) Gauge.Show(pieces, PiecesNeeded);
        else Gauge.ShowLent(Kind);

        static string Whole(float value) => UtilDunmere.IntToCommaString(UtilDunmere.ToIntRound(value));
    }

    /// <summary>After a level-up the numbers run up from what they were.</summary>
    private void CountUp(Vector3 before)
    {
        infoView.Celebrate(Color.Rgb(0xFFF0A0));
        if (Kind != LevelKind.Own) return;
        var after = StatsAt(ShownLevel);
        Tween.Punch(LevelText.Object, 0.4f, CountingSeconds, swings: 2);
        _counting = Tween.Value(0, 1, CountingSeconds, part => ShowNumbers(Vector3.Lerp(before, after, part), UtilDunmere.ToIntRound(Pieces * part)), this);
    }

    private string Traits()
    {
        var attribute = UtilDunmere.Localize(UnitData.attribute);
        var condition = TableAccess.GetTableCCDictionary()?.Find(row => row.type == UnitData.type);
        return condition is null ? attribute : $"{attribute} · {UtilDunmere.Localize(condition.name)}";
    }

    private void ResetSkillSlot()
    {
        var rows = TableAccess.GetTableUnitSkillDataByCategory(UnitData.category).OrderBy(static row => row.level).ToList();
        var ladders = SkillLadder.Of(rows);
        for (var i = 0; i < SkillBlockCells.Count; i++) SkillBlockCells[i].SetData(ladders[i], SkillLevel, Key, slotIdx: 2 + i, UnitData.IsAbyssHero);

        PoolManager.UIPool.DespawnEach(_skillSlots);
        for (var i = 0; i < rows.Count; i++)
        {
            // What a hero can do from the start is no news.
            if (i == 0 && rows[i].TableUpgradeStatData is null) continue;
            var cell = PoolManager.UIPool.Spawn<UISkillSlotCell>(SkillRoot)!;
            cell.Initialize(rows[i].Key);
            cell.SetColor(_showsContract, UnitData.IsAbyssHero, SkillLevel);
            cell.SetDesc(i > 0 ? rows[i - 1] : null, _showsContract, UnitData.IsAbyssHero);
            _skillSlots.Add(cell);
        }
    }
}
