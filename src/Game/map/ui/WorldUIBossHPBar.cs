namespace Tovrin;

/// <summary>The wide bar of a boss, with his name, or of a building that is defended.</summary>
public sealed class WorldUIBossHPBar : WorldUIHPBar
{
    public Label NameText { get; set; } = null!;

    public override void SetTransform(Actor act)
    {
        base.SetTransform(act);
        BarImg.Color = ColorSet.HP_GREEN;
        NameText.Text = act is UnitActor unit ? UtilDunmere.Localize(unit.TableUnitData.name) : "";
    }
}
