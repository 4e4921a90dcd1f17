namespace Tovrin;

/// <summary>This build, as players and the update check know it.</summary>
public static class GameVersion
{
    private static readonly Held<string> Current = new(() => "1.0.100");

    /// <summary>One digit, one digit, three digits.</summary>
    public static string Text
    {
        get => Current.Value;
        set => Current.Value = value;
    }

    /// <summary>The digits as one number; 0 for a text that is no version.</summary>
    public static int Number => int.TryParse(Text.Replace(".", ""), out var number) ? number : 0;

    /// <summary>The text of such a number.</summary>
    public static string Write(int number) => FormattableString.Invariant($"{number / 10000}.{number / 1000 % 10}.{number % 1000:D3}");
}
