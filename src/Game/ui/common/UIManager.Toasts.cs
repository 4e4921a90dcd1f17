namespace Tovrin;

public partial class UIManager
{
    private const string Good = "SOUND_BTN_0004", Refused = "SOUND_BTN_0005";

    /// <summary>What a toast of two lines takes, and the place of a line about a gain at the foot of the screen.</summary>
    private const float ToastHeight = 108, GainHeight = 78;

    /// <summary>Over whatever lies on top: the till covers even the popovers.</summary>
    private static SceneObject ToastCanvas => Instance.OutsideCanvas.Children.Any(static child => child.IsActive) ? Instance.OutsideCanvas : Instance.PopoverCanvas;

    /// <summary>Tells the player something in one line that goes away by itself. Mostly it is why something can't be.</summary>
    public static void ShowToast(string msg, bool isGood = false) =>
        ShowToast(msg, Color.Black, Color.White, BesideWindow(), ToastSkinType.Basic, 1, isGood ? Good : Refused);

    /// <param name="posY">From 0 at the foot of the screen to 1 at its top.</param>
    /// <param name="duration">Seconds between coming and going.</param>
    public static void ShowToast(string msg, Color bgColor, Color textColor, float posY, ToastSkinType toastSkinType, float duration) =>
        ShowToast(msg, bgColor, textColor, posY, toastSkinType, duration, Refused);

    /// <summary>A place was reached, or a building stands. It answers no click, and waits until the player has seen what came before it.</summary>
    public static void ShowNews(string msg, float posY, ToastSkinType toastSkinType)
    {
        Log.Info("Toast: " + msg);
        Instance.Announcer.Tell(msg, () => Spawn(Instance.NewsCanvas, msg, Color.White, Color.White, posY, toastSkinType, 2, Good));
    }

    /// <summary>The same for news with a picture of their own.</summary>
    /// <param name="about">What would be the same news.</param>
    public static void ShowNews<TNews>(string about, Action<TNews> enter) where TNews : Announcement => Instance.Announcer.Tell(about, () =>
    {
        var news = PoolManager.UIPool.Spawn<TNews>(Instance.NewsCanvas);
        if (news is not null) enter(news);
        return news;
    });

    private static void ShowToast(string msg, Color bgColor, Color textColor, float posY, ToastSkinType toastSkinType, float duration, string sound)
    {
        Log.Info("Toast: " + msg);
        Instance.Announcer.Answer(msg, () => Spawn(ToastCanvas, msg, bgColor, textColor, posY, toastSkinType, duration, sound));
    }

    /// <summary>Below the open window or above it, since it may hold the very answer; in the middle where neither has room.</summary>
    private static float BesideWindow()
    {
        if (OpenPopups.Window?.OwnerView?.InnerRect is not { IsSwitchedOn: true, Layout: { } window } body) return 0.5f;
        Layouts.Refresh();
        // From the middle of the screen, and in full size: it may only just be opening.
        var (top, bottom, edge) = (body.Origin.Y + window.Box.Y, body.Origin.Y + window.Box.Bottom, Canvas.FullSize.Y / 2);
        var middle = bottom + ToastHeight <= edge - GainHeight ? bottom + (ToastHeight / 2) : top - ToastHeight >= -edge ? top - (ToastHeight / 2) : 0;
        return 0.5f - (middle / Canvas.FullSize.Y);
    }

    private static UIToastPopup? Spawn(SceneObject canvas, string msg, Color bgColor, Color textColor, float posY, ToastSkinType toastSkinType, float duration, string sound)
    {
        SoundManager.OnPlay(sound);
        var toast = PoolManager.UIPool.Spawn<UIToastPopup>(UIToastPopup.PrefabOf(toastSkinType), canvas);
        toast?.OnEnter(msg, bgColor, textColor, posY, toastSkinType, duration);
        return toast;
    }
}
