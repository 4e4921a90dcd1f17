namespace Tovrin.Bench;

/// <summary>The lines of the speed table.</summary>
internal static class Report
{
    public static void Head() => Print("", "ours", "bare", "ratio", "goal");

    public static void Line(string name, double ours, string goal = "") => Print(name, $"{ours:0}", "", "", goal);

    public static void Ratio(string name, (double Ours, double Bare) of, string goal = "") =>
        Print(name, Number(of.Ours), Number(of.Bare), $"{of.Ours / of.Bare:0.00}", goal);

    private static string Number(double value) => value < 100 ? $"{value:0.00}" : $"{value:0}";

    private static void Print(string name, string ours, string bare, string ratio, string goal) => Console.WriteLine($"{name,-62}{ours,10}{bare,10}{ratio,8}  {goal}");
}
