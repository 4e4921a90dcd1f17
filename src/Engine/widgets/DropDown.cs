using System.Numerics;

namespace Tovrin.Engine;

/// <summary>A button that opens a list of options over everything else on its canvas. A click beside it closes it.</summary>
public class DropDown : Button
{
    private readonly List<Toggle> _rows = [];
    private SceneObject? _cover;
    private List<string> _options = [];
    private int _chosen;

    /// <summary>Shows the chosen option.</summary>
    public Label Caption { get; set; } = null!;

    /// <summary>The panel with the options; hidden until it opens. It hangs below the button, or above it where there is no room.</summary>
    public Layout Panel { get; set; } = null!;

    /// <summary>What the options are copied from. A label on it or below it takes their text.</summary>
    public Toggle Pattern { get; set; } = null!;

    /// <summary>Hears each new choice, by the player and by the code.</summary>
    public Action<int>? Changed { get; set; }

    public List<string> Options
    {
        get => _options;
        set
        {
            _options = value;
            Show();
        }
    }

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

    public bool IsOpen => _cover.Exists();

    protected override void OnCreated()
    {
        base.OnCreated();
        Clicked += Open;
        Pattern.Object.SetActive(false);
        if (!IsOpen) Panel.Object.SetActive(false);
        Show();
    }

    protected override void OnSwitchedOff()
    {
        base.OnSwitchedOff();
        Close();
    }

    private void Show()
    {
        if (HasObject && Caption is not null) Caption.Text = _chosen >= 0 && _chosen < _options.Count ? _options[_chosen] : "";
    }

    public virtual void Open()
    {
        if (IsOpen || Object.GetAbove<Canvas>() is not { } canvas) return;
        while (_rows.Count < _options.Count)
        {
            var index = _rows.Count;
            var row = Prefab.Copy(Pattern, Pattern.Object.Parent);
            row.Clicked += () => Choose(index);
            _rows.Add(row);
        }
        for (var i = 0; i < _rows.Count; i++)
        {
            _rows[i].Object.SetActive(i < _options.Count);
            _rows[i].IsOn = i == _chosen;
            if (i < _options.Count)
                foreach (var label in _rows[i].Object.GetAllBelow<Label>()) label.Text = _options[i];
        }
        _cover = new SceneObject("DropDownCover", canvas.Object);
        _cover.Add<Layout>().Stretch();
        _cover.Add<TouchArea>();
        _cover.Add<Button>().Clicked = Close;

        // Measured where it lies, then shown in front of all else.
        var button = Object.Layout!.CanvasBox;
        Panel.Object.SetParent(_cover);
        Panel.Object.SetActive(true);
        (Panel.Left, Panel.Top, Panel.Right, Panel.Bottom) = (button.X, button.Bottom + 4, null, null);
        Panel.Width = button.Width;
        Layouts.Refresh();
        if (button.Bottom + 4 + Panel.Size.Y > Canvas.FullSize.Y) Panel.Top = MathF.Max(4, button.Y - 4 - Panel.Size.Y);
    }

    private void Choose(int index)
    {
        Close();
        Chosen = index;
    }

    public void Close()
    {
        if (!_cover.Exists()) return;
        Panel.Object.SetActive(false);
        if (!Object.IsDestroyed) Panel.Object.SetParent(Object);
        _cover.Destroy();
        _cover = null;
    }
}
