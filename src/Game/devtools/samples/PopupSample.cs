using System.Reflection;

namespace Tovrin;

/// <summary>A popup that can be opened by itself, filled by its parameter's <c>Sample</c>. The gallery draws them all, and a test opens them all.</summary>
public sealed record PopupSample(Type State, Type Param)
{
    public static IEnumerable<PopupSample> All =>
        from state in PopupRoutes.All.Select(static route => route.State).Distinct()
        let param = ArgumentOf(ArgumentOf(state, typeof(UIBasePopupState<,>)), typeof(UIBasePopupModel<>))
        where param is not null
        orderby state.Name
        select new PopupSample(state, param);

    public string Name => State.Name.Replace("State", "");

    /// <summary>It needs a running game around it.</summary>
    public bool IsExhibitedInPlay => Param.IsDefined(typeof(ExhibitedInPlayAttribute));

    public void Open(SampleContent content)
    {
        var param = (UIBasePopupParam)Param.GetMethod("Create", BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy, [])!.Invoke(null, null)!;
        param.Sample(content);
        var wrapped = (IEventParam)Activator.CreateInstance(typeof(EventParam<>).MakeGenericType(Param), param)!;
        UIStateManager.Instance.GetCurState()!.AddPopup(State, wrapped);
    }

    private static Type? ArgumentOf(Type? type, Type generic)
    {
        for (; type is not null; type = type.BaseType)
            if (type.IsGenericType && type.GetGenericTypeDefinition() == generic) return type.GetGenericArguments()[0];
        return null;
    }
}
