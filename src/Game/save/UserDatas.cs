namespace Tovrin;

/// <summary>The root of the save.</summary>
public partial class UserDatas
{
    public User user { get; set; } = new();

    public UserInventory userInventory { get; set; } = new();
}
