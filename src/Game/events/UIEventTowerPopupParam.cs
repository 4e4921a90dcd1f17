/*
 * Hands an event key to a popup: Create takes an instance from the base class's parameterless
 * Create and sets the key.
 */
namespace Tovrin;

/// <summary>The event whose tower opens.</summary>
public class UIEventTowerPopupParam : UIBasePopupParam<UIEventTowerPopupParam>
{
    public string EventKey { get; set; } = "";

    public static UIEventTowerPopupParam Create(string eventKey)
    {
        var param = Create();
        param.EventKey = eventKey;
        return param;
    }
}
