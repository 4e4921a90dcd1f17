namespace Tovrin;

/// <summary>Words that ask for a notice: unseen by a player who has none to read.</summary>
public sealed class NoticeMark : Component
{
    protected override void OnSwitchedOn() => OnStep();

    protected override void OnStep() => Object.LocalScale = UserDataManager.UserShop?.AdSkip == true ? Vector2.Zero : Vector2.One;
}
