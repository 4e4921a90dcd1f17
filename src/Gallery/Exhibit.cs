/*
 * Lists the gallery's pictures from three sources: popup samples, prefab files and static methods
 * marked with ExhibitAttribute. All yields them lazily, and each carries a SetUp that builds its
 * scene only when called. The popups come first because their names decide which prefabs are left
 * out. SetUp returns a task only where a marked method gives one back, otherwise null.
 */
using System.Numerics;
using System.Reflection;

namespace Tovrin.Gallery;

/// <summary>One picture of the gallery: its name and how it is set up.</summary>
internal sealed record Exhibit(string Name, Func<SceneObject, Task?> SetUp)
{
    /// <summary>Patterns of the pools and layouts that popups share are empty until the game fills them.</summary>
    public bool OnlyByName => Name.StartsWith("Pool/", StringComparison.Ordinal) || Name.StartsWith("UI/Popup/", StringComparison.Ordinal);

    private static readonly SampleContent[] Contents = Enum.GetValues<SampleContent>();

    /// <summary>Shared parts are seen where they are used; the party's rig and the switches have no look, and need a running game.</summary>
    private static readonly string[] SeenElsewhere = ["Prefab/Common/", "Prefab/World/", "Prefab/Actor/"];

    public static IEnumerable<Exhibit> All()
    {
        var views = new HashSet<string>();
        foreach (var popup in PopupSample.All)
        {
            // Noted before the skip below, so a popup exhibited in play keeps its prefab out too:
            // ShopParam gives /Shop, and a path ending so is passed over.
            views.Add("/" + popup.Param.Name.Replace("Param", ""));
            if (popup.IsExhibitedInPlay) continue;
            foreach (var content in Contents) yield return new Exhibit(NameOf(popup.Name, content), _ => Open(popup, content));
        }
        foreach (var path in ContentRoots.FilesBelow("Prefab", "*.xml").Select(file => file[..^4]))
        {
            if (SeenElsewhere.Any(folder => path.StartsWith(folder, StringComparison.Ordinal)) || views.Any(path.EndsWith)) continue;
            yield return new Exhibit(path["Prefab/".Length..], root => Place(path, root, SampleContent.Usual));
        }
        // Invoke passes no arguments, so a marked method must have no parameters; a result that is
        // no Task counts as null.
        foreach (var method in typeof(ExhibitAttribute).Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(method => method.IsDefined(typeof(ExhibitAttribute))))
            yield return new Exhibit($"{method.DeclaringType!.Name}-{method.Name}", _ => method.Invoke(null, null) as Task);
    }

    private static string NameOf(string name, SampleContent content) => content == SampleContent.Usual ? name : $"{name}-{content}";

    private static Task? Open(PopupSample popup, SampleContent content)
    {
        popup.Open(content);
        return null;
    }

    private static Task? Place(string path, SceneObject root, SampleContent content)
    {
        // Without a prefab nothing is added to the scene, and the caller isn't told.
        if (Assets.Load<Prefab>(path) is not { } prefab) return null;
        if (prefab.IsWorld)
        {
            var view = new SceneObject("Stage", root).Add<WorldView>();
            view.Layout.Stretch();
            (view.HalfHeight, view.Feet) = (4, new Vector2(0.5f));
            // The prefab is then created on the view's stage, not directly under the given root.
            root = view.Stage;
        }
        foreach (var component in prefab.Create(root).Components) (component as ISampled)?.Sample(content);
        return null;
    }
}
