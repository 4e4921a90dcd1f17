namespace Tovrin;

/// <summary>What an example reward is. The table tool compiles this file too, to check the sheet's cells.</summary>
public enum RewardType
{
    None, Gold, Gem, Card, CardBoxA, CardBoxB,
}
