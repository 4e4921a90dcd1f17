/*
 * Binds a typed name to one handler of no, one or two string arguments, with an optional help text
 * or help function. The constructor that is chosen fills one of the three delegates and fixes
 * DelegateType to match. Execute(string) then goes by DelegateType to hand over the rest of the
 * line in the right form.
 */
namespace Varnith;

/// <summary>
/// NoArgs has to stay first: the constructors that take a plain Action don't set DelegateType and
/// rely on its default of 0.
/// </summary>
public enum DelegateTypes { NoArgs, OneStringArg, TwoStringArg }

/// <summary>A name, and what happens when it is typed.</summary>
public sealed class Command
{
    public Command(string name, Action handler, string? helpText = null) => (CommandName, NoArgsDelegate, HelpText) = (name, handler, helpText);

    public Command(string name, Action<string> handler, string? helpText = null) =>
        (CommandName, DelegateType, OneStringArgDelegate, HelpText) = (name, DelegateTypes.OneStringArg, handler, helpText);

    public Command(string name, Action<string, string> handler, string? helpText = null) =>
        (CommandName, DelegateType, TwoStringArgDelegate, HelpText) = (name, DelegateTypes.TwoStringArg, handler, helpText);

    public Command(string name, Action handler, Action helpFunction) : this(name, handler) => HelpFunction = helpFunction;

    public Command(string name, Action<string> handler, Action helpFunction) : this(name, handler) => HelpFunction = helpFunction;

    public Command(string name, Action<string, string> handler, Action helpFunction) : this(name, handler) => HelpFunction = helpFunction;

    public string CommandName { get; set; }

    /// <summary>
    /// Must agree with the delegate that is set. If it names an empty one, the command runs without
    /// any effect.
    /// </summary>
    public DelegateTypes DelegateType { get; set; }

    public string? HelpText { get; set; }

    public Action? NoArgsDelegate { get; set; }

    public Action<string>? OneStringArgDelegate { get; set; }

    public Action<string, string>? TwoStringArgDelegate { get; set; }

    public Action? HelpFunction { get; set; }

    public void Execute() => NoArgsDelegate?.Invoke();

    /// <exception cref="ArgumentException">It takes two words, and got fewer.</exception>
    public void Execute(string arg)
    {
        // One argument gets the text whole, spaces included, and may be empty. Two are split at
        // spaces: "a 5 x" passes "a" and "5" and ignores the rest.
        if (DelegateType == DelegateTypes.NoArgs) Execute();
        else if (DelegateType == DelegateTypes.OneStringArg) OneStringArgDelegate?.Invoke(arg);
        else if (Console.GetParams(arg) is [var first, var second, ..]) TwoStringArgDelegate?.Invoke(first, second);
        else throw new ArgumentException($"{CommandName} needs two arguments");
    }

    public void ShowHelp()
    {
        // A function takes precedence over the text.
        if (HelpFunction is not null) HelpFunction();
        else Console.Log("Command Info: " + (HelpText ?? "There's no help for this command"));
    }
}
