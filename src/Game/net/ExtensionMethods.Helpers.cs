/*
 * Gives shared types small shortcuts that callers use one at a time; none of them keeps state.
 * Both label setters format through the same private method, so an amount reads alike with and
 * without a resource's icon before it.
 */
using System.Globalization;

namespace Tovrin;

public static partial class ExtensionMethods
{
    public static void CancelAndDispose(this CancellationTokenSource source)
    {
        // Cancel has to come first: on a disposed source it throws, and whoever waits on the token
        // would not be told.
        source.Cancel();
        source.Dispose();
    }

    /// <summary>Begins its animation anew.</summary>
    public static void Reset(this Animator animator)
    {
        animator.Object.SetActive(false);
        animator.Object.SetActive(true);
        animator.Play(animator.State);
    }

    public static void SetText(this Label text, long amount, bool useComma) => text.Text = Amount(amount, useComma);

    /// <summary>The amount behind the resource's icon.</summary>
    public static void SetText(this Label text, RESOURCE_TYPE resourceType, long amount, bool useComma) =>
        text.Text = $"{UtilDunmere.GetKeyword(resourceType)} {Amount(amount, useComma)}";

    /// <summary>For those who need its size before the frame ends.</summary>
    public static void ForceRefreshLayout(this Layout layout)
    {
        layout.ContentChanged();
        Layouts.Refresh();
    }

    public static bool IsCash(this CURRENCY_TYPE currencyType) => currencyType == CURRENCY_TYPE.CASH;

    /// <summary>Stops at the largest value.</summary>
    public static uint Add(this uint value, uint amount) => uint.CreateSaturating((ulong)value + amount);

    /// <summary>
    /// Without commas the invariant culture formats the number, so the device's language has no say
    /// in it: 1234567 gives "1234567".
    /// </summary>
    private static string Amount(long amount, bool useComma) => useComma ? UtilDunmere.IntToCommaString(amount) : amount.ToString(CultureInfo.InvariantCulture);
}
