namespace Tovrin.Engine;

public static class Keyboard
{
    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public ITypeable? Focus;
        public bool BackWentDown;
        public Action<InputState>? HeardFirst;
    }

    /// <summary>Hears each step's input before the field with the focus and before the game, and may take keys out of it.</summary>
    public static Action<InputState>? HeardFirst
    {
        get => Now.Value.HeardFirst;
        set => Now.Value.HeardFirst = value;
    }

    public static bool IsDown(Key key) => Pointer.Input.KeysDown.Contains(key);

    /// <summary>In this step, or again because it is held. Keys typed into a field are not seen here.</summary>
    public static bool WentDown(Key key) => Focus is null && Pointer.Input.KeyPresses.Contains(key);

    /// <summary>In this step, and not again while it is held.</summary>
    public static bool WasStruck(Key key) => Focus is null && Pointer.Input.KeyStrokes.Contains(key);

    /// <summary>In this step, also after a stroke that was shorter than a step.</summary>
    public static bool WentUp(Key key) => !IsDown(key) && (Pointer.Input.KeysWereDown.Contains(key) || Pointer.Input.KeyStrokes.Contains(key));

    /// <summary>The game's back key: Escape, or a right click that is not over a button.</summary>
    public static bool BackWentDown
    {
        get => Now.Value.BackWentDown;
        internal set => Now.Value.BackWentDown = value;
    }

    /// <summary>The field that takes what is typed.</summary>
    public static ITypeable? Focus
    {
        get => Now.Value.Focus is Component { IsActive: false } ? null : Now.Value.Focus;
        set
        {
            var old = Now.Value.Focus;
            if (old == value) return;
            Now.Value.Focus = value;
            old?.OnFocus(false);
            value?.OnFocus(true);
        }
    }
}

/// <summary>Takes what is typed while it has the focus.</summary>
public interface ITypeable
{
    void OnFocus(bool has);

    void OnTyped(string letters);

    void OnKey(Key key);
}
