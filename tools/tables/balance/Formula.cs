/*
 * Computes a formula by recursive descent, without building a tree. Value starts at Sum, which
 * calls Product, then Power, then Single, so that the deeper method binds tighter; a bracket leads
 * from Single back to Sum. They share the position _at, which moves forward and is not reset, so
 * an instance serves for one call of Value. Text it can't read ends in a FormatException, which
 * Runs turns into a Problem.
 */
using System.Globalization;

namespace Tovrin.TableTool;

/// <summary>
/// A formula of a cell, such as "=round(hero_cost * 1.12^n)". It knows + - * / % ^, brackets, round, floor, min, max, and
/// nice, which leaves two leading digits. Names stand for the numbers of balance.tsv; n is the number of the row in its run.
/// </summary>
public sealed class Formula(string text, IReadOnlyDictionary<string, double> names)
{
    private int _at;

    public double Value()
    {
        var value = Sum();
        // Whatever the grammar could not take up is an error: in "2 3" the sum ends after 2, and
        // "3" is left.
        if (_at < text.Length) throw new FormatException($"\"{text[_at..]}\" is not understood");
        return value;
    }

    /// <summary>
    /// The loop works from left to right, so 10 - 3 - 2 is 5.
    /// </summary>
    private double Sum()
    {
        var value = Product();
        while (true)
        {
            if (Take('+')) value += Product();
            else if (Take('-')) value -= Product();
            else return value;
        }
    }

    private double Product()
    {
        var value = Power();
        while (true)
        {
            if (Take('*')) value *= Power();
            else if (Take('/')) value /= Power();
            else if (Take('%')) value %= Power();
            else return value;
        }
    }

    private double Power()
    {
        // The sign is taken before the power, so -2^2 is -4. As the exponent is read by Power too,
        // 2^-1 works and gives 0.5.
        if (Take('-')) return -Power();
        var value = Single();
        // The recursion makes powers group from the right: 2^3^2 is 2^9 = 512.
        return Take('^') ? Math.Pow(value, Power()) : value;
    }

    private double Single()
    {
        if (Take('('))
        {
            var inner = Sum();
            Need(')');
            return inner;
        }
        var word = Word();
        if (word.Length == 0) throw new FormatException("a number or a name is missing");
        // Exponents are not allowed, so 1e3 is looked up as a name.
        if (double.TryParse(word, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var number)) return number;
        if (!Take('(')) return names.TryGetValue(word, out var named) ? named : throw new FormatException($"nobody has said what {word} is");
        var first = Sum();
        // A missing second argument counts as 0, and functions of one argument ignore it.
        var second = Take(',') ? Sum() : 0;
        Need(')');
        return word switch
        {
            "round" => Math.Round(first, MidpointRounding.AwayFromZero),
            "floor" => Math.Floor(first),
            "min" => Math.Min(first, second),
            "max" => Math.Max(first, second),
            "nice" => Nice(first),
            _ => throw new FormatException($"there is no function {word}"),
        };
    }

    /// <summary>A whole number that reads well: 1234 becomes 1200.</summary>
    private static double Nice(double value)
    {
        // For 1234 the logarithm's floor is 3, so unit is 100 and 12.34 rounds to 12, giving 1200.
        // The inner Max keeps 0 away from the logarithm, the outer keeps unit at 1 or more, so 7.6
        // becomes 8.
        var unit = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(Math.Max(Math.Abs(value), 1))) - 1));
        return Math.Round(value / unit, MidpointRounding.AwayFromZero) * unit;
    }

    private string Word()
    {
        Skip();
        var start = _at;
        while (_at < text.Length && (char.IsAsciiLetterOrDigit(text[_at]) || text[_at] is '.' or '_')) _at++;
        return text[start.._at];
    }

    private bool Take(char sign)
    {
        Skip();
        if (_at >= text.Length || text[_at] != sign) return false;
        _at++;
        return true;
    }

    private void Need(char sign)
    {
        if (!Take(sign)) throw new FormatException($"a {sign} is missing");
    }

    private void Skip()
    {
        while (_at < text.Length && text[_at] == ' ') _at++;
    }
}
