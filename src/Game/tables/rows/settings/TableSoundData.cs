namespace Tovrin;

/// <summary>A sound: its clip, its channel, how loud and how often at once, and what it is to the others.</summary>
public partial class TableSoundData
{
    public AudioClip? clip => ResourceManager.GetSound(name);

    /// <summary>The clips of an effect, which differ a little.</summary>
    public IReadOnlyList<AudioClip> Takes => field ??= ResourceManager.GetTakes(name);
}
