namespace Tovrin;

/// <summary>How many keys the player has, and how many a run takes.</summary>
public sealed class UIDungeonMapCount : Component
{
    private Label CountText = null!;

    public void SetCount(int current, int max)
    {
        CountText.Text = $"{current}/ {max}";
        CountText.Paint(current >= max ? DIFFICULTY_TYPE.NORMAL : DIFFICULTY_TYPE.HELL);
    }
}
