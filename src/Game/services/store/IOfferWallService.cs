namespace Tovrin;

/// <summary>Shows tasks outside the game; it tells the game's server what they paid.</summary>
public interface IOfferWallService
{
    /// <summary>The device's, in two letters.</summary>
    string Country { get; }

    void Open(string userId);
}
