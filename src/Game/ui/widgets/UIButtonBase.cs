namespace Tovrin;

/// <summary>The game's button: it sounds, gives way, and acts when it has sprung back.</summary>
public class UIButtonBase : Button
{
    /// <summary>From the click until its work is done.</summary>
    public const float AnswerSeconds = PressPunch.Seconds + 0.05f;

    private readonly PressPunch _punch = new();

    /// <summary>Off, it acts in the very step of the click.</summary>
    public bool Anim { get; set; } = true;

    private List<Label>? _shortPrices;

    /// <summary>The key of what a press says while the button is off. What stays on the screen has one.</summary>
    public string Missing { get; set; } = "";

    /// <summary>Nothing to do here now: grey, but a press says so.</summary>
    public bool IsIdle { get; set; }

    protected override bool IsShort => IsIdle || (_shortPrices is { Count: > 0 } prices && prices.Exists(static price => price.IsActive));

    /// <summary>Tells whether the player can pay one of the prices that stand on it.</summary>
    public void SetPrice(Label price, bool canPay)
    {
        _shortPrices?.Remove(price);
        if (!canPay) (_shortPrices ??= []).Add(price);
    }

    public static void PlayClick(Button button) => SoundManager.OnPlay(button.IsEnabled ? "SOUND_BTN_0000" : "SOUND_BTN_0001");

    public override void Click()
    {
        if (IsActive && IsEnabled)
        {
            OnClickButton();
            return;
        }
        Heard?.Invoke(this);
        if (IsActive && Missing.Length > 0) Toast.Show(Missing);
    }

    public override bool ClickAtOnce()
    {
        var gives = Anim;
        Anim = false;
        try
        {
            return base.ClickAtOnce();
        }
        finally
        {
            Anim = gives;
        }
    }

    /// <summary>A second click during the punch is heard, and does nothing.</summary>
    public void OnClickButton()
    {
        Heard?.Invoke(this);
        if (!Anim)
        {
            Clicked?.Invoke();
            return;
        }
        var wasInReach = IsInReach();
        _punch.Play(Object, () =>
        {
            // Another button, a lesson or a show has come first.
            if (IsInReach() || !wasInReach) Clicked?.Invoke();
        });
    }

    protected override void OnSwitchedOff()
    {
        base.OnSwitchedOff();
        _punch.Cancel(Object);
    }

    private bool IsInReach()
    {
        // A popup of this very frame has no size yet.
        Layouts.Refresh();
        return IsEnabled && Object.Layout is { } layout && Touches.Find(layout.CanvasBox.Middle)?.GetAbove<Button>() == this;
    }
}
