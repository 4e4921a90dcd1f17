using System.Collections;

namespace Tovrin;

/// <summary>Stays on the screen while the party camps. Its countdown is what uses up the day's camping time.</summary>
public sealed class UICampToastPopup : Component
{
    private const int CloudCount = 3;

    private readonly List<Cloud> _clouds = [];
    private Label TimeText = null!;
    private Label UpgradeTimeText = null!;
    private SceneObject UpgradeBtn = null!;
    private SceneObject InfoBtn = null!;

    private static User User => UserDataManager.User;

    /// <summary>Also when the premium camp begins or runs out.</summary>
    public void OnEnter()
    {
        var isPremium = User.IsPremiumCamp;
        UpgradeBtn.SetActive(!isPremium);
        InfoBtn.SetActive(isPremium);
        UpgradeTimeText.Object.SetActive(isPremium && !UserDataManager.UserShop.AdSkip);
        StopRoutines();
        EndCloud();
        StartRoutine(SendClouds());
        StartRoutine(CorProgress());
    }

    public void EndCloud()
    {
        foreach (var cloud in _clouds) cloud.Despawn();
        _clouds.Clear();
    }

    public void OnClickExitCamp() => UIStateManager.Send(EventMessageKeys.Click_Exit_Camp);

    public void OnClickBtnChangeCamTarget() => HeroManager.Instance.SetFollowTargetIdx();

    /// <param name="upgrade">Whether the premium camp is offered, or only explained.</param>
    public void OnClickUpgrade(bool upgrade) => UIStateManager.Send(EventMessageKeys.OpenPremiumCampPopup, UIPremiumCampPopupParam.Create(upgrade, isBought =>
    {
        if (isBought && IsActive) OnEnter();
    }));

    private IEnumerator CorProgress()
    {
        while (true)
        {
            if (UpgradeTimeText.Object.IsSwitchedOn)
            {
                if (!User.IsPremiumCamp)
                {
                    OnEnter();
                    yield break;
                }
                UpgradeTimeText.Text = UtilDunmere.GetTimeMSText(User.CampUpTime - APIManager.GetNowUnixTime());
            }
            while (LiveField.IsStill) yield return null;
            User.rCTime = Math.Max(0, User.rCTime - 1);
            TimeText.Text = UtilDunmere.GetTimeMSText(User.rCTime);
            if (User.rCTime < 1) break;
            yield return Wait.Seconds(1);
        }
        EndCloud();
    }

    /// <summary>One after the other, each in its own third of the screen; never the lowest first.</summary>
    private IEnumerator SendClouds()
    {
        var first = Chance.Range(1, CloudCount);
        yield return Wait.Seconds(1);
        for (var i = 0; i < CloudCount; i++)
        {
            if (PoolManager.WorldUIPool.Spawn<Cloud>(CameraManager.Instance.MainCamera.Object) is not { } cloud) yield break;
            _clouds.Add(cloud);
            cloud.SetCloud((float)((first + i) % CloudCount) / CloudCount);
            yield return Wait.Seconds(Chance.Range(3.5f, 5.5f));
        }
    }
}
