/*
 * Tests SharedDrive from sign-in to the written sheet, against DriveStandIn as provider. The class
 * itself plays the developer: it answers the questions, opens the consent page and keeps what it
 * is told. Drive makes a new SharedDrive each time over the same store and folder, so anything
 * that lasts from one run to the next has to come from there.
 */
extern alias tool;
using System.Net;
using System.Net.Sockets;
using tool::Tovrin.TableTool;

namespace Tovrin.Tests;

public sealed class SharedDriveTests : IDeveloper, IDisposable
{
    private const string Head = "DB_FIELD_NAMES\tcount\nDB_FIELD_TYPES\tint\n";

    private readonly string _folder = Directory.CreateTempSubdirectory("drive").FullName;
    private readonly DriveStandIn _provider = new();
    private readonly MemoryStore _store = new();
    private readonly HttpClient _browser = new();
    private readonly List<string> _told = [];
    private readonly TableSet _set;
    private readonly TableManager _settings;
    private int _consents;

    /// <summary>The drive's workbook differs from the sheets in one cell.</summary>
    public SharedDriveTests()
    {
        _set = new TableSet(Directory.CreateDirectory(Path.Combine(_folder, "tables")).FullName, "", WithAccess: true);
        File.WriteAllText(Path.Combine(_set.Folder, "Cups.tsv"), Head + "Cup\t1\n");
        File.WriteAllText(Jugs, Head + "Jug\t5\n");
        Workbook.Export(_set, Path.Combine(_folder, "book.xlsx"));
        _provider.Workbook = File.ReadAllBytes(Path.Combine(_folder, "book.xlsx"));
        // The workbook was exported with 5 for Jug, so a pull has this one cell to bring back,
        // while Cups is the same on both sides.
        File.WriteAllText(Jugs, Head + "Jug\t2\n");

        // Finds a free port for the tool's return address. The listener has to be running while
        // the port is read, and it is released at the end of the constructor so that the tool can
        // listen there.
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        var at = _provider.Address;
        _settings = new TableManager { spreadSheetName = DriveStandIn.Book, drive = new(at + "/consent", at + "/token", at + "/export/{name}", "sheets", $"http://{free.LocalEndpoint}/") };
    }

    private string Jugs => Path.Combine(_set.Folder, "Jugs.tsv");

    void IDeveloper.Tell(string line) => _told.Add(line);

    string IDeveloper.Ask(string question, bool isSecret) => isSecret ? DriveStandIn.Secret : DriveStandIn.ClientId;

    void IDeveloper.OpenPage(string address)
    {
        _consents++;
        // Not awaited, because the redirect leads back to the tool, which must get control again
        // to answer it.
        _ = Task.Run(() => _browser.GetAsync(address));
    }

    public void Dispose()
    {
        _browser.Dispose();
        _provider.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Each is a run of the tool of its own.</summary>
    private SharedDrive Drive() => new(_settings, new QuenrikPreference(_folder, _store).Load(), this, _provider);

    [Theory]
    [InlineData(600, 0)]
    [InlineData(3600, 1)]
    public void A_pull_renews_an_old_token_and_changes_one_file(int age, int renewals)
    {
        Drive().SignIn();
        _provider.Now += TimeSpan.FromSeconds(age);
        Assert.Equal(["Jugs.tsv"], Drive().Pull(_set, []));
        Assert.Empty(Drive().Pull(_set, []));
        Assert.Equal((Head + "Jug\t5\n", renewals, 1), (File.ReadAllText(Jugs), _provider.Renewals, _consents));
        // No secret or token may appear in a file or in a told line. The store, which is meant to
        // hold them, is in memory and not searched.
        Assert.DoesNotContain(Directory.GetFiles(_folder, "*", SearchOption.AllDirectories).Select(File.ReadAllText).Concat(_told), text => text.Contains("hush"));

        Drive().SignOut();
        Assert.Equal("", _store["dbSecret"] + _store["refreshToken"]);
        // With the refresh token gone, the pull has to ask for consent a second time.
        Drive().Pull(_set, []);
        Assert.Equal(2, _consents);
    }

    [Theory]
    [InlineData("state", typeof(ToolException))]
    [InlineData("renewal", typeof(ToolException))]
    [InlineData("download", typeof(HttpRequestException))]
    public void A_failure_changes_no_sheet(string fault, Type error)
    {
        // A wrong state strikes during the consent, so that case must not be signed in yet. The
        // others need a good sign-in first, and the two hours then make the token too old, so that
        // a renewal is tried.
        if (fault != "state") Drive().SignIn();
        (_provider.Fault, _provider.Now) = (fault, _provider.Now.AddHours(2));
        Assert.Throws(error, () => Drive().Pull(_set, []));
        Assert.Equal(Head + "Jug\t2\n", File.ReadAllText(Jugs));
    }

    [Fact]
    public void Plain_http_to_another_computer_and_a_damaged_preference_file_are_refused()
    {
        Assert.Contains("tokenAddress", Assert.Throws<ToolException>((_settings.drive with { tokenAddress = "http://example.org/token" }).Check).Message);
        // The first run makes the folder, which WriteAllText would not do.
        Drive();
        var file = Path.Combine(_folder, QuenrikPreference.FolderName, QuenrikPreference.SettingsFile);
        File.WriteAllText(file, "{ half");
        Assert.Throws<ToolException>(Drive);
        // The damaged file must stay as it was and not be replaced by an empty one.
        Assert.Equal("{ half", File.ReadAllText(file));
    }
}
