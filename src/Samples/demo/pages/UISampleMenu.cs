namespace Tovrin;

/// <summary>A page with nothing of its own, to begin a new one from.</summary>
public class UISampleMenuModel : UIModel;

public class UISampleMenuState : BaseUISubState<UISampleMenuModel, UISampleMenuView>;

public class UISampleMenuView : IUIBaseView<UISampleMenuModel>;
