namespace Tovrin;

/// <summary>The wide bar of a boss, with his name, or of a building that is defended.</summary>
public sealed class WorldUIBossHPBar : WorldUIHPBar
{
    /// <summary>Where the HUD ends: that of a world has a row of event buttons more than that of a mode.</summary>
    private const float WorldTop = 404, ModeTop = 280;

    public Label NameText { get; set; } = null!;

    public override void SetTransform(Actor act)
    {
        base.SetTransform(act);
        var mark = Object.Get<WorldMark>()!;
        var hasEventRow = MapManager.IsValid() && MapManager.Instance.IsWorld && !UserDataManager.User.IsPrologue();
        mark.Inside = mark.Inside with { Y = hasEventRow ? WorldTop : ModeTop };
        BarImg.Color = ColorSet.HP_GREEN;
        NameText.Text = act is UnitActor unit ? UtilDunmere.Localize(unit.TableUnitData.name) : "";
    }
}
