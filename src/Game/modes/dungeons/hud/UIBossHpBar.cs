namespace Tovrin;

/// <summary>A boss's health at the head of the screen: the present line, how many are left, and a pale trail of what he has just lost.</summary>
public sealed class UIBossHpBar : UIBase
{
    /// <summary>The share of their distance to the true health that the two bars make up in a second.</summary>
    private const float HealthRate = 2, TrailRate = 1.5f;

    private Bar HpImg = null!;
    private Bar HpDamagedImg = null!;
    private SceneObject HpImgBG = null!;
    private Label HpRatioText = null!;
    private Label NameText = null!;
    private UnitActor? _boss;
    private HealthLines _lines;
    private float _shown, _trail;

    /// <summary>The health of a plain beast of the boss's level makes a line.</summary>
    public static long LineOf(UnitActor boss) => (long)(TableAccess.GetTableBaseStatDictionary()?.Find(row => row.level == boss.Level)?.hp ?? boss.UnitData.MaxHP);

    /// <param name="hp">Of one line.</param>
    public void Init(UnitActor bossActor, long hp)
    {
        _shown = _trail = bossActor.UnitData.MaxHP;
        (_boss, _lines, NameText.Key) = (bossActor, new HealthLines(_shown, hp), bossActor.TableUnitData.name);
        UpdateHp();
    }

    public override void OnEnter() { }

    public override void OnRenewal() { }

    public override void OnExit() => _boss = null;

    public void UpdateHp()
    {
        if (_boss is null) return;
        var hp = _boss.IsActive && !_boss.IsDead() ? Math.Max(_boss.GetHP(), 0) : 0;
        (_shown, _trail) = (_lines.Count > 1 ? Follow(_shown, hp, HealthRate) : hp, Follow(_trail, hp, TrailRate));
        var line = _lines.LineAt(_shown);
        HpImg.Value = _lines.FillAt(_shown);
        HpDamagedImg.Value = _lines.LineAt(_trail) > line ? 1 : _lines.FillAt(_trail);
        HpImgBG.SetActive(line > 1);
        HpRatioText.Object.SetActive(_lines.LineAt(hp) > 1);
        HpRatioText.Text = $"X{line}";
    }

    protected override void OnStep() => UpdateHp();

    private static float Follow(float shown, float hp, float rate) => hp <= 0 ? 0 : Math.Max(hp, shown - (Clock.Delta * rate * (shown - hp)));
}
