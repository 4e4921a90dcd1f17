/*
 * Runs the gallery on a temporary data folder that is deleted at the end, and exits with 2 for
 * unreadable arguments, 0 for success and 1 for failure.
 */
using System.Globalization;
using Tovrin;
using Tovrin.Gallery;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (Options.Read(args) is not { } options) return 2;
// The player's own game stays untouched.
var data = Directory.CreateTempSubdirectory("tovrin-look-");
try
{
    WorldScene.Prepare();
    using var window = new GameWindow("Gallery", options.Width, options.Height, hidden: !options.IsLive);
    return new Show(options, window, data.FullName).Run() ? 0 : 1;
}
finally
{
    data.Delete(recursive: true);
}
