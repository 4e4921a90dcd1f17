namespace Tovrin;

/// <summary>The last step of every way to an account.</summary>
internal static class LinkedAccount
{
    /// <summary>Notes in the game that it is linked, and saves it here and, without waiting, on the server.</summary>
    public static void Save(LOGIN_TYPE type, string trigger)
    {
        if (type == LOGIN_TYPE.GOOGLE) UserDataManager.User.ggLogin = true;
        else UserDataManager.User.apLogin = true;
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        ServerSave.Upload(trigger).Forget();
    }
}
