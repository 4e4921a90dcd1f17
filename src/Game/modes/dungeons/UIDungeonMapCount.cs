namespace Tovrin;

/// <summary>How many keys the player has, and how many a run takes.</summary>
public sealed class UIDungeonMapCount : Component
{
    private Label CountText = null!;

    public void SetCount(int current, int max) => (CountText.Text, CountText.Color) = ($"{current}/ {max}", current >= max ? Color.White : ColorSet.HELL);
}
