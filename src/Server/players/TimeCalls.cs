namespace Tovrin.Server;

internal static class TimeCalls
{
    public static void Map(Api api)
    {
        api.Open("GET", "/api/time", call => Task.FromResult<object?>(call.Clock.Now));
        api.Player("GET", "/api/heartbeat", call => Task.FromResult<object?>(call.Read(_ => "ok")));
    }
}
