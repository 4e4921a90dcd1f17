namespace Tovrin.Server;

internal static class SignInCalls
{
    public static void Map(Api api)
    {
        api.Open("POST", "/api/signin/guest", async call =>
            await call.Write(data => Accounts.SignIn(data, api.Tokens, Accounts.Create(data, call.Now))));

        api.Open("POST", "/api/signin/refresh", async call =>
        {
            var refresh = call.Body<string>();
            return await call.Write(data => Accounts.Refresh(data, api.Tokens, refresh));
        });
    }
}
