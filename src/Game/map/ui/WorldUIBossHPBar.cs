namespace Tovrin;

/// <summary>The wide bar of a boss, or of a building that is defended.</summary>
public sealed class WorldUIBossHPBar : WorldUIHPBar
{
    public override void SetTransform(Actor act)
    {
        base.SetTransform(act);
        BarImg.Color = ColorSet.HP_GREEN;
    }
}
