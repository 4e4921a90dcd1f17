/*
 * Exits with 2 for options it can't read, with 0 after the help, and otherwise with the code that
 * Session.Play returns.
 */
using Tovrin.Desktop;

Options options;
try
{
    options = Options.Read(args);
}
catch (ArgumentException error)
{
    Console.Error.WriteLine($"{error.Message}. --help lists the options.");
    return 2;
}
if (!options.AsksForHelp) return new Session(options).Play();
Console.WriteLine(Options.Help);
return 0;
