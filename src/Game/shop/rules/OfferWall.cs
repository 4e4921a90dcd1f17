/*
 * Opens the offer wall and collects the points earned there. GetPointRequests fetches the rows
 * due, pays those whose ids are not yet in PaidPoints in one server save, tells the server about
 * all of them, and then forgets the ids that the fetched list lacks. Only one collection runs at a
 * time.
 */
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Tasks outside the game that pay in gleams. Only one country has it.</summary>
public static class OfferWall
{
    private static readonly Held<bool> IsCollecting = new(static () => false);

    public static bool IsKr() => Services.OfferWall?.Country == "KR";

    public static bool IsOpen() => IsKr() && UserDataManager.User.Level >= UtilDunmere.DefineInt("Define_OPEN_OFFERWALL_LIMIT_LEVEL");

    public static void Open()
    {
        if (APIManager.IsInternetConnected(true) && APIManager.Instance.UserID is { } player) Services.OfferWall?.Open(player);
    }

    /// <summary>Pays what was earned. A row stays in the save until the server has heard that it was paid, so it never pays twice.</summary>
    public static async Task GetPointRequests()
    {
        if (IsCollecting.Value) return;
        IsCollecting.Value = true;
        try
        {
            if (await APIManager.Instance.ApiClient.GetPointPubAsync() is not { Count: > 0 } rows) return;
            using var block = new InputBlock();
            var paid = UserDataManager.UserShop.PaidPoints;
            if (rows.FindAll(row => !paid.Contains(row.id)) is { Count: > 0 } due && !await PayAsync(due, paid)) return;
            // Rows paid earlier are reported too: if this call failed last time, their ids are
            // still in the save, and they are confirmed without a second payment.
            await APIManager.Instance.ApiClient.PutPointPubAsync(rows.Select(static row => row.id));
            // Ids just reported stay until a later list lacks them.
            paid.RemoveAll(id => !rows.Exists(row => row.id == id));
        }
        catch (Exception failure) when (failure is ClientErrorCodeException or HttpStatusCodeException)
        {
            Log.Warning($"The offer wall's points stay where they are: {failure.Message}");
        }
        finally
        {
            IsCollecting.Value = false;
        }
    }

    private static Task<bool> PayAsync(List<PointPubRequest> due, List<int> paid) => ServerSave.Run(RSN_KEY.POINT_PUB, null, () =>
    {
        paid.AddRange(due.Select(static row => row.id));
        // Each row is rounded down before the sum, so two rows of 1.9 pay 2, not 3.
        UserDataManager.UserInventory.AddInventoryItem(ItemKeys.Gleams, 0, due.Sum(static row => (int)MathF.Floor(row.u_pnt)), RSN_KEY.POINT_PUB, sequence: true);
    }, () => paid.RemoveAll(id => due.Exists(row => row.id == id)));
}
