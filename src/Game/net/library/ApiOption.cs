namespace Tovrin;

/// <param name="AuthenticationRequired">Without an access token the request is not sent. A token that is held goes along with every request.</param>
/// <param name="CompressRequest">Only told: what travels packed is packed by its endpoint.</param>
public sealed record ApiOption(bool AuthenticationRequired, bool CompressRequest = false)
{
    public static ApiOption Default { get; } = new(true);

    public static ApiOption Anonymous { get; } = new(false);

    public static ApiOption Compressed { get; } = new(true, true);

    public static ApiOption AnonymousCompressed { get; } = new(false, true);
}
