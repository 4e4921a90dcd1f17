using System.Collections;

namespace Tovrin;

/// <summary>
/// What the screen's buttons can open next is made ready in quiet moments: its code is looked up, its layout is read and its pictures
/// come, so the first opening waits for none of them.
/// </summary>
public static class NextPopups
{
    private const double QuietSeconds = 0.4;

    /// <summary>The largest picture of all: others that nobody has looked at make room for it.</summary>
    private static IReadOnlyList<Sprite> MapPieces => MapManager.Instance.TableWorldData?.mapImg is { Length: > 0 } name ? Assets.LoadAll<Sprite>(name) : [];

    /// <param name="hud">With all its buttons.</param>
    public static void Prepare(UIWorldMainView hud)
    {
        if (GameWindow.IsOpen) Routine.Start(CorPrepare(hud), hud, runsWhileOff: true);
    }

    private static IEnumerator CorPrepare(UIWorldMainView hud)
    {
        while (!MapManager.IsValid() || !MapManager.Instance.Init) yield return null;
        CodeAhead.Prepare(typeof(CodeAhead).Assembly, typeof(NextPopups).Assembly);
        while (!GameWindow.Current.Painter.IsWhole || OpenPopups.Any(EventMessageKeys.OpenFadeSoftPopup)) yield return null;
        foreach (var piece in MapPieces)
        {
            yield return Wait.RealSeconds(QuietSeconds);
            SpriteSheet.Expect(piece);
        }
        foreach (var message in hud.Object.GetAllBelow<HudButton>().Select(static button => button.Opens).Distinct().ToList())
        {
            yield return Wait.RealSeconds(QuietSeconds);
            while (OpenPopups.Any(EventMessageKeys.OpenFadeSoftPopup) || OpenPopups.Window is not null) yield return null;
            if (PopupRoutes.Find(message)?.Prefab is not { } path || !Assets.Has<Prefab>(path)) continue;
            foreach (var sprite in Assets.Load<Prefab>(path)!.Sprites) SpriteSheet.Offer(sprite);
        }
    }
}
