/*
 * Answers each advertisement call by raising Noticed: Start and Load do so before they return,
 * while Show opens the announcement popup and hands it two callbacks that later raise Reward and
 * Hidden.
 */
namespace Tovrin;

/// <summary>The desktop's advertising: the village's own notices, read for a few seconds. Nothing is loaded and nobody pays.</summary>
public sealed class AnnouncementBoard : IAdService
{
    public event Action<AdNoticeType, string, AdImpression?>? Noticed;

    public void Start(string key) => Noticed?.Invoke(AdNoticeType.Started, "", null);

    public bool IsReady(string unit) => UIStateManager.Instance.GetCurState() is not null;

    public void Load(string unit) => Noticed?.Invoke(AdNoticeType.Loaded, unit, null);

    public void Show(string unit)
    {
        var shown = new AdImpression("Tovrin", unit, "REWARDED", 0);
        var param = UIAnnouncementPopupParam.Create(
            () => Noticed?.Invoke(AdNoticeType.Reward, unit, shown),
            () => Noticed?.Invoke(AdNoticeType.Hidden, unit, shown));
        UIManager.Instance.HideLoading();
        // A missing current state and an AddPopup that returns null both end as DisplayFailed,
        // which carries no impression because nothing was shown.
        if (UIStateManager.Instance.GetCurState()?.AddPopup(typeof(UIAnnouncementPopupState), EventParam.Create(param), blur: true) is null)
            Noticed?.Invoke(AdNoticeType.DisplayFailed, unit, null);
        else
            Noticed?.Invoke(AdNoticeType.Displayed, unit, shown);
    }
}
