/*
 * Draws a reward's icon and amount and passes a click to whoever set a callback; without one a
 * click does nothing.
 */
namespace Tovrin;

public abstract class UIBaseRewardElement : Component
{
    public abstract void OnEnter(ExampleRewardData reward);
}

/// <summary>Icon and amount of one reward.</summary>
public class ExampleUIRewardElement : UIBaseRewardElement
{
    private Picture icon = null!;
    private Label textAmount = null!;
    private Action? onClick;

    public override void OnEnter(ExampleRewardData reward)
    {
        // An element used again mustn't keep its old click, so callers set theirs after OnEnter.
        onClick = null;
        (icon.Sprite, textAmount.Text) = (ResourceManager.GetSprite(reward.itemKey), $"{reward.amount}");
    }

    public void SetClickCallback(Action? callback) => onClick = callback;

    public void OnClick() => onClick?.Invoke();
}
