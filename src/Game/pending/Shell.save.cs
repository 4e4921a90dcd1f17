/*
 * Defines toast kinds and a static call that takes one but displays nothing.
 */
namespace Tovrin;

public enum INSTANT_TOAST
{
    RESOURCE = 3,
}

public partial class PopoverManager
{
    public static void ShowInstantToastText(INSTANT_TOAST type, string key, int value) { }
}
