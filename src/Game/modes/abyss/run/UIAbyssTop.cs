namespace Tovrin;

/// <summary>The head of the screen Underfloor: the level, the clock, the buffs of the run and, once he is hit, the leader's health.</summary>
public sealed class UIAbyssTop : ModeTop
{
    private readonly List<UIAbyssBuffCell> abyssBuffs = [];
    private Picture FloorImg = null!;
    private Label FloorText = null!;
    private SceneObject AbyssBuffGrid = null!;
    private UIBossHpBar UIBossHpBar = null!;

    public override FIELD_TYPE Field => FIELD_TYPE.ABYSS;

    public static Sprite? Emblem(ABYSS_TYPE type) => ResourceManager.GetSprite(type == ABYSS_TYPE.Corrosion ? "UI_Abyss_48" : "UI_Abyss_44");

    public override void OnExit()
    {
        base.OnExit();
        ResetTopUI();
    }

    public void ResetTopUI()
    {
        UIBossHpBar.OnExit();
        UIBossHpBar.Object.SetActive(false);
    }

    public void UpdateAbyssInfo(ABYSS_TYPE type, int diffLevel) => (FloorImg.Sprite, FloorText.Text) = (Emblem(type), $"{diffLevel}");

    public void UpdateBuffUI(Dictionary<string, int> dicBuffs)
    {
        PoolManager.UIPool.DespawnEach(abyssBuffs);
        foreach (var buff in TableAccess.GetUpgradeStats(dicBuffs.Keys))
        {
            abyssBuffs.Add(PoolManager.UIPool.Spawn<UIAbyssBuffCell>(AbyssBuffGrid)!);
            abyssBuffs[^1].SetAbyssBuffCell(buff);
        }
    }

    /// <param name="hpPerLine">What one line of his bar holds.</param>
    public void OnHitBoss(UnitActor actor, long hpPerLine)
    {
        if (UIBossHpBar.Object.IsSwitchedOn) return;
        UIBossHpBar.Object.SetActive(true);
        UIBossHpBar.Init(actor, hpPerLine);
    }
}
