namespace Tovrin;

/// <summary>The head of the screen during Late Checkout: the clock, and the guest's health.</summary>
public sealed class UIBossHuntTop : ModeTop
{
    private UIBossHpBar UIBossHpBar = null!;

    public override FIELD_TYPE Field => FIELD_TYPE.BOSSHUNT;

    public void InitActor(UnitActor actor) => UIBossHpBar.Init(actor, UIBossHpBar.LineOf(actor));

    public override void OnExit()
    {
        base.OnExit();
        UIBossHpBar.OnExit();
    }
}
