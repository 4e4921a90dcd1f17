namespace Tovrin;

/// <summary>Looks whether the server can be reached before the player spends or gains something that must get there.</summary>
public sealed class NetworkManager : MonoSingletonWithCreateDontDestory<NetworkManager>
{
    private const uint WARN_HEARTBEAT_CNT = 3;
    private const int AllowedDrift = 60;

    private IFlagProvider? _blockSaveUserDataFlag;

    /// <summary>A heartbeat is under way.</summary>
    public bool CheckHeartbeat { get; private set; }

    /// <summary>Looks in a row at which the device had no network.</summary>
    public uint HeartBeatCnt { get; private set; }

    public bool IsConnected => HeartBeatCnt == 0;

    public void Initialize(IFlagProvider blockSaveUserDataFlag)
    {
        _blockSaveUserDataFlag = blockSaveUserDataFlag;
        (CheckHeartbeat, HeartBeatCnt) = (false, 0);
    }

    /// <summary>Starts a heartbeat and doesn't wait for it.</summary>
    /// <param name="checkSaveFlag">Not while saving is blocked.</param>
    public void CheckBeat(bool checkSaveFlag)
    {
        if (!CheckHeartbeat && !(checkSaveFlag && _blockSaveUserDataFlag?.Get() == true)) HeartbeatAsync().Forget();
    }

    /// <summary>True when the server answered.</summary>
    public async Task<bool> CheckHeartbeatAsync()
    {
        if (!CanBeat()) return false;
        CheckHeartbeat = true;
        try
        {
            await APIManager.Instance.TryApplyServerTime(AllowedDrift);
            var answered = await AnswersAsync();
            Connected();
            return answered;
        }
        finally
        {
            CheckHeartbeat = false;
        }
    }

    private async Task HeartbeatAsync()
    {
        if (!CanBeat()) return;
        CheckHeartbeat = true;
        try
        {
            await APIManager.Instance.TryApplyServerTime(AllowedDrift);
            await APIManager.Instance.ApiClient.CheckHeartbeatAsync();
            Connected();
        }
        catch (HttpStatusCodeException failure)
        {
            Log.Warning(failure.Message);
        }
        finally
        {
            CheckHeartbeat = false;
        }
    }

    /// <summary>Counts the looks without a network. Before the login there is nobody to ask for.</summary>
    private bool CanBeat()
    {
        if (!Device.IsReachable)
        {
            if (++HeartBeatCnt == WARN_HEARTBEAT_CNT) UIStateManager.Send(EventMessageKeys.Warn_Heartbeat, true);
            return false;
        }
        return !string.IsNullOrEmpty(APIManager.Instance.ApiClient.AccessToken);
    }

    private static async Task<bool> AnswersAsync()
    {
        try
        {
            await APIManager.Instance.ApiClient.CheckHeartbeat2Async();
            return true;
        }
        catch (Exception failure) when (failure is ClientErrorCodeException or HttpStatusCodeException)
        {
            return false;
        }
    }

    /// <summary>A server that answers with an error can be reached, too.</summary>
    private void Connected()
    {
        if (HeartBeatCnt != 0) UIStateManager.Send(EventMessageKeys.Warn_Heartbeat, false);
        HeartBeatCnt = 0;
    }
}
