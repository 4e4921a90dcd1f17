/*
 * Feeds lines of the log to WindowFailure.IsEnd: those about a failed context, driver, window or
 * start of GLFW end the game, those about a monitor don't.
 */
namespace Tovrin.Engine.Tests;

public sealed class WindowFailureTests
{
    /// <summary>
    /// The number alone can't decide: 65544 stands in a line of either kind.
    /// </summary>
    [Theory]
    [InlineData(true, "GLFW: Error: 65543 Description: GLX: Failed to create context: GLXBadFBConfig")]
    [InlineData(true, "GLFW: Error: 65543 Description: Requested OpenGL version 3.3, got version 2.1")]
    [InlineData(true, "GLFW: Error: 65542 Description: WGL: The driver does not appear to support OpenGL")]
    [InlineData(true, "GLFW: Error: 65544 Description: Win32: Failed to create window: Access denied")]
    [InlineData(true, "GLFW: Failed to initialize GLFW")]
    [InlineData(false, "GLFW: Error: 65544 Description: Win32: Failed to query monitor DPI")]
    [InlineData(false, "GLFW: Failed to determine Monitor to center Window")]
    public void Only_an_error_of_the_graphics_ends_the_game(bool ends, string line) => Assert.Equal(ends, WindowFailure.IsEnd(line));
}
