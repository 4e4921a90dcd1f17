/*
 * Names the HTTP verb that a caller hands to RequestAsync.
 */
namespace Tovrin;

public enum ApiMethod
{
    Get,
    Post,
    Put,
    Delete,
    Patch,
}
