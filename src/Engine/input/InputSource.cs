using System.Numerics;
using System.Text;

namespace Tovrin.Engine;

/// <summary>Where mouse and keys come from: the window, or a <see cref="Hand"/> that plays by itself.</summary>
public abstract class InputSource
{
    /// <summary>Fills in what has happened since the last step.</summary>
    public abstract void Read(InputState state);

    public virtual string Clipboard { get; set; } = "";
}

/// <summary>Mouse and keys in one step.</summary>
public sealed class InputState
{
    /// <summary>On the canvas.</summary>
    public Vector2 Place { get; set; } = new(-1);

    public bool IsDown { get; set; }

    public bool IsRightDown { get; set; }

    /// <summary>Notches of the wheel, above 0 away from the player. Only for this step.</summary>
    public float Wheel { get; set; }

    public HashSet<Key> KeysDown { get; } = [];

    /// <summary>Keys that went down, or repeat while held. Only for this step.</summary>
    public List<Key> KeyPresses { get; } = [];

    /// <summary>Keys that went down, without the repeats. Only for this step.</summary>
    public List<Key> KeyStrokes { get; } = [];

    /// <summary>Keys that were down when this step began.</summary>
    internal HashSet<Key> KeysWereDown { get; } = [];

    /// <summary>Finished letters, as the system's input method composed them. Only for this step.</summary>
    public StringBuilder Typed { get; } = new();

    /// <summary>A key goes down.</summary>
    public void Strike(Key key)
    {
        KeyPresses.Add(key);
        KeyStrokes.Add(key);
    }

    /// <summary>Whether the key was pressed in this step; nobody who asks later is told so.</summary>
    public bool Take(Key key)
    {
        KeyStrokes.Remove(key);
        return KeyPresses.RemoveAll(pressed => pressed == key) > 0;
    }

    internal void BeginStep()
    {
        KeysWereDown.Clear();
        foreach (var key in KeysDown) KeysWereDown.Add(key);
        KeyStrokes.Clear();
        Wheel = 0;
        KeyPresses.Clear();
        Typed.Clear();
    }
}
