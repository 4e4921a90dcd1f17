using System.Reflection;

namespace Tovrin;

/// <summary>The message that opens this popup, and whether the world behind it is blurred.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class OpenedByAttribute(string message, bool blur = false) : Attribute
{
    public string Message { get; } = message;

    public bool Blur { get; } = blur;
}

/// <summary>All popups, by the messages that open them.</summary>
public static class PopupRoutes
{
    private static readonly Dictionary<string, PopupRoute> Routes = (
        from type in typeof(PopupRoutes).Assembly.GetTypes()
        from opened in type.GetCustomAttributes<OpenedByAttribute>(false)
        select new PopupRoute(opened.Message, type, opened.Blur)).ToDictionary(route => route.Message);

    public static IReadOnlyCollection<PopupRoute> All => Routes.Values;

    public static PopupRoute? Find(string message) => Routes.GetValueOrDefault(message);
}

public sealed record PopupRoute(string Message, Type State, bool Blur)
{
    /// <summary>Where its view lies, unless its parameters say otherwise.</summary>
    public string Prefab => "Prefab/UI/Popup/" + State.Name.Replace("State", "");
}
