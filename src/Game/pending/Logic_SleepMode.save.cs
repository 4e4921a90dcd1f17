/*
 * SetDirty returns at once and records nothing, so repeated calls are harmless.
 */
namespace Tovrin;

public static partial class Logic_SleepMode
{
    public static void SetDirty() { }
}
