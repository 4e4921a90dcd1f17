/*
 * Holds the player's progress and currencies, which InitData sets to their starting values and
 * Copy takes over from another record.
 */
namespace Tovrin;

/// <summary>Level and purse.</summary>
public class ExampleUser : ExampleUserDataBase
{
    public int level;
    public int exp;
    public int gold;
    public int gem;
    public SerializeDateTime cloudLoadTime;

    public override void InitData() => (level, exp, gold, gem) = (1, 0, 100, 1);

    /// <summary>
    /// cloudLoadTime isn't taken over: this record keeps its own.
    /// </summary>
    public override void Copy(IUserData? other)
    {
        var from = As<ExampleUser>(other);
        (level, exp, gold, gem) = (from.level, from.exp, from.gold, from.gem);
    }
}
