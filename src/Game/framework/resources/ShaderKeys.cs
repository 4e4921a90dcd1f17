/*
 * Gathers the text keys for a look's switches and values in one place, so that the code which sets
 * them and the code which reads them agree. Keys that begin with an underscore name values such as
 * colours and amounts; the others name switches. The strings are what counts in a comparison, not
 * the names of the constants.
 */
namespace Tovrin;

/// <summary>The names of what a look may switch and set. Our one shader takes the same as the values of a <see cref="SpriteLook"/>.</summary>
public static class ShaderKeys
{
    public const string HIT_EFFECT = "HITEFFECT_ON";
    public const string HIT_COLOR = "_HitEffectColor";
    public const string HIT_BLEND = "_HitEffectBlend";
    public const string HitEffectGlow = "_HitEffectGlow";
    /// <summary>
    /// The switch for recolouring; the target, new colour and tolerance come in three sets, told
    /// apart by the suffixes none, 2 and 3.
    /// </summary>
    public const string CHANGE_COLOR = "CHANGECOLOR_ON";
    public const string CHANGE_COLOR_TARGET = "_ColorChangeTarget";
    public const string CHANGE_COLOR_NEW = "_ColorChangeNewCol";
    public const string CHANGE_COLOR_TOL = "_ColorChangeTolerance";
    /// <summary>
    /// Luminosity has a key only in the first set.
    /// </summary>
    public const string CHANGE_COLOR_LUM = "_ColorChangeLuminosity";
    public const string CHANGE_COLOR_TARGET2 = "_ColorChangeTarget2";
    public const string CHANGE_COLOR_NEW2 = "_ColorChangeNewCol2";
    public const string CHANGE_COLOR_TOL2 = "_ColorChangeTolerance2";
    public const string CHANGE_COLOR_TARGET3 = "_ColorChangeTarget3";
    public const string CHANGE_COLOR_NEW3 = "_ColorChangeNewCol3";
    public const string CHANGE_COLOR_TOL3 = "_ColorChangeTolerance3";
    public const string OVERLAY_COLOR = "_OverlayColor";
    public const string OVERLAY_GLOW = "_OverlayGlow";
    public const string USE_COLOR_AS_DEPTH = "USE_COLOR_AS_DEPTH";
    public const string OVERLAY_BLEND = "_OverlayBlend";
    public const string GREYSCALE_ON = "GREYSCALE_ON";
    public const string MAIN_TEX = "_MainTex";
    public const string MAIN_COL = "_Color";
    public const string RANGE_ANGLE = "_Angle";
    /// <summary>
    /// Holds the key of a colour, though the constant's name doesn't say so.
    /// </summary>
    public const string RANGE_FLOW = "_FlowColor";
    public const string DURATION = "_Duration";
    public const string MOTION_DIST = "_MotionBlurDist";
    public const string DISTORT_AMOUNT = "_DistortAmount";
    public const string OUTLINE_ALPHA = "_OutlineAlpha";
    /// <summary>
    /// The text differs from the constant's name: a search for OUTLINE_ON finds nothing.
    /// </summary>
    public const string OUTLINE = "OUTBASE_ON";
    public const string OUTLINE_COLOR = "_OutlineColor";
    public const string WAVEUV_ON = "WAVEUV_ON";
    /// <summary>
    /// The constant and its text are spelled differently; only the text serves as the key.
    /// </summary>
    public const string GLITCH_AMOUT = "_GlitchAmount";
    public const string GLITCH_SIZE = "_GlitchSize";
    public const string CONTRAST = "_Contrast";
    public const string BRIGHTNESS = "_Brightness";
    public const string USE_SECOND_COLOR = "USE_SECOND_COLOR";
    public const string ZDEPTH = "_ZDepth";
    public const string CustomAlphaClip = "_CustomAlphaClip";
}
