/*
 * Fetches version.json from the asset host, asks the player to update a build that is too old, and
 * installs newer tables. LoopCheckVersion and ImmediateCheckVersion both lead to
 * CheckVersionAsync, which runs the build step before the table step. The fetch helpers turn a
 * failed request or garbled JSON into null, and each step decides what null means for it.
 * lastCheckTime spaces out the periodic checks, while isRuningCheckVersion guards the immediate
 * ones.
 */
using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

[Flags]
public enum VERSION_CHECK_TYPE
{
    BUILD = 1,
    TABLE = 2,
    /// <summary>
    /// The value is 3, so HasFlag holds for both BUILD and TABLE.
    /// </summary>
    ALL = BUILD | TABLE,
}

/// <summary>Asks the asset host which builds may still play and which tables are current.</summary>
public sealed partial class APIManager
{
    /// <summary>The tables that this build ships.</summary>
    public const int TABLE_VERSION = 21;

    private const string ProjectName = "DN";
    /// <summary>
    /// Seconds, since it is added to Unix time.
    /// </summary>
    private const int checkTerm = 600;

    private HttpClient? _assetHost;
    private VersionCouponMessage[]? hotfixCoupons;
    private long lastCheckTime;
    /// <summary>
    /// Read by ImmediateCheckVersion alone; LoopCheckVersion relies on lastCheckTime instead.
    /// </summary>
    private bool isRuningCheckVersion;

    public bool IAP_CONTROL { get; private set; }

    /// <param name="isForceSave">Saves here before the player is asked to update.</param>
    public async Task CheckVersionAsync(VERSION_CHECK_TYPE checkType, bool isForceSave)
    {
        // Set before the first await, because LoopCheckVersion runs each frame and would otherwise
        // start more requests while this one is under way. A failed check also waits out the full
        // term.
        lastCheckTime = GetNowUnixTime();
        // A sample game has nobody to ask.
        if (ServerAddresses.Assets.Length == 0) return;
        var version = await GetHttpAsync<VersionConfiguration>("version.json");
        if (version is not null)
        {
            // Changed only by a successful fetch; after a failure the last known value stays.
            IAP_CONTROL = version.Message == "IAP";
            hotfixCoupons = version.HotfixCoupons;
            if (checkType.HasFlag(VERSION_CHECK_TYPE.BUILD)) await CheckBuildVersion(version, isForceSave);
        }
        // Runs even when version is null, since tables downloaded earlier can still be put to use.
        if (checkType.HasFlag(VERSION_CHECK_TYPE.TABLE)) await CheckTableVersion(version);
    }

    /// <summary>Each frame once the map stands.</summary>
    public void LoopCheckVersion()
    {
        // After a check at 1000 the next is due at 1600. One that falls due in a dungeon waits for
        // the first frame outside it.
        if (GetNowUnixTime() >= lastCheckTime + checkTerm && !MapManager.Instance.IsDungeon) CheckVersionAsync(VERSION_CHECK_TYPE.BUILD, true).Forget();
    }

    /// <summary>Before the party enters something. The action doesn't run while the player is asked to update.</summary>
    /// <param name="isCheckable">Also outside the world.</param>
    public void ImmediateCheckVersion(Action? onAction, bool isCheckable = false)
    {
        // A call made while another check runs is dropped together with its action, not queued.
        if (!isRuningCheckVersion) ImmediateCheckVersionAsync(onAction, isCheckable).Forget();
    }

    private async Task ImmediateCheckVersionAsync(Action? onAction, bool isCheckable)
    {
        isRuningCheckVersion = true;
        try
        {
            if (isCheckable || MapManager.Instance.IsWorld) await CheckVersionAsync(VERSION_CHECK_TYPE.BUILD, true);
            // A failed fetch opens no popup and so doesn't hold the action back; having no current
            // state counts as no popup too.
            if (UIStateManager.Instance.GetCurState()?.FindSubPopup(typeof(UIOkCancelPopupState)) is null) onAction?.Invoke();
        }
        finally
        {
            isRuningCheckVersion = false;
        }
    }

