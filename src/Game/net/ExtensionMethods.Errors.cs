using Tovrin.Protocol;

namespace Tovrin;

public static partial class ExtensionMethods
{
    public static ErrorCode GetErrorCodeType(this ClientErrorCodeException e) => e.ErrorCode;

    /// <summary>The signature that the server expected after a mismatch.</summary>
    public static string? GetMisMatchExpectSignature(this ClientErrorCodeException e) => e.Parameter?["Expect"]?.ToString();
}
