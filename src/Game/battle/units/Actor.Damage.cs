namespace Tovrin;

public abstract partial class Actor
{
    /// <summary>Shows a hit (or, below 0, a heal) on the body and as a jumping number. What it does stands in the derived classes.</summary>
    public virtual float Damage(float damage, bool critical, CC_TYPE attribute, bool show, bool trueDamage, bool addDps)
    {
        Body?.OnDamaged();
        if (!show) return 0;
        if (damage > 0)
        {
            Body?.SetDamage(ActorType == ACTOR_TYPE.RESOURCE ? Color.White : Color.Red);
            Body?.Flinch(critical);
            if (critical) SoundManager.OnPlay("SOUND_SKILL_0003", place: Object.Position);
        }
        var option = UserDataManager.UserOption.IsFont;
        if (option == 0 || (option == 1 && !critical) || WorldCamera.Main is null) return 0;
        var text = UtilDunmere.ToIntRound(MathF.Abs(damage)).ToString();
        if (critical) WorldUINumText.Show(this, text, Color.Yellow, 2, 0.5f);
        else WorldUINumText.Show(this, text, NumberColor(damage), 1, 1);
        return 0;
    }

    /// <returns>What really came back, below 0.</returns>
    public float Heal(float amount, bool show) => Damage(-amount, critical: false, CC_TYPE.NONE, show, trueDamage: false, addDps: false);

    /// <summary>More than anybody can bear, and without a number.</summary>
    public void Fell() => Damage(1e9f, critical: false, CC_TYPE.NONE, show: false, trueDamage: true, addDps: false);

    /// <summary>Red is kept for what hurts the party.</summary>
    private Color NumberColor(float damage) => damage < 0 ? ColorSet.UnitHeal : Team == TEAM.PLAYER ? ColorSet.UnitDamage : Color.White;
}
