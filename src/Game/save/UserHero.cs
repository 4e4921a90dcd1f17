namespace Tovrin;

/// <summary>The player's heroes.</summary>
public partial class UserHero
{
    public int HeroMax { get; set; } = 10;
}
