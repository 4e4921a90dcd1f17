/*
 * Checks what crosses the border of the game: typed names, web addresses, archives and copied
 * data. Each test gives the helper both input it must take and input it must refuse, and looks at
 * what was left behind.
 */
using System.IO.Compression;

namespace Tovrin.Tests.Framework;

public class OutsideTests : GameTest
{
    /// <summary>
    /// Length isn't a plain count of characters: twelve Hangul syllables pass and a thirteenth
    /// fails, but a Latin letter after twelve still passes, while thirteen digits fail. Two letters
    /// are too few and three are enough. NONE is barred only in capitals, and a barred word inside
    /// a longer one does no harm.
    /// </summary>
    [Theory]
    [InlineData("가나다라마바사아자차카타", true)]
    [InlineData("가나다라마바사아자차카타파", false)]
    [InlineData("가나다라마바사아자차카타a", true)]
    [InlineData("123", true)]
    [InlineData("1234567890123", false)]
    [InlineData("ab", false)]
    [InlineData("NONE", false)]
    [InlineData("none", true)]
    [InlineData("two words", false)]
    [InlineData("asshole7", false)]
    [InlineData("Scunthorpe", true)]
    public void Nicknames_are_checked(string name, bool allowed) => Assert.Equal(allowed, UtilDunmere.CheckNickName(name));

    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("mailto:a@example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/usr/bin/true", false)]
    [InlineData("javascript:alert(1)", false)]
    public void Only_pages_and_mails_are_opened(string address, bool opens)
    {
        var opened = 0;
        // Takes the place of the real opener, so no browser starts and the calls can be counted.
        UtilDunmere.AddressOpener = _ => opened++;
        UtilDunmere.OpenURL(address);
        Assert.Equal(opens ? 1 : 0, opened);
    }

    [Fact]
    public void An_archive_writes_nothing_outside_its_folder()
    {
        var folder = Directory.CreateTempSubdirectory("tovrin-zip").FullName;
        var (zip, target) = (Path.Combine(folder, "bad.zip"), Path.Combine(folder, "target"));
        // The block must close the archive before UnZip can read it. "../x" would land beside the
        // target folder.
        using (var archive = ZipFile.Open(zip, ZipArchiveMode.Create))
            foreach (var name in new[] { "fine", "../x" }) archive.CreateEntry(name);

        Assert.Throws<InvalidDataException>(() => ZipHelper.UnZip(zip, target));

        // Not even the harmless entry that comes first was written, nor the target folder made:
        // the zip is alone in the folder.
        Assert.Equal([zip], Directory.GetFileSystemEntries(folder));
        Directory.Delete(folder, recursive: true);
    }

    [Serializable]
    private sealed class Row
    {
        public string Name = "";
        public List<Row> Rows = [];
        public SerializeDictionaryString<Row> ByName = new();
        /// <summary>
        /// Left out of the clone, so it comes back as false although the source had true.
        /// </summary>
        [NonSerialized] public bool IsApplied;
    }

    [Fact]
    public void A_deep_clone_keeps_what_is_shared_and_forgets_what_is_not_data()
    {
        var part = new Row { Name = "part", IsApplied = true };
        var whole = new Row { Rows = [part, part], ByName = { ["part"] = part } };
        // The row now holds itself. The clone has to remember what it has copied, or it would
        // never end, and the three ways to part would give three copies.
        whole.Rows.Add(whole);

        var copy = Util.DeepClone(whole)!;

        Assert.NotSame(part, copy.Rows[0]);
        Assert.Same(copy.Rows[0], copy.Rows[1]);
        Assert.Same(copy.Rows[0], copy.ByName["part"]);
        Assert.Same(copy, copy.Rows[2]);
        Assert.Equal(("part", false), (copy.Rows[0].Name, copy.Rows[0].IsApplied));
        // This class isn't marked Serializable as Row is, and it is refused with an exception
        // rather than copied in part.
        Assert.Throws<ArgumentException>(() => Util.DeepClone(new OutsideTests()));
    }
}
