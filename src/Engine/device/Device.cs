using System.Net.NetworkInformation;

namespace Tovrin.Engine;

public static class Device
{
    private const string IdKey = "DeviceId";

    private static readonly Held<Func<bool>> Network = new(() => NetworkInterface.GetIsNetworkAvailable);

    /// <summary>Stays the same for this data folder.</summary>
    public static string Id
    {
        get
        {
            if (!Preferences.Has(IdKey)) Preferences.Set(IdKey, Guid.NewGuid().ToString("N"));
            return Preferences.Text(IdKey);
        }
    }

    /// <summary>Whether requests can get out. A game with its server on this machine says that they always can.</summary>
    public static bool IsReachable => Network.Value();

    public static void SetReachability(Func<bool> test) => Network.Value = test;
}
