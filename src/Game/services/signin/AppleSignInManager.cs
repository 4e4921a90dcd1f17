namespace Tovrin;

/// <summary>The other kind of identity. No desktop offers it, so there the sign-in ends at once.</summary>
public sealed class AppleSignInManager : Singleton<AppleSignInManager>
{
    /// <param name="callback">Gets the identity token or "Error"; once.</param>
    public void Login(Action<string> callback, string eventName) => LoginAsync(callback, eventName).Forget();

    private static async Task LoginAsync(Action<string> callback, string eventName)
    {
        UIManager.Instance.ShowLoading();
        var answer = await Services.AppleSignIn.SignInAsync();
        if (answer.Code is null)
        {
            var error = answer.Error ?? "NotFound";
            Log.Error("Errors occurred: " + error);
            callback(FirebaseManager.Error);
            APIManager.LogLogin(eventName, ParameterValue.APPLE, ParameterValue.FAIL, error);
            UIManager.ShowToast("SignIn Error : " + error);
            return;
        }
        APIManager.LogLogin(eventName, ParameterValue.APPLE, ParameterValue.SUCCESS);
        callback(answer.Code);
    }
}
