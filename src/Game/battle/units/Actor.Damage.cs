namespace Tovrin;

public abstract partial class Actor
{
    /// <summary>Shows a hit (or, below 0, a heal) on the body and as a jumping number. What it does stands in the derived classes.</summary>
    public virtual float Damage(float damage, bool critical, CC_TYPE attribute, bool show, bool trueDamage, bool addDps)
    {
        Body?.OnDamaged();
        return 0;
    }
}
