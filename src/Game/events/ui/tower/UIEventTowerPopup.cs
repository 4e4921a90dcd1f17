namespace Tovrin;

public class UIEventTowerPopupParam : UIEventPopupParam<UIEventTowerPopupParam>;
