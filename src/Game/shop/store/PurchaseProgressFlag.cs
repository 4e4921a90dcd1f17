namespace Tovrin;

/// <summary>On while a store purchase runs: automatic saves wait for its end.</summary>
public sealed class PurchaseProgressFlag : IFlagProvider
{
    public bool IsOn { get; set; }

    public bool Get() => IsOn;
}
