namespace Tovrin;

/// <summary>Saves from time to time: into the file, and to the server, which may be away.</summary>
public sealed class AutoServerSaveRepeatByTermProcessor(long successTerm, long lastCheckTime) : RepeatByTermProcessor(successTerm, 10, lastCheckTime)
{
    protected override bool CheckEnableProcess() => UserDataManager.UserTutorial?.IsPlaying() != true && UserDataManager.User?.IsPrologue() == false;

    protected override Task<bool> InternalProcessAsync(long currentTime)
    {
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        return UserDataAPIManager.Instance.TryAutoSaveServerDataAsync();
    }
}
