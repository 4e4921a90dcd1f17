namespace Tovrin;

/// <summary>What the player had of a season's passes when another began. It goes on if it was a clock ahead that had ended them.</summary>
public sealed class KeptPass
{
    public string Key { get; set; } = "";

    public bool Active { get; set; }

    public bool Up { get; set; }

    public int Level { get; set; }

    public int Exp { get; set; }

    public List<int> Free { get; set; } = [];

    public List<int> Premium { get; set; } = [];

    public GrowthPassData Growth { get; set; } = new();
}
