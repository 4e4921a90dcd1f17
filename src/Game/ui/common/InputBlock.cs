namespace Tovrin;

/// <summary>While it lives, neither a touch nor the back key reaches what is open.</summary>
public sealed class InputBlock : IDisposable
{
    public InputBlock() => Set(true);

    public void Dispose() => Set(false);

    private static void Set(bool isBlocked)
    {
        UIManager.SetBlock(isBlocked);
        UIStateManager.Instance.BackKeyIgnore = isBlocked;
    }
}
