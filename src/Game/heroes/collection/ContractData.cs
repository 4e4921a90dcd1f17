namespace Tovrin;

/// <summary>What grants a contract: the season pass, or standing at the fame office.</summary>
public enum CONTRACT_TYPE
{
    PASS,
    CONTRIBUTION,
}

/// <summary>The hero who borrows the player's level.</summary>
public class ContractData
{
    /// <summary>Null once the contract was ended.</summary>
    public string? Key { get; set; }

    /// <summary>When the hero was chosen, in Unix seconds; 0 starts no cooldown.</summary>
    [SavedTime(SavedTime.Past)] public long Time { get; set; }
}
