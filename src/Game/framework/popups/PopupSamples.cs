namespace Tovrin;

/// <summary>Shows popups without the game behind them: for the gallery and for tests.</summary>
public static class PopupSamples
{
    private sealed class EmptyScreen : BaseUIState;

    /// <summary>Opens the popup whose view is this prefab, filled by its own example; false when no popup has it.</summary>
    public static bool Open(string prefab, SampleContent content)
    {
        foreach (var type in typeof(PopupSamples).Assembly.GetTypes())
        {
            if (type.IsAbstract || ParamOf(type) is not { } paramType) continue;
            var param = (UIBasePopupParam)Activator.CreateInstance(paramType)!;
            param.Initialize();
            if (param.PopupPath + param.PopupName != prefab) continue;
            param.Sample(content);
            UIStateManager.Instance.SetNextStateImmediately<EmptyScreen>();
            return UIStateManager.Instance.GetCurState()!.AddPopup(type, param.AsEventParam()) != null;
        }
        return false;
    }

    /// <summary>The parameters of a popup's state.</summary>
    private static Type? ParamOf(Type state)
    {
        for (var at = state.BaseType; at != null; at = at.BaseType)
            if (at.IsGenericType && at.GetGenericTypeDefinition() == typeof(UIBasePopupState<,>))
                return at.GetGenericArguments()[0].BaseType is { IsGenericType: true } model ? model.GetGenericArguments()[0] : null;
        return null;
    }
}
