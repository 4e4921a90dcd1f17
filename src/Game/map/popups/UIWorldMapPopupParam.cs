/*
 * Carries four opening choices to the world map: Create takes an instance from the inherited
 * parameterless Create and sets all four, so a caller of this overload has to decide on each.
 */
namespace Tovrin;

/// <summary>How the map of all worlds opens.</summary>
public class UIWorldMapPopupParam : UIBasePopupParam<UIWorldMapPopupParam>
{
    public bool Tutorial { get; set; }

    public int Tab { get; set; }

    public bool StoryBtn { get; set; }

    public bool ForceCloseLock { get; set; }

    public static UIWorldMapPopupParam Create(bool tutorial, int tab, bool storyBtn, bool forceCloseLock)
    {
        var param = Create();
        (param.Tutorial, param.Tab, param.StoryBtn, param.ForceCloseLock) = (tutorial, tab, storyBtn, forceCloseLock);
        return param;
    }
}
