using System.Reflection;

namespace Tovrin;

/// <summary>Marks a static method of <see cref="SampleGame"/> that adds one area's share to the sample game.</summary>
/// <param name="order">Lower ones run first; the profile is there before all.</param>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class SampleShareAttribute(int order = 0) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>
/// Games for the gallery and for tests. They live in memory: no file is read or written, and server saves end well without a server.
/// </summary>
public static partial class SampleGame
{
    /// <summary>Unless the clock is set already, it is Wednesday, 13 January 2027, 10:00 UTC.</summary>
    public const long Now = 1_799_834_400;

    /// <summary>A player who has just left the prologue, or one who is about to play it.</summary>
    public static void NewPlayer(bool inPrologue = false)
    {
        if (APIManager.ServerClock is null)
        {
            APIManager.ServerClock = new ServerClock();
            APIManager.ServerClock.Adjust(Now);
        }
        UserDataManager.StartNewGame();
        UserDataManager.UserOption.SystemLanguage = SystemLanguage.English;
        if (!inPrologue) UserDataManager.Instance.ClearPrologue();
        UserDataAPIManager.Instance.Rehearse();
        APIManager.Instance.UserInfo = new UserRankInfo(1, 0, 0);
    }

    /// <summary>A player some weeks into the game, with something to show on every screen.</summary>
    public static void Load()
    {
        NewPlayer();
        Furnish();
    }

    /// <summary>Gives the game that is loaded all that the sample player has.</summary>
    public static void Furnish()
    {
        AddProfile(UserDataManager.User);
        var shares = typeof(SampleGame).GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(static method => method.IsDefined(typeof(SampleShareAttribute)))
            .OrderBy(static method => method.GetCustomAttribute<SampleShareAttribute>()!.Order)
            .ThenBy(static method => method.Name, StringComparer.Ordinal);
        foreach (var share in shares) share.CreateDelegate<Action>()();
        UserDataManager.UserData.OnStart();
    }

    private static void AddProfile(User user)
    {
        user.Level = 27;
        user.Exp = (TableAccess.GetTableUserLevelData(0, user.Level + 1)?.needExp ?? 0) * 3 / 5;
        user.TrainingLevel = 20_034;
        user.IsCamp = user.IsReturn = 1;
        user.trBtn = user.pBtn = user.eBtn = user.bBtn = user.mBtn = user.sBtn = user.gBtn = true;
        user.playDay = 19;
        user.playTime = 31 * 3600;
        user.lastTime -= user.playDay * 86400;
        (user.tExp, user.tTree, user.tStone, user.tMeat) = (412_300, 9_870, 6_420, 7_150);

        (RESOURCE_TYPE Type, int Amount)[] wallet =
        [
            (RESOURCE_TYPE.TREE, 248), (RESOURCE_TYPE.STONE, 131), (RESOURCE_TYPE.MEAT, 276), (RESOURCE_TYPE.GOLD, 48_650), (RESOURCE_TYPE.DIA, 1_240),
            (RESOURCE_TYPE.RED_STONE, 85), (RESOURCE_TYPE.PUB_MILEAGE, 320), (RESOURCE_TYPE.RUINS, 400), (RESOURCE_TYPE.AD_TICKET, 3),
        ];
        foreach (var (type, amount) in wallet) user.GetResourceData(type).value = amount;
    }
}
