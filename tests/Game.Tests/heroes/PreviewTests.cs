using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovrin.Tests;

/// <summary>A screen that shows what a purchase will bring shows what it then has brought, at every stage of the game.</summary>
public class PreviewTests : HeroScreenTest
{
    private const string Sample = "a sample";

    /// <summary>Besides the sample, the data folders that TOVRIN_EVENINGS names, such as those of a played month: "out/month/day1:out/month/day7".</summary>
    public static TheoryData<string> Players =>
        [Sample, .. (Environment.GetEnvironmentVariable("TOVRIN_EVENINGS") ?? "").Split(':', StringSplitOptions.RemoveEmptyEntries)];

    private static void Start(string player)
    {
        StartSample(() =>
        {
            SampleGame.Load();
            if (player != Sample) Load(player);
            SkipIntroductions();
            Heroes.LimitLv = 200;
            Heroes.AutoLvUp(false);
        });
        KeepThePeace();
        foreach (var kind in new[] { RESOURCE_TYPE.STONE, RESOURCE_TYPE.GOLD, RESOURCE_TYPE.TREE, RESOURCE_TYPE.MEAT }) Hold(kind, 900_000_000);
    }

    private static void Load(string folder)
    {
        File.Copy(Path.Combine(folder, UserDataManager.FILE_NAME), DataFolder.File(UserDataManager.FILE_NAME), overwrite: true);
        UserDataManager.Instance.OnLoadData();
        // Only now is it known which evening it was.
        APIManager.ServerClock!.Adjust(User.lastTime + 60);
        UserDataManager.Instance.OnLoadData();
    }

    [Theory]
    [MemberData(nameof(Players))]
    public void AllTrainingPromisesThePowerThatThePartyThenHas(string player)
    {
        Start(player);
        var yard = Open<UITrainingPopupView>(EventMessageKeys.OpenTrainingPopup);
        yard.OnClickAllTraining();
        var promised = Number(yard.AllTrainingPopup, "txtNextDamage");
        yard.AllTrainingPopup.OnClickAllTraining();
        Until(() => !yard.IsCloseLock, "all is trained");
        Assert.Equal(promised, UnitManager.Instance.GetPower(), 1.0);
    }

    [Theory]
    [MemberData(nameof(Players))]
    public void TheNextLevelOfEachHeroBringsWhatHisPagePromises(string player)
    {
        Start(player);
        var (promised, come) = (new List<string>(), new List<string>());
        foreach (var key in Party.HeroUnits.ConvertAll(static hero => hero.Key))
        {
            var (hero, fame) = (Heroes.FindHero(key)!, Heroes.fameGrade);
            hero.Count = 99_999;
            UIHeroInformationPopupParam.Open(key, ManagementParent.Management);
            Play(0.5);
            var tab = (UIInformationHero)Popup<UIHeroInformationPopupState>()!.View!.GetCurInfoBase();
            var next = $"{key} {Number(tab, "DamageText") + Number(tab, "DamageGainText")} {Number(tab, "HPText") + Number(tab, "HPGainText")}";
            tab.OnClickUpgrade();
            Play(1.5);
            // A grade of fame that comes with the level is a present of its own.
            if (Heroes.fameGrade == fame)
            {
                promised.Add(next);
                come.Add($"{key} {Number(tab, "DamageText")} {Number(tab, "HPText")}");
            }
            UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
            Play(1);
        }
        Assert.NotEmpty(promised);
        Assert.Equal(promised, come);
    }

    [Theory]
    [MemberData(nameof(Players))]
    public void TheNextLevelOfEachProducerMakesWhatItsWindowPromises(string player)
    {
        Start(player);
        User.Level = 99;
        foreach (var producer in MapManager.Instance.BuildingActors.OfType<ResourceBuildingActor>().Where(static one => one.tableBuildingUpgradeData is not null).ToList())
        {
            UIStateManager.Send(EventMessageKeys.OpenGatheringPopup, UIGatheringPopupParam.Create(producer.BuildingData.ResourceType, producer));
            Play(0.5);
            var window = Popup<UIGatheringPopupState>()!.View!;
            var promised = (Number(window, "CreateText"), Number(window, "MaxText"), Number(window, "TimeText"));
            window.OnClickUpgrade();
            Play(5);
            var figures = producer.BuildingData;
            Assert.Equal(promised, (figures.CreateAmount, figures.CreateMax, UtilDunmere.ToIntRound(figures.CreateTimer)));
        }
    }

    [Fact]
    public void EveryStitchAndEveryGradeOfFameAddsWhatItIsSaidTo()
    {
        Start(Sample);
        foreach (var rune in TableAccess.RowsOf(TableAccess.GetTableRuneDictionary()).Where(static rune => rune.runeType == RUNE_TYPE.STAT))
            for (var level = 0; level < Logic_Rune.GetRuneMaxLevel(); level++)
                Assert.Equal(Numbers(rune.GetDisplayUIStat(level)).Sum(), Numbers(rune.GetDisplayUIStat(level + 1))[0], 0.002);

        Heroes.fameGrade = 0;
        for (; Heroes.GetNextUpgradeKey() is not null; Heroes.fameGrade++)
        {
            var promised = Heroes.GetTotalUpgradeStat(hasNextStat: true);
            Heroes.fameGrade++;
            Assert.Equal(promised, Heroes.GetTotalUpgradeStat(hasNextStat: false));
            Heroes.fameGrade--;
        }
        Assert.True(Heroes.fameGrade > 5);

        static List<double> Numbers(string text) => [.. Regex.Matches(text, @"[\d.]+").Select(static number => double.Parse(number.Value, CultureInfo.InvariantCulture))];
    }
}
