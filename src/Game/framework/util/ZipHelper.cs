using System.IO.Compression;

namespace Tovrin;

public static class ZipHelper
{
    /// <summary>Packs the files that lie directly in a folder.</summary>
    public static void Zip(string zipFileName, string sourceDirectory)
    {
        using var stream = File.Create(zipFileName);
        using var zip = new ZipArchive(stream, ZipArchiveMode.Create);
        foreach (var file in Directory.EnumerateFiles(sourceDirectory)) zip.CreateEntryFromFile(file, Path.GetFileName(file));
    }

    /// <summary>Replaces files that exist. An archive with a name that leads out of the folder is refused whole.</summary>
    public static void UnZip(string zipFileName, string targetDirectory)
    {
        using var zip = ZipFile.OpenRead(zipFileName);
        var target = Path.TrimEndingDirectorySeparator(Path.GetFullPath(targetDirectory)) + Path.DirectorySeparatorChar;
        var stray = zip.Entries.FirstOrDefault(entry => !Path.GetFullPath(entry.FullName, target).StartsWith(target, StringComparison.Ordinal));
        if (stray != null) throw new InvalidDataException($"{zipFileName}: \"{stray.FullName}\" leads out of the folder");
        zip.ExtractToDirectory(targetDirectory, overwriteFiles: true);
    }
}
