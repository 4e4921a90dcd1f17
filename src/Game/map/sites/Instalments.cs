namespace Tovrin;

/// <summary>An amount cut into a few equal steps and a rest, so that paying takes about as long whatever the price.</summary>
public readonly record struct Instalments(int Steps, int Size, int Rest)
{
    private const int MostSteps = 7;

    /// <summary>With the smallest step that gets by with seven: 100 is 7 times 13, and 9.</summary>
    public static Instalments Of(int amount)
    {
        var size = (amount / (MostSteps + 1)) + 1;
        return new Instalments(amount / size, size, amount % size);
    }
}
