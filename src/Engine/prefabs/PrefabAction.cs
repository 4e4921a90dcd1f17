using System.Reflection;

namespace Tovrin.Engine;

/// <summary>Makes the actions that prefabs bind: a method of a component, called with constants, with what the action gives, or with nothing.</summary>
internal static class PrefabAction
{
    public static Delegate Make(Type type, Component owner, MethodInfo method, object?[] constants)
    {
        if (constants.Length == 0 && Delegate.CreateDelegate(type, owner, method, throwOnBindFailure: false) is { } direct) return direct;
        var call = () =>
        {
            // The delegate keeps the error as it was thrown.
            if (method.Invoke(owner, BindingFlags.DoNotWrapExceptions, null, constants, null) is Task task) task.Forget();
        };
        var given = type.GetMethod("Invoke")!.GetParameters();
        if (given.Length == 0) return call;
        return (Delegate)typeof(PrefabAction).GetMethod(nameof(Ignoring), BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(given[0].ParameterType).Invoke(null, [call])!;
    }

    private static Action<T> Ignoring<T>(Action call) => _ => call();
}
