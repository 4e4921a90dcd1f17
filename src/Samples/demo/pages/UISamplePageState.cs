namespace Tovrin;

/// <summary>A page of the sample screen. Its view is a part of that screen, so nobody searches the scene for it.</summary>
public abstract class UISamplePageState<TModel, TView>(Func<UISampleView, TView> viewOf) : BaseUISubState<TModel, TView>
    where TModel : UIModel, new()
    where TView : IUIBaseView<TModel>
{
    public override void OnActive()
    {
        base.OnActive();
        View?.OnActive();
    }

    public override void OnInactive()
    {
        base.OnInactive();
        View?.OnInactive();
    }

    protected override TView? GetView() => ExampleUIManager.Instance.UISampleView is { } screen ? viewOf(screen) : null;
}
