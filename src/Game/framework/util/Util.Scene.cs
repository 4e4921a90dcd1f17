/*
 * Switches, searches and places scene objects together with their trees. Changes to a whole tree
 * go through ForEachBelow, which visits an object before its children, while searches stop at the
 * first match. Paths made from an object's names can be turned back into an object, as long as the
 * names lead to one active object. The placing methods hand over to the extension methods for
 * scene objects or copy local values directly.
 */
namespace Tovrin;

/// <summary>Walks through trees of scene objects. An absent one changes nothing.</summary>
public static partial class Util
{
    public static void SetActive(SceneObject? of, bool active) => of.OrNull()?.SetActive(active);

    public static void SetActive(Component? of, bool active) => SetActive(of.OrNull()?.Object, active);

    public static void SetParentActive(SceneObject? of, bool active) => of?.Parent?.SetActive(active);

    public static void SetParentActive(Component? of, bool active) => SetParentActive(of.OrNull()?.Object, active);

    /// <summary>
    /// The object itself is switched too, then everything beneath it, so children that were
    /// inactive on their own account lose that state.
    /// </summary>
    public static void SetActiveRecursively(SceneObject? of, bool active) => ForEachBelow(of, at => at.SetActive(active));

    public static void SetLayer(SceneObject? of, string layer) => ForEachBelow(of, at => at.Layer = layer);

    /// <summary>The first object of that name below this one, each child before its own children.</summary>
    public static SceneObject? FindChild(SceneObject t, string name)
    {
        // Goes depth first, so a deep match under an early child beats a direct child that comes
        // later. The starting object isn't compared, and inactive ones count.
        foreach (var child in t.Children)
            if (child.Name == name) return child;
            else if (FindChild(child, name) is { } below) return below;
        return null;
    }

    /// <summary>"/Root/Panel/Button".</summary>
    public static string GetPathFromSceneObject(SceneObject of) => (of.Parent == null ? "" : GetPathFromSceneObject(of.Parent)) + "/" + of.Name;

    public static SceneObject? GetSceneObjectFromPath(string path)
    {
        // Cuts off the root, since roots are looked up in the scene and the rest below them:
        // "/Root/Panel/Button" becomes "Root" and "Panel/Button". A path with one name leaves no
        // rest.
        var (root, rest) = path.TrimStart('/').Split('/', 2) is [var first, var below] ? (first, below) : (path.TrimStart('/'), null);
        // Inactive roots are passed over, so an active one of the same name further on can still
        // be found.
        var found = Scene.Roots.FirstOrDefault(at => at.Name == root && at.IsActive);
        return rest == null ? found : found?.Find(rest) is { IsActive: true } inside ? inside : null;
    }

    /// <summary>Whether the pivot is the child itself or stands above it.</summary>
    public static bool IsDirectLine(SceneObject? child, SceneObject? pivot)
    {
        // An absent child gives false, even when the pivot is absent as well.
        for (; child != null; child = child.Parent)
            if (child == pivot) return true;
        return false;
    }

    /// <summary>
    /// Copies values relative to the parents, so the two coincide in the world only if their
    /// parents are placed alike.
    /// </summary>
    public static void CopyTransform(SceneObject? src, SceneObject? dest)
    {
        if (src == null || dest == null) return;
        (dest.LocalPosition, dest.LocalRotation, dest.LocalScale) = (src.LocalPosition, src.LocalRotation, src.LocalScale);
    }

    public static void TransformIdentity(SceneObject? p, SceneObject t, Vector2 position = default, float rotation = 0, Vector2? scale = null) =>
        t.Identity(p, position, rotation, scale);

    public static void TransformIdentityLocal(SceneObject? p, SceneObject t, Vector2 position = default, float rotation = 0, Vector2? scale = null) =>
        t.IdentityLocal(p, position, rotation, scale);

    /// <summary>Makes a copy a plain child. Not for pooled objects: their pool knows them by their names.</summary>
    public static void SetInstancingObject(SceneObject? copy, SceneObject? parent)
    {
        if (copy == null || parent == null) return;
        // Position and rotation are passed because the defaults would zero them; they are read
        // before the parent changes. The scale isn't passed and becomes one.
        copy.IdentityLocal(parent, copy.LocalPosition, copy.LocalRotation);
        copy.Name = copy.Name.Replace("(Clone)", "", StringComparison.Ordinal);
    }

    private static void ForEachBelow(SceneObject? at, Action<SceneObject> action)
    {
        if (at == null) return;
        action(at);
        foreach (var child in at.Children) ForEachBelow(child, action);
    }
}
