namespace Tovrin.TableTool;

/// <summary>A command can't be done. Its message tells the developer why, and is all that he is shown.</summary>
public sealed class ToolException(string message) : Exception(message);
