/*
 * Raises the notices about saves, and the one for a missing browser, without a game or a damaged
 * file.
 */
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

    [Exhibit]
    private static void ServerFileDamaged() => SaveNotices.ServerFileDamaged();

    [Exhibit]
    private static void NoBrowser()
    {
        // The opener is replaced by one that throws, so OpenURL meets the same failure as on a
        // system without a browser.
        UtilDunmere.AddressOpener = static _ => throw new PlatformNotSupportedException();
        UtilDunmere.OpenURL("http://127.0.0.1:49152/pages/privacy");
    }
}
