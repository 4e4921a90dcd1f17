using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tovrin.Tests;

/// <summary>A second process saves as fast as it can, and is killed at a random moment.</summary>
public class KillTrial : GameTest
{
    private const string VictimFolder = "TOVRIN_SAVE_UNTIL_KILLED";

    [Fact]
    public void A_game_killed_while_saving_comes_back_whole()
    {
        var folder = Directory.CreateTempSubdirectory("tovrin-kill-").FullName;
        var dice = Trials.Dice();
        for (var round = Trials.Rounds(5, 200); round > 0; round--)
        {
            var confirmed = RunAndKill(folder, dice.Next(40));
            Holders.Reset();
            MainThread.Claim();
            var user = Start(folder);

            var step = user.GetResource(RESOURCE_TYPE.GOLD);
            Assert.InRange(step, confirmed, int.MaxValue);
            Assert.Equal((step, Padding(step)), (user.GetResource(RESOURCE_TYPE.DIA), UserDataManager.UserInventory.MailDatas[0].Desc));
            Assert.Empty(Directory.GetFiles(folder, "*.bad-*"));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The test program is its own victim: started with the folder's name, it never reaches its tests.</summary>
    [ModuleInitializer]
    internal static void SaveUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(VictimFolder) is not { } folder) return;
        MainThread.Claim();
        Log.ToConsole = false;
        var user = Start(folder);
        if (user.IsPrologue()) UserDataManager.Instance.ClearPrologue();

        // Should nobody come to kill it, it ends by itself.
        for (var life = Stopwatch.StartNew(); life.Elapsed.TotalSeconds < 60;)
        {
            var step = user.GetResourceData(RESOURCE_TYPE.DIA).value = ++user.GetResourceData(RESOURCE_TYPE.GOLD).value;
            UserDataManager.UserInventory.MailDatas = [new MailData { Desc = Padding(step), ExpireTime = long.MaxValue }];
            UserDataManager.Instance.OnSaveData(UserDataType.ALL);
            if (step % 3 == 0 && UserDataManager.FinishWriting()) Console.WriteLine(step);
        }
        Environment.Exit(1);
    }

    /// <summary>Files of changing length, so that a mixed one can't pass.</summary>
    private static string Padding(int step) => new((char)('a' + (step % 26)), step % 7 * 20_000);

    private static User Start(string folder)
    {
        DataFolder.Path = folder;
        UserDataManager.Instance.IsMapReady = () => true;
        UserDataManager.Instance.Initialize(new BlockSaveUserDataFlag());
        return UserDataManager.User;
    }

    /// <returns>The last step that the victim knew to be on the disk.</returns>
    private static int RunAndKill(string folder, int milliseconds)
    {
        var program = Path.Combine(AppContext.BaseDirectory, typeof(KillTrial).Assembly.GetName().Name!);
        using var victim = Process.Start(new ProcessStartInfo(program) { RedirectStandardOutput = true, Environment = { [VictimFolder] = folder } })!;
        var said = victim.StandardOutput.ReadLine() + "\n";
        Thread.Sleep(milliseconds);
        victim.Kill();
        victim.WaitForExit();
        said += victim.StandardOutput.ReadToEnd();
        return int.Parse(said.Split('\n')[^2], CultureInfo.InvariantCulture);
    }
}
