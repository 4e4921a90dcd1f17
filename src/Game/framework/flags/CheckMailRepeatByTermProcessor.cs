/*
 * Checks the mail when the inherited Tick finds the term over; a failed or refused check waits the
 * short term of 10 seconds.
 */
namespace Tovrin;

/// <summary>Looks into the mailbox from time to time.</summary>
public sealed class CheckMailRepeatByTermProcessor(long successTerm, long lastCheckTime) : RepeatByTermProcessor(successTerm, 10, lastCheckTime)
{
    /// <summary>
    /// An absent user blocks the check, because null == false is false; an absent tutorial doesn't.
    /// </summary>
    protected override bool CheckEnableProcess() =>
        MapManager.IsValid() && MapManager.Instance.Init && UserDataManager.UserTutorial?.IsPlaying() != true && UserDataManager.User?.IsPrologue() == false
        && !string.IsNullOrEmpty(APIManager.Instance.ApiClient.AccessToken) && !APIManager.Instance.AsynServer;

    protected override Task<bool> InternalProcessAsync(long currentTime) => APIManager.Instance.CheckMailAsync();
}
