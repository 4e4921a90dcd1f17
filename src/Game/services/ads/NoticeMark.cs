namespace Tovrin;

/// <summary>Words that ask for a notice. The rest of the button moves up for them; a player who has none to read sees neither.</summary>
public sealed class NoticeMark : Component
{
    private const float LineHeight = 16;

    private bool _hasRoom;

    protected override void OnSwitchedOn() => OnStep();

    protected override void OnSwitchedOff() => MakeRoom(false);

    protected override void OnStep()
    {
        var isSeen = UserDataManager.UserShop?.AdSkip != true;
        Object.LocalScale = isSeen ? Vector2.One : Vector2.Zero;
        MakeRoom(isSeen);
    }

    private void MakeRoom(bool wanted)
    {
        if (wanted == _hasRoom || Object.Parent?.Get<Stack>() is not { } button) return;
        _hasRoom = wanted;
        button.Padding = button.Padding with { Bottom = button.Padding.Bottom + (wanted ? LineHeight : -LineHeight) };
    }
}
