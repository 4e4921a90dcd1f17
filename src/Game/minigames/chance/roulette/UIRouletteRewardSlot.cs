namespace Tovrin;

/// <summary>One plate: a prize with its count, or a multiplier.</summary>
public sealed class UIRouletteRewardSlot : Component
{
    private Picture imgIcon = null!;

    /// <summary>A multiplier needs none: its picture is its number.</summary>
    public Label? txtAmount { get; set; }

    public void OnEnter(string key, int count)
    {
        imgIcon.Sprite = ResourceManager.GetSprite(TableAccess.GetTableItemData(key)?.image);
        RefreshCount($"{count}");
    }

    public void ResetData()
    {
        imgIcon.Sprite = null;
        txtAmount?.Text = "";
    }

    public void RefreshCount(string count)
    {
        if (txtAmount is null) return;
        if (txtAmount.Text.Length > 0 && txtAmount.Text != count) Swell(txtAmount.Object);
        txtAmount.Text = count;
    }

    public void Jump() => Swell(Object);

    private static void Swell(SceneObject part)
    {
        Tween.StopAll(part, finish: true);
        Tween.Punch(part, 0.35f, 0.3f, swings: 2);
    }
}
