using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The player as others see them: hero, frame, name and rank.</summary>
public class UIUserInfo : Component
{
    private const int Unranked = 999;

    private Picture imgHero = null!;
    private Picture imgPortrait = null!;
    private Label txtUserName = null!;

    /// <summary>Only where there is a ranking.</summary>
    private Label? txtRank = null;

    private RankingEntry? _entry;

    /// <param name="callback">Runs as soon as the player has a name; only with <paramref name="setNickName"/>.</param>
    /// <param name="setNickName">Others will see the player here: one without a name is asked for it.</param>
    public void OnEnter(RankingEntry? entry, Action? callback, bool setNickName)
    {
        _entry = entry;
        OnRefresh();
        if (!setNickName) return;
        APIManager.Instance.SetNickname(() =>
        {
            OnRefresh();
            callback?.Invoke();
        });
    }

    public void OnBtnProfile()
    {
        if (UIStateManager.Instance.GetCurState()?.IsOpen(EventMessageKeys.OpenPortraitPopup) == true) return;
        UIStateManager.Send(EventMessageKeys.OpenPortraitPopup, UIPortraitPopupParam.Create(false, OnRefresh));
    }

    public void OnRefresh()
    {
        if (IsDestroyed) return;
        var api = APIManager.Instance;
        imgHero.Sprite = ResourceManager.GetSprite(UtilDunmere.GetUserHeroIcon(api.UserInfo.Hero));
        txtUserName.Text = api.Nickname is null or "" or APIManager.NO_NICKNAME ? UtilDunmere.Localize("LocalizeHudLatecomer") : api.Nickname;
        txtRank?.Text = "#" + (_entry is null ? "" : _entry.Rank == Unranked ? "UNRANK" : _entry.Rank);

        var (title, frame) = (UserDataManager.User.portrait.idx, UserDataManager.User.portrait.skinIdx);
        var row = title > 0 && frame > 0 ? TableAccess.GetTablePortraitDictionary()?.Find(portrait => portrait.category == frame) : null;
        imgPortrait.Object.SetActive(row is not null);
        if (row is not null) imgPortrait.Sprite = ResourceManager.GetSprite(row.frame);
    }
}
