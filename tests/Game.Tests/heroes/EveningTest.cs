namespace Tovrin.Tests;

/// <summary>The running game at several stages, with money for anything.</summary>
public abstract class EveningTest : HeroScreenTest
{
    protected const string Sample = "a sample";

    private static readonly string[] Kept = ["tests/Game.Tests/save/evenings/day7", "tests/Game.Tests/save/evenings/day30"];

    /// <summary>The sample, two evenings of a played month, and the data folders that TOVRIN_EVENINGS names: "out/month/day1:out/month/day12".</summary>
    public static TheoryData<string> Players =>
        [Sample, .. Kept, .. (Environment.GetEnvironmentVariable("TOVRIN_EVENINGS") ?? "").Split(':', StringSplitOptions.RemoveEmptyEntries)];

    protected static UserInventory Bag => UserDataManager.UserInventory;

    protected static List<UserHeroData> Company => Party.HeroUnits.ConvertAll(static hero => Heroes.FindHero(hero.Key)!);

    /// <param name="prepare">Runs before the world stands.</param>
    protected static void Begin(string player, Action? prepare = null)
    {
        StartSample(() =>
        {
            SampleGame.Load();
            if (player != Sample) Load(player);
            SkipIntroductions();
            Heroes.LimitLv = 200;
            Heroes.AutoLvUp(false);
            prepare?.Invoke();
        });
        KeepThePeace();
        foreach (var kind in new[] { RESOURCE_TYPE.STONE, RESOURCE_TYPE.GOLD, RESOURCE_TYPE.TREE, RESOURCE_TYPE.MEAT }) Hold(kind, 900_000_000);
    }

    /// <summary>Opens a hero's page at one of its tabs.</summary>
    protected static T Tab<T>(string hero, UIHeroInfoState tab) where T : UIInfomationBase
    {
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Play(0.5);
        UIStateManager.Send(EventMessageKeys.OpenHeroInfoPopup, UIHeroInformationPopupParam.Create(hero, ManagementParent.Management, tab));
        Play(0.5);
        return Assert.IsType<T>(Popup<UIHeroInformationPopupState>()!.View!.GetCurInfoBase());
    }

    /// <summary>What has opened by itself meanwhile goes away.</summary>
    protected static void OpenAlone<T>(string message, T param)
    {
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Play(0.5);
        UIStateManager.Send(message, param);
        Play(1);
    }

    /// <summary>Of a hero as he fights.</summary>
    protected static int PowerInTheField(string hero) => UtilDunmere.ToIntRound(UtilDunmere.GetUnitPower(UnitManager.Instance.FindHero(hero)!.UnitData));

    private static void Load(string folder)
    {
        var (evening, file) = (Path.Combine(Repository.PathOf(folder), UserDataManager.FILE_NAME), new LocalSaveAnticheat());
        file.Init(UserDatas.FILE_NAME, UserDatas.FILE_VERSION, isEncryption: true);
        // Before the game reads it, which would put the evening right for a clock that is behind.
        APIManager.ServerClock!.Adjust(file.Load<UserDatas>(evening)!.user.lastTime + 60);
        File.Copy(evening, DataFolder.File(UserDataManager.FILE_NAME), overwrite: true);
        UserDataManager.Instance.OnLoadData();
    }
}
