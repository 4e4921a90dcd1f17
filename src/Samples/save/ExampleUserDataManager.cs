/*
 * Gives static access to one open save; until Initialize has run, its static properties throw.
 */
namespace Tovrin;

/// <summary>Owns the example save.</summary>
public class ExampleUserDataManager : Singleton<ExampleUserDataManager>
{
    private ExampleUserDatas? _userData;

    public static ExampleUserDatas UserData => Instance._userData ?? throw new InvalidOperationException("The example save isn't open: call Initialize first");

    public static ExampleUser User => UserData.user;

    public static ExampleUserSystem System => UserData.system;

    public static ExampleUserBattlePass BattlePass => UserData.battlepass;

    public static ExampleUserOption Option => UserData.option;

    public void Initialize()
    {
        // The field is set before Open and OnStart, so code that these two run can already reach
        // the save through the static properties.
        _userData = new ExampleUserDatas();
        _userData.Open();
        _userData.OnStart();
    }
}
