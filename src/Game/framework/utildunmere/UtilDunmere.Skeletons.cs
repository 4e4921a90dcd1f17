/*
 * Starts or queues animations on a skeleton and answers questions about the events stored in them.
 * Animations are looked up through Find, while stored events and fired ones both go through
 * Answers, so a name that finds an event's time also triggers its callback. TimesOf feeds the time
 * queries and treats a missing animation as one without events.
 */
namespace Tovrin;

/// <summary>Animations and events of skeletons, by name. An event answers to every part of its name; an unknown animation changes nothing.</summary>
public static partial class UtilDunmere
{
    public static TrackEntry? SetAnimation(Skeleton? skeleton, string animationName, bool isLoop, int track = 0) =>
        skeleton?.Data?.Find(animationName) is { } animation ? skeleton.Play(animation, isLoop, track) : null;

    public static TrackEntry? AddAnimation(Skeleton? skeleton, string animationName, bool isLoop, int track = 0, float delay = 0) =>
        skeleton?.Data?.Find(animationName) is { } animation ? skeleton.Queue(animation, isLoop, track, delay) : null;

    public static float GetDuration(SkeletonData? skeletonData, string animationName) => skeletonData?.Find(animationName)?.Duration ?? 0;

    /// <summary>
    /// Each call adds one more handler to this entry, so calling it twice with the same callback
    /// runs that callback twice per event. SetAnimation and AddAnimation may return null, which
    /// must be checked before coming here.
    /// </summary>
    public static void AddEvent(TrackEntry trackEntry, string eventName, Action? eventCallback) => trackEntry.Fired += fired =>
    {
        if (Answers(fired, eventName)) eventCallback?.Invoke();
    };

    public static Tween FadeAlpha(Skeleton skeleton, float alpha, float time) => Tween.Fade(skeleton, alpha, time);

    public static bool IsExistAnimation(Skeleton skeleton, string animationName) => skeleton.Data?.Find(animationName) is not null;

    public static bool IsExistEvent(Skeleton skeleton, string eventName) => skeleton.Data?.Animations.Any(animation => TimesOf(animation, eventName).Any()) == true;

    /// <summary>
    /// 0 means either no such event or one at the very start; IsExistEvent tells whether any
    /// animation has it.
    /// </summary>
    public static float GetTimeEvent(SkeletonAnimation? animation, string eventName) => TimesOf(animation, eventName).FirstOrDefault();

    public static float GetTimeEvent(SkeletonData? skeletonData, string animationKey, string eventName) => GetTimeEvent(skeletonData?.Find(animationKey), eventName);

    /// <summary>In the first animation that has it later than at its very beginning.</summary>
    public static float GetTimeEvent(SkeletonData skeletonData, string eventName) =>
        skeletonData.Animations.Select(animation => GetTimeEvent(animation, eventName)).FirstOrDefault(time => time != 0);

    /// <summary>
    /// Null for an unknown animation, but an empty list for a known one without such an event.
    /// </summary>
    public static List<float>? GetEventIntervals(SkeletonData? skeletonData, string animationName, string eventName) =>
        skeletonData?.Find(animationName) is { } animation ? GetTimeInterval(animation, eventName) : null;

    /// <summary>From each such event to the next, the first counted from the beginning.</summary>
    public static List<float> GetTimeInterval(SkeletonAnimation animation, string eventName)
    {
        // Times 0.2, 0.5 and 0.9 are paired with 0, 0.2 and 0.5 and give 0.2, 0.3 and 0.4; Zip
        // drops the surplus last time.
        var times = TimesOf(animation, eventName).ToList();
        return [.. times.Zip(times.Prepend(0), (time, before) => time - before)];
    }

    public static void MixSkin(Skeleton skeleton, params string[] skins) => skeleton.Wear("MixSkin", skins);

    /// <summary>
    /// Case counts: "hit" answers to "hit_2" but not to "Hit".
    /// </summary>
    private static bool Answers(SkeletonEvent one, string eventName) => one.Name.Contains(eventName, StringComparison.Ordinal);

    private static IEnumerable<float> TimesOf(SkeletonAnimation? animation, string eventName) =>
        animation?.Events.Where(one => Answers(one, eventName)).Select(one => one.Time) ?? [];
}
