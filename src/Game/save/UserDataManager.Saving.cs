using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

public partial class UserDataManager : IUserDataManager
{
    /// <summary>The version of the save that this game writes.</summary>
    public const int DATA_VERSION = 65;

    /// <summary>Set on this device once the player has linked an account.</summary>
    public const string ACCOUNT = "ACCOUNT";

    private static readonly Held<UserInventory?> Inventory = new(() => null);
    private static readonly Held<UserShop?> Shop = new(() => null);
    private static readonly Held<UserQuest?> Quest = new(() => null);

    /// <summary>The loaded save; nothing before one is loaded.</summary>
    public static UserDatas? UserData
    {
        get => User is null ? null : new UserDatas { user = User, userInventory = UserInventory };
        set => (User, Inventory.Value) = (value?.user, value?.userInventory);
    }

    public static UserInventory UserInventory => Inventory.Value ??= new UserInventory();

    public static UserQuest? UserQuest
    {
        get => Quest.Value;
        set => Quest.Value = value;
    }

    /// <summary>The buildings of the main world, whatever world the player is in.</summary>
    public static UserBuilding? UserMainWorldBuilding => UserBuilding;

    public static UserShop? UserShop
    {
        get => Shop.Value;
        set => Shop.Value = value;
    }

    public event Action? OnLoadedServerData;

    /// <summary>The text of the last local save.</summary>
    internal string? LastSaved { get; private set; }

    /// <param name="userDataType">Names what changed; the whole root is written.</param>
    public void OnSaveData(UserDataType userDataType, bool force = true, bool updateTime = true, bool delete = false)
    {
        if (APIManager.Instance.AsynServer) return;
        if (updateTime && User is { } user) user.updateTime = APIManager.GetNowUnixTime();
        SaveNow();
        if (delete && User is { } deleted) deleted.updateTime = 0;
    }

    /// <summary>Writes also while a request runs or the map isn't ready. Before a save is loaded it does nothing.</summary>
    /// <param name="yieldToServer">The file is then older than any server copy, so the next start takes that one.</param>
    internal void SaveNow(bool yieldToServer = false)
    {
        if (User is null) return;
        if (yieldToServer) User.updateTime = 0;
        if (!APIManager.Instance.IsSaveBlocked) LastSaved = ToJObject().GetRawText();
    }

    /// <summary>The game of another account, to look at; one that can't be read looks like a new player's.</summary>
    internal static UserDatas ReadOther(JsonElement? playData) => playData?.Deserialize<UserDatas>(Wire.Options) ?? new UserDatas();

    public void InitDatas() => UserData = new UserDatas();

    /// <summary>Decides whether the server's copy replaces the game on this device.</summary>
    public bool OnLoadServerData(JsonElement playData, int version, bool force = false)
    {
        var copy = playData.Deserialize<UserDatas>(Wire.Options);
        if (copy is null || (!force && User is { } local && copy.user.LastDeviceID == Device.Id && copy.user.updateTime < local.updateTime)) return false;
        UserData = copy;
        // The copy decides: what was taken with it is gone from the server.
        UserInventory.TakenMessageIds.Clear();
        SaveNow();
        OnLoadedServerData?.Invoke();
        return true;
    }

    public void SetUpdateTime(long time)
    {
        if (User is { } user) user.updateTime = time;
    }

    public long GetUpdateTime() => User?.updateTime ?? 0;

    public JsonElement ToJObject() => JsonSerializer.SerializeToElement(UserData, Wire.Options);

    public bool IsPlayingTutorial() => UserTutorial?.IsPlaying() == true;

    public void UpdateDeviceID()
    {
        if (User is { } user) user.LastDeviceID = Device.Id;
    }
}
