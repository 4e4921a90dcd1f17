namespace Tovrin;

public abstract partial class Actor
{
    /// <summary>Shows a hit (or, below 0, a heal) on the body and as a jumping number. What it does stands in the derived classes.</summary>
    public virtual float Damage(float damage, bool critical, CC_TYPE attribute, bool show, bool trueDamage, bool addDps)
    {
        Body?.OnDamaged();
        if (!show) return 0;
        var isResource = ActorType == ACTOR_TYPE.RESOURCE;
        if (damage > 0) Body?.SetDamage(isResource ? Color.White : new Color(1, 0, 0));
        if (UserDataManager.UserOption is { IsFont: var option } && (option == 0 || (option == 1 && !critical))) return 0;
        var text = UtilDunmere.ToIntRound(MathF.Abs(damage)).ToString();
        if (critical) WorldUINumText.Show(this, text, Color.Rgb(0xFFC23A), 2, 0.5f);
        else WorldUINumText.Show(this, text, damage < 0 ? ColorSet.UnitHeal : isResource || Team != TEAM.PLAYER ? Color.White : ColorSet.UnitDamage, 1, 1);
        return 0;
    }
}
