namespace Tovrin;

/// <summary>One die. It shows pips or a multiplier; a number that no pips can show is written.</summary>
public sealed class DiceController : Component
{
    private const int MostPips = 6;
    private const float TumbleSeconds = 0.5f;

    private Picture imgFace = null!;
    private Label txtCost = null!;

    public void SetDice(int cost, bool isWeight)
    {
        var hasPips = !isWeight && cost is >= 1 and <= MostPips;
        imgFace.Sprite = ResourceManager.GetSprite(isWeight ? "die-times" : $"die-{(hasPips ? cost : 0)}");
        txtCost.Text = isWeight ? $"×{cost}" : hasPips ? "" : $"{cost}";
        txtCost.Color = !isWeight ? Color.Black : cost switch { 2 => ColorSet.UnitHeal, 3 => ColorSet.Elite3, _ => Color.White };
    }

    /// <summary>Out of the cup and over the table, through other sides, to the one that was thrown.</summary>
    public void Tumble(Vector2 cup, int cost, bool isWeight)
    {
        Object.SetActive(true);
        Layouts.Refresh();
        Object.Position = cup;
        var from = Object.LocalPosition;
        SetDice(cost, isWeight);
        Tween.Value(0, 1, TumbleSeconds, part =>
        {
            Object.LocalPosition = (from * (1 - Ease.OutQuad.At(part))) - new Vector2(0, 90 * (1 - Ease.OutBounce.At(part)));
            Object.LocalRotation = (-720 * (1 - Ease.OutQuad.At(part))) + (isWeight ? 9 : -7);
            SetDice(part < 0.75f ? 1 + ((int)(part * 13) * 5 % (isWeight ? 3 : MostPips)) : cost, isWeight);
        }, this).With(Ease.Linear);
    }
}
