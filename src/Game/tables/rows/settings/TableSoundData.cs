namespace Tovrin;

/// <summary>A sound: its clip, its channel, how loud and how often at once.</summary>
public partial class TableSoundData
{
    public AudioClip? clip => ResourceManager.GetSound(name);
}
