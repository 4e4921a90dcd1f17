using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The name and the looks under which others see the player.</summary>
public static class ProfileSummary
{
    public static bool HasNickname => Api.Nickname is not (null or "" or APIManager.NO_NICKNAME);

    /// <summary>What is chosen at the moment; only <see cref="Store"/> makes it last.</summary>
    public static UserRankInfo Looks
    {
        get => Api.UserInfo;
        set => Api.UserInfo = value;
    }

    private static APIManager Api => APIManager.Instance;

    public static void Choose(UserRankInfo looks)
    {
        Looks = looks;
        UIStateManager.Send(EventMessageKeys.OnRefreshPortraitPopup);
    }

    /// <summary>If not, tells the player.</summary>
    public static bool CanReachServer()
    {
        if (!Api.CheckDisable(RequestDisableType.InternetAndAsync)) return true;
        Toast.Show("LocalizeUIToast000013");
        return false;
    }

    /// <summary>Sends this name with the chosen looks. When the server doesn't take it, the old name stays and a toast says why.</summary>
    public static async Task<bool> Store(string nickname)
    {
        var before = Api.Nickname;
        Api.Nickname = nickname;
        var answer = new TaskCompletionSource<bool>();
        var summary = new PlayerSummary { UserName = nickname, Summary = JsonSerializer.SerializeToNode(Looks, Wire.Options)!.AsObject() };
        UtilDunmere.PutPlayerSummary(summary, () => answer.SetResult(true), () => answer.SetResult(false));
        var arrived = await answer.Task;

        // The client answers a name that is taken by forgetting it.
        var isTaken = !HasNickname;
        if (arrived && !isTaken) return true;
        Api.Nickname = before;
        Toast.Show(isTaken ? "LocalizeUINickname000007" : "LocalizeUIToast000013");
        return false;
    }
}
