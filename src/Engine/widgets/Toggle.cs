namespace Tovrin.Engine;

/// <summary>Is on or off, and shows one part or the other. In a <see cref="Choice"/> exactly one is on.</summary>
public class Toggle : Button
{
    private bool _isOn;

    /// <summary>Seen while it is on.</summary>
    public SceneObject? On { get; set; }

    public SceneObject? Off { get; set; }

    /// <summary>Hears changes by the player and by the code.</summary>
    public Action<bool>? Changed { get; set; }

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            _isOn = value;
            Show();
            Changed?.Invoke(value);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Show();
    }

    private void Show()
    {
        On?.SetActive(_isOn);
        Off?.SetActive(!_isOn);
    }

    public override void Click()
    {
        base.Click();
        if (!IsEnabled) return;
        if (Object.Parent?.GetAbove<Choice>() is { } choice && choice.Holds(this)) choice.Chosen = choice.IndexOf(this);
        else IsOn = !IsOn;
    }
}

/// <summary>Tabs and the like: of the toggles below it one is on.</summary>
public sealed class Choice : Component
{
    private int _chosen;
    private List<Toggle>? _toggles;

    /// <summary>Hears each new choice, by the player and by the code.</summary>
    public Action<int>? Changed { get; set; }

    /// <summary>Also -1 for none.</summary>
    public int Chosen
    {
        get => _chosen;
        set
        {
            if (_chosen == value) return;
            _chosen = value;
            Show();
            Changed?.Invoke(value);
        }
    }

    protected override void OnCreated() => Show();

    /// <summary>Toggles were added or taken away.</summary>
    public void TogglesChanged()
    {
        _toggles = null;
        Show();
    }

    public int IndexOf(Toggle toggle) => Toggles.IndexOf(toggle);

    public bool Holds(Toggle toggle) => IndexOf(toggle) >= 0;

    private List<Toggle> Toggles => _toggles ??= Object.GetAllBelow<Toggle>();

    private void Show()
    {
        if (!HasObject || Scene.IsAssembling) return;
        for (var i = 0; i < Toggles.Count; i++) Toggles[i].IsOn = i == _chosen;
    }
}
