/*
 * Checks that preferences last from one run to the next, in a single test that goes through
 * several runs over one temporary folder. Start stands for a new run: it resets the holders and
 * points the data folder at the same place, so whatever is read afterwards must come from the
 * disk.
 */
namespace Tovrin.Engine.Tests;

public class PreferencesTests
{
    [Fact]
    public void Values_outlive_the_game_and_a_broken_file_is_set_aside()
    {
        var folder = Directory.CreateTempSubdirectory("tovrin-").FullName;
        try
        {
            Start(folder);
            var device = Device.Id;
            Preferences.Set("RefreshToken", "숲\"1");
            // Larger than an int can hold (2,147,483,647), so the number has to be kept as a long.
            Preferences.Set("Days", 3_000_000_000);

            Start(folder);
            Assert.Equal(("숲\"1", 3_000_000_000, device), (Preferences.Text("RefreshToken"), Preferences.Number("Days"), Device.Id));
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(DataFolder.File("preferences.json")));

            var hidden = File.ReadAllText(DataFolder.File("preferences.json"));
            Assert.DoesNotContain("3000000000", hidden);
            Assert.DoesNotContain("Days", hidden);
            // Two files with a readable entry: one has nothing else, so the token reads as empty;
            // the other puts the entry in front of the hidden ones, hidden[1..] dropping their
            // opening brace. There the readable 7 must win over the hidden 3,000,000,000, and the
            // token must survive.
            foreach (var (written, token) in new[] { ("""{ "Days": "7" }""", ""), ("""{ "Days": "7", """ + hidden[1..], "숲\"1") })
            {
                File.WriteAllText(DataFolder.File("preferences.json"), written);
                Start(folder);
                Assert.Equal((7, token), (Preferences.Number("Days"), Preferences.Text("RefreshToken")));
            }

            File.WriteAllText(DataFolder.File("preferences.json"), "{\"Days\":");
            Start(folder);
            Assert.False(Preferences.Has("Days"));
            Assert.True(File.Exists(DataFolder.File("preferences.json.bad")));

            // The folder has one owner at a time: while the first claim is held, a second gets
            // null.
            using (Assert.IsAssignableFrom<IDisposable>(DataFolder.Claim())) Assert.Null(DataFolder.Claim());
        }
        finally
        {
            Holders.Reset();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Start(string folder)
    {
        Holders.Reset();
        DataFolder.Path = folder;
    }
}
