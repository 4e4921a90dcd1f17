namespace Tovrin;

/// <summary>Opens the shop on its first page.</summary>
public partial class UIShopPopupParam : UIBasePopupParam<UIShopPopupParam>;
