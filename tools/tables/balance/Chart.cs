/*
 * Turns up to four named series into a fragment of svg, with the index of a value as its level on
 * the x axis and its power of ten on the y axis. Draw first finds the range of the positive
 * values, then lays down the title, the grid and the curves through the two local functions X and
 * Y. The fragment has no svg element around it; Curves supplies that and stacks the charts by
 * Height.
 */
using System.Text;

namespace Tovrin.TableTool;

/// <summary>Curves over the levels, drawn as svg. Everything in an idle game grows, so the scale goes by powers of ten.</summary>
public sealed record Chart(string Title, params (string Name, IReadOnlyList<double> Values)[] Curves)
{
    public const int Width = 900, Height = 360;
    private const int Left = 90, Right = 660, Top = 50, Bottom = 320;

    /// <summary>
    /// Zip in Draw stops with the shorter list, so a fifth curve would not be drawn; PlayedMonth
    /// cuts its columns into groups of four to fit.
    /// </summary>
    private static readonly string[] Colours = ["#d9482f", "#2f7fd9", "#3f9f3f", "#9a55d9"];

    public string Draw()
    {
        // Zero and less have no logarithm and stay out of the range. At least one value must be
        // positive, or Min throws.
        var all = Curves.SelectMany(static curve => curve.Values).Where(static value => value > 0).Select(Math.Log10).ToList();
        // The top is the power above the largest value, so high exceeds low even for a flat curve:
        // values from 20 to 1000 give 1 and 4.
        var (low, high, last) = (Math.Floor(all.Min()), Math.Floor(all.Max()) + 1, Curves.Max(static curve => curve.Values.Count) - 1);
        double X(int level) => Left + ((Right - Left) * level / (double)last);
        // A value of 0 has the logarithm minus infinity; Max lifts it to the bottom line.
        double Y(double power) => Bottom - ((Bottom - Top) * (Math.Max(power, low) - low) / (high - low));

        var svg = new StringBuilder($"""<text x="{Left}" y="30" font-size="18" font-weight="bold">{Title}</text>""");
        for (var power = low; power <= high; power++)
            svg.Append($"""<path d="M{Left} {Y(power):0}H{Right}" stroke="#ddd"/><text x="{Left - 8}" y="{Y(power) + 4:0}" text-anchor="end">{Math.Pow(10, power):#,0.##}</text>""");
        for (var level = 0; level <= last; level += 10) svg.Append($"""<text x="{X(level):0}" y="{Bottom + 20}" text-anchor="middle">{level}</text>""");
        foreach (var ((name, values), colour, place) in Curves.Zip(Colours, Enumerable.Range(0, Colours.Length)))
        {
            var points = string.Join(' ', values.Select((value, level) => $"{X(level):0.#},{Y(Math.Log10(value)):0.#}"));
            svg.Append($"""<polyline points="{points}" fill="none" stroke="{colour}" stroke-width="2.5"/><text x="{Right + 20}" y="{Top + 10 + (24 * place)}" fill="{colour}">{name}</text>""");
        }
        return svg.ToString();
    }
}
