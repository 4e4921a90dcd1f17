namespace Tovrin;

public class UIEventCollectionViewParam : UIEventPopupParam<UIEventCollectionViewParam>;
