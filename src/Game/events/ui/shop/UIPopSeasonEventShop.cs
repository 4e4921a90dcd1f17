namespace Tovrin;

public class UIPopSeasonEventShopParam : UIEventPopupParam<UIPopSeasonEventShopParam>;