    /// <summary>True when the build is new enough for downloaded tables.</summary>
    private static async Task<bool> CheckBuildVersion(VersionConfiguration version, bool isForceSave)
    {
        var build = GameVersion.Number;
        // Either minimum can force the update, and UpVer is the one shown when both do: build 10
        // with UpVer 12 and AOSVer 15 names 12.
        if (build < version.UpVer || build < version.AOSVer)
        {
            if (isForceSave) UserDataManager.Instance.OnSaveData(UserDataType.ALL);
            UIManager.Instance.HideLoading();
            UIStateManager.Instance.Open(UIOkCancelPopupParam.Tell(
                UtilDunmere.Localize("LocalizeUICommon000029"),
                UtilDunmere.LocalizeFormat("LocalizeUICommon000030", GameVersion.Text, GameVersion.Write(build < version.UpVer ? version.UpVer : version.AOSVer)),
                () =>
                {
                    UtilDunmere.OpenStore(IAPManager.Instance.InstallMarketType);
                    HostApplication.Quit();
                }));
            // Holds back the caller, and with it the table step, until the popup has gone.
            await UIStateManager.Instance.WaitStateNotFoundSubPopup<UIOkCancelPopupState>();
            await Delay.Frames(2);
        }
        return CanTakeTables(version);
    }

    private static bool CanTakeTables(VersionConfiguration version)
    {
        // A build equal to MinVer passes.
        if (GameVersion.Number >= version.MinVer) return true;
        Log.Info($"@@@@@ APK server version : {version.MinVer} , local version : {GameVersion.Number}");
        return false;
    }

    /// <param name="version">Nothing when the host can't be reached: the last whole set is then the best there is.</param>
    private async Task CheckTableVersion(VersionConfiguration? version)
    {
        if (version is not null)
        {
            if (!CanTakeTables(version)) return;
            Log.Info($"@@@@@ TABLE server version : {version.TableVersion} , local version : {TABLE_VERSION}");
            // A server version of 21 or lower ends here, before the switch to downloaded tables
            // below, so the shipped ones stay in use. With 22 the manifest is fetched, and each
            // table comes from the folder "22/".
            if (version.TableVersion <= TABLE_VERSION) return;
            if (await GetHttpAsync<Manifest>($"{version.TableVersion}/_manifest.json") is { } manifest)
                await TableDownload.InstallAsync(version.TableVersion, manifest, path => GetHttpAsync($"{version.TableVersion}/{path}"));
        }
        // Reached without a version, or after an install was tried; only a downloaded set newer
        // than 21 replaces the shipped data.
        if (TableDownload.Version > TABLE_VERSION) await UtilDunmere.ChangeData(FirebaseManager.Instance.TableIndex);
    }

    private async Task<T?> GetHttpAsync<T>(string path) where T : class
    {
        if (await GetHttpAsync(path) is not { } bytes) return null;
        try
        {
            return JsonSerializer.Deserialize<T>(bytes, Wire.Options);
        }
        catch (JsonException error)
        {
            Log.Error($"{path} of the asset host is garbled: {error.Message}");
            return null;
        }
    }

    /// <summary>A file of the asset host; nothing unless it came whole.</summary>
    private async Task<byte[]?> GetHttpAsync(string path)
    {
        using var hold = Clock.Hold();
        // Built on the first request and reused by later ones.
        _assetHost ??= Connection.To(ServerAddresses.Assets, TimeSpan.FromSeconds(60));
        try
        {
            using var response = await _assetHost.GetAsync($"{ServerAddresses.Assets}/{ProjectName}/{path}").AfterThisCall();
            if (response.StatusCode == System.Net.HttpStatusCode.OK) return await response.Content.ReadAsByteArrayAsync();
            Log.Error($"The asset host answers {(int)response.StatusCode} for {path}");
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException or IOException or InvalidOperationException)
        {
            // HttpClient reports a timeout as a cancelled operation, hence that type in the
            // filter. Exceptions of other types still reach the caller.
            Log.Error($"The asset host can't be reached for {path}: {failure.Message}");
        }
        return null;
    }
}
