namespace Tovrin;

/// <summary>What a player reads when a save is in trouble.</summary>
internal static class SaveExhibits
{
    [Exhibit]
    private static void SaveRestored() => SaveNotices.FileDamagedAsync(isRestored: true).Forget();

    [Exhibit]
    private static void SaveStuck() => SaveNotices.FileStuckAsync().Forget();

    [Exhibit]
    private static void SaveNotWritten() => SaveNotices.WriteFailed();
}
