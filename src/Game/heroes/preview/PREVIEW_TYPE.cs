/*
 * Tells PreviewStage.SetPreview which part of the stage to switch on; NONE leaves them off.
 */
namespace Tovrin;

public enum PREVIEW_TYPE
{
    NONE = -1,
    BONFIRE = 0,
    SINGLE = 1,
    STATUE = 2,
}
