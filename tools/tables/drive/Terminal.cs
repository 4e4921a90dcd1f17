/*
 * Puts the sign-in's questions and messages to the person at the console, behind an interface that
 * lets SharedDrive work without knowing about a console.
 */
using System.ComponentModel;
using System.Diagnostics;

namespace Tovrin.TableTool;

/// <summary>The person who signs in.</summary>
public interface IDeveloper
{
    void Tell(string line);

    string Ask(string question, bool isSecret);

    void OpenPage(string address);
}

internal sealed class Terminal : IDeveloper
{
    public void Tell(string line) => Console.WriteLine(line);

    public string Ask(string question, bool isSecret)
    {
        Console.Write(question + ": ");
        // ReadKey throws when input is redirected, so a piped secret is read as a line too. The
        // end of the input counts as an empty answer.
        if (!isSecret || Console.IsInputRedirected) return Console.ReadLine()?.Trim() ?? "";
        var typed = "";
        // Intercepted keys aren't echoed. Backspace on an empty text leaves it empty.
        while (Console.ReadKey(intercept: true) is { Key: not ConsoleKey.Enter } key)
            typed = key.Key == ConsoleKey.Backspace ? typed[..Math.Max(0, typed.Length - 1)] : typed + key.KeyChar;
        Console.WriteLine();
        return typed.Trim();
    }

    public void OpenPage(string address)
    {
        Tell($"Give your consent at {address}");
        try
        {
            Process.Start(new ProcessStartInfo(address) { UseShellExecute = true })?.Dispose();
        }
        catch (Win32Exception)
        {
            Tell("No browser could be started: open the address yourself.");
        }
    }
}
