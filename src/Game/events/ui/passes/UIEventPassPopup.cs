namespace Tovrin;

public class UIEventPassPopupParam : UIEventPopupParam<UIEventPassPopupParam>;
