/*
 * Carries the chosen world to the popup: Create(int) gets an instance from the inherited
 * parameterless Create and fills it in.
 */
namespace Tovrin;

/// <summary>The world whose page opens.</summary>
public class UIRegionPopupParam : UIBasePopupParam<UIRegionPopupParam>
{
    public int World { get; set; }

    public static UIRegionPopupParam Create(int world)
    {
        var param = Create();
        param.World = world;
        return param;
    }
}
