namespace Tovrin;

/// <summary>How an account was reached.</summary>
public enum LOGIN_TYPE
{
    GUEST,
    GOOGLE,
    APPLE,
    REFRESH,
}
