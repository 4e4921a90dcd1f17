namespace Tovrin;

/// <summary>Saves to the server from time to time.</summary>
public sealed class AutoServerSaveRepeatByTermProcessor(long successTerm, long lastCheckTime) : RepeatByTermProcessor(successTerm, 10, lastCheckTime)
{
    protected override bool CheckEnableProcess() => UserDataManager.UserTutorial?.IsPlaying() != true && UserDataManager.User?.IsPrologue() == false;

    protected override Task<bool> InternalProcessAsync(long currentTime) => UserDataAPIManager.Instance.TryAutoSaveServerDataAsync();
}
