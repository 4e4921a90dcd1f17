namespace Tovrin;

/// <summary>Holds the pass record.</summary>
public class ExampleUserBattlePass : ExampleUserDataBase, IDailyData
{
    public ExampleUserBattlePassData battlePassData = null!;

    public override void InitData() => battlePassData = new();

    public override void Copy(IUserData? other) => battlePassData = As<ExampleUserBattlePass>(other).battlePassData ?? new();

    /// <summary>Tiers open by the clock, so a new day has nothing to write down.</summary>
    public void OnNewDay() { }
}
