/*
 * Poses bones and picks sprites from the entries that are on the tracks at that moment. OnStep
 * moves their time on, which fires events, and brings up queued entries; Draw only reads the
 * tracks. They are read from low to high, so the last one with a say wins. Data must be set before
 * Wear, which copies the skin's sprites out of it.
 */
using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Plays the animations of a <see cref="SkeletonData"/> on tracks; a higher track covers the bones that it moves. On a screen it stands in a <see cref="WorldView"/>.</summary>
public sealed class Skeleton : WorldDrawable
{
    private readonly List<TrackEntry?> _tracks = [];
    private readonly Dictionary<string, Matrix3x2> _poses = [];
    private readonly Dictionary<string, string> _worn = [];
    /// <summary>
    /// Asks whether this very entry is still on a track. Kept in a field so that no delegate is
    /// made on each step.
    /// </summary>
    private readonly Func<TrackEntry, bool> _isPlaying;

    public Skeleton() => _isPlaying = _tracks.Contains;

    [ByCode]
    public SkeletonData? Data { get; set; }

    /// <summary>For prefabs: the name of its file.</summary>
    public string File
    {
        set => Data = SkeletonData.Load(value);
    }

    public string SkinName { get; private set; } = "";

    public float TimeScale { get; set; } = 1;

    public SpriteLook? Look { get; set; }

    public override float Reach => 16;

    public TrackEntry? Current(int track = 0) => _tracks.ElementAtOrDefault(track);

    /// <summary>At rest, in no skin.</summary>
    public void Reset()
    {
        _tracks.Clear();
        TimeScale = 1;
        Wear("");
    }

    public void Wear(string skin) => Wear(skin, [skin]);

    /// <summary>Several skins as one; later ones cover earlier ones, unknown ones are left out.</summary>
    public void Wear(string name, IEnumerable<string> skins)
    {
        SkinName = name;
        _worn.Clear();
        foreach (var skin in skins)
            foreach (var (slot, sprite) in Data?.Skins.GetValueOrDefault(skin) ?? []) _worn[slot] = sprite;
    }

    public string? SpriteIn(SkeletonData.Slot slot)
    {
        string? shown = null;
        // With keys at 0 and 0.5, a time of 0.7 shows the second. A reached key without a sprite
        // also wipes what a lower track showed, and the skin's sprite returns.
        foreach (var entry in _tracks)
            foreach (var key in entry?.Animation.Slots.GetValueOrDefault(slot.Name) ?? [])
                if (key.Time <= entry!.Time) shown = key.Sprite;
        return shown ?? _worn.GetValueOrDefault(slot.Name) ?? slot.Sprite;
    }

    public TrackEntry Play(SkeletonAnimation animation, bool loops, int track)
    {
        while (_tracks.Count <= track) _tracks.Add(null);
        // The old entry takes its queue with it, since what waits hangs on its Next.
        return _tracks[track] = new TrackEntry(animation, loops, 0);
    }

    /// <summary>After what plays and waits on the track; a loop gives way at the end of its round.</summary>
    public TrackEntry Queue(SkeletonAnimation animation, bool loops, int track, float delay)
    {
        // An empty track has nothing to wait for: the animation starts at once and the delay is
        // not used.
        if (Current(track) is not { } last) return Play(animation, loops, track);
        while (last.Next is not null) last = last.Next;
        return last.Next = new TrackEntry(animation, loops, delay);
    }

    protected internal override void OnStep()
    {
        // Goes by index because an event's handler may call Play or Reset meanwhile, and a foreach
        // would throw when the list changes.
        for (var i = 0; i < _tracks.Count; i++)
        {
            if (_tracks[i] is not { } entry) continue;
            entry.Advance(Clock.Delta * TimeScale, _isPlaying);
            // If a handler has replaced the entry or cleared the tracks, its queue must not come
            // back.
            if (Current(i) == entry && entry.Next is { } next && entry.Age >= entry.Animation.Duration + next.Delay) _tracks[i] = next;
        }
    }

    public override void Draw(Painter painter)
    {
        if (Data is null) return;
        foreach (var bone in Data.Bones) _poses[bone.Name] = PoseOf(bone) * (bone.Parent is null ? Object.WorldMatrix : _poses[bone.Parent]);
        foreach (var slot in Data.Slots)
            if (SpriteIn(slot) is { } name && Assets.Load<Sprite>(name) is { } sprite) painter.Draw(sprite, _poses[slot.Bone], Tint, Look);
    }

    private Matrix3x2 PoseOf(SkeletonData.Bone bone)
    {
        var (keys, time) = ((BoneKeys?)null, 0f);
        // The highest track with keys for the bone takes it whole: if it only turns the bone, a
        // lower track's X and Y are ignored and stay at rest.
        foreach (var entry in _tracks)
            if (entry?.Animation.Bones.GetValueOrDefault(bone.Name) is { } moved) (keys, time) = (moved, entry.Time);
        // Scaling and turning come before the move, so they happen around the bone's own origin. A
        // scale of 2 with a width key of 1.5 gives 3.
        return Matrix3x2.CreateScale(BoneKeys.At(keys?.Width, time, 1) * bone.Scale, BoneKeys.At(keys?.Height, time, 1) * bone.Scale)
            * Matrix3x2.CreateRotation(float.DegreesToRadians(BoneKeys.At(keys?.Turn, time, 0)))
            * Matrix3x2.CreateTranslation(bone.X + BoneKeys.At(keys?.X, time, 0), bone.Y + BoneKeys.At(keys?.Y, time, 0));
    }
}
