/*
 * Prints the benchmark's table in columns of fixed width. Head, Line and Ratio all build their
 * text with Row, which keeps the columns in line. A goal is only printed beside its figure, not
 * compared with it.
 */
namespace Tovrin.Bench;

/// <summary>The lines of the speed table. A figure that was taken beside busy programs says so.</summary>
internal static class Report
{
    private const double Quiet = .2;

    private static readonly OtherPrograms Others = new();

    public static void Head() => Console.WriteLine(Row("", "ours", "bare", "ratio", "goal"));

    public static void Line(string name, double ours, string goal = "") => Print(name, $"{ours:0}", "", "", goal);

    public static void Ratio(string name, (double Ours, double Bare) of, string goal = "") =>
        Print(name, Number(of.Ours), Number(of.Bare), $"{of.Ours / of.Bare:0.00}", goal);

    /// <summary>
    /// 99.5 becomes 99.50, while 123.4 becomes 123.
    /// </summary>
    private static string Number(double value) => value < 100 ? $"{value:0.00}" : $"{value:0}";

    private static void Print(string name, string ours, string bare, string ratio, string goal)
    {
        var others = Others.TakePart();
        var remark = others > Quiet ? $"(other programs took {others * 100:0}% of the machine)" : "";
        // The columns before the goal take 92 characters, so padding to 104 leaves 12 for the goal
        // before the remark begins. Without a remark that padding is trimmed away.
        Console.WriteLine($"{Row(name, ours, bare, ratio, goal),-104}{remark}".TrimEnd());
    }

    private static string Row(string name, string ours, string bare, string ratio, string goal) => $"{name,-62}{ours,10}{bare,10}{ratio,8}  {goal}";
}
