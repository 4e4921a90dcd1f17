/*
 * Runs the samples in a window or, with --pictures, walks through them by itself and saves a PNG
 * for each name the tour reports. The data folder is set before SampleProgram.Start loads the
 * first scene. The exit code is 0 for success or --help, 1 for a caught failure and 2 for other
 * arguments.
 */
using Tovrin;

if (args is not ([] or ["--pictures", _]))
{
    Console.Error.WriteLine("""
        ./samples                  shows the framework in four small scenes, and saves in out/samples
        ./samples --pictures DIR   walks through them by itself and leaves pictures there
        """);
    return args is ["--help"] ? 0 : 2;
}

// The tour begins with nothing saved.
var scratch = args.Length > 0 ? Directory.CreateTempSubdirectory("tovrin-samples-") : null;
try
{
    DataFolder.Path = scratch?.FullName ?? Path.Combine(SampleProgram.Folder, "..", "..", "out", "samples");
    SpriteSheet.Teach();
    using var window = scratch is null ? new GameWindow("Samples") : new GameWindow("Samples", (int)GameView.Width, (int)GameView.Height);
    SampleProgram.Start();
    if (scratch is null)
    {
        window.Run();
        return 0;
    }
    (Log.ToConsole, window.Painter.WaitsForPages) = (false, true);
    new SampleTour(name =>
    {
        // Drawn first, so that the picture shows what the tour has just done.
        window.Draw();
        Screenshot.Save(Path.Combine(args[1], name + ".png"));
    }).Walk();
    return 0;
}
catch (Exception error) when (error is TourException or IOException or PrefabException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
finally
{
    scratch?.Delete(recursive: true);
}
