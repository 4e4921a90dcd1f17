using System.Collections;

namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>Grants a drop, and shows it on its way.</summary>
    public static void GetDropItem(DropItemData drop, Vector2 pos, Actor? actor, bool already) { }

    /// <summary>Lets a resource fall out and fly to the party.</summary>
    public static IEnumerator CorDropResource(Vector2 position, RESOURCE_TYPE type, int amount, string rsn, bool toast)
    {
        yield break;
    }
}
