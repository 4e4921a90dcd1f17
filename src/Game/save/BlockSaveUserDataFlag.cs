namespace Tovrin;

/// <summary>Once set, nothing is saved any more, here or on the server, until the game ends.</summary>
public sealed class BlockSaveUserDataFlag : IFlagProvider
{
    private bool _blocked;

    public bool Get() => _blocked;

    public void SetBlock() => _blocked = true;
}
