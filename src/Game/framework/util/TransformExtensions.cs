namespace Tovrin;

public static class TransformExtensions
{
    /// <summary>Puts the object under a parent, at a place in the world.</summary>
    public static void Identity(this SceneObject t, SceneObject? p, Vector2 position = default, float rotation = 0, Vector2? scale = null)
    {
        t.SetParent(p);
        t.LocalRotation = rotation - RotationOf(p);
        t.LocalScale = scale ?? Vector2.One;
        t.Position = position;
    }

    /// <summary>Puts the object under a parent, at a place inside it.</summary>
    public static void IdentityLocal(this SceneObject t, SceneObject? p, Vector2 position = default, float rotation = 0, Vector2? scale = null)
    {
        t.SetParent(p);
        t.LocalPosition = position;
        t.LocalRotation = rotation;
        t.LocalScale = scale ?? Vector2.One;
    }

    private static float RotationOf(SceneObject? above)
    {
        var rotation = 0f;
        for (; above != null; above = above.Parent) rotation += above.LocalRotation;
        return rotation;
    }
}
