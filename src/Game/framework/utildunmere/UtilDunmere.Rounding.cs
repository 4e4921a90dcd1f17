namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>
    /// The one way in which table values, rewards and powers become whole: halves go to the even neighbour.
    /// An endless value is an error in a table and never becomes the highest reward.
    /// </summary>
    public static int ToIntRound(float value) => float.IsPositiveInfinity(value) ? int.MinValue : (int)Math.Round((double)value);

    public static float Pow(float value) => value * value;

    public static int Pow(int value) => value * value;

    public static float EaseInSine(float start, float end, float val) => start + ((end - start) * Ease.InSine.At(val));
}
