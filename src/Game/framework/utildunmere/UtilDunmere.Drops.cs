using System.Collections;

namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>Lets a resource fall out and fly to the party.</summary>
    public static IEnumerator CorDropResource(Vector2 position, RESOURCE_TYPE type, int amount, string rsn, bool toast)
    {
        yield break;
    }
}
