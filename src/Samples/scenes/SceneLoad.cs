using System.Collections;

namespace Tovrin;

/// <summary>A scene on its way. Its prefabs are read one a frame while the old scene goes on; then it waits until it may take that one's place.</summary>
public sealed class SceneLoad
{
    /// <summary>The progress at which only the activation is left.</summary>
    public const float Loaded = 0.9f;

    /// <param name="paths">The scene itself is the last.</param>
    internal SceneLoad(string[] paths) => Routine.Start(Run(paths));

    public float Progress { get; private set; }

    public bool AllowSceneActivation { get; set; } = true;

    public bool IsDone { get; private set; }

    private IEnumerator Run(string[] paths)
    {
        foreach (var (index, path) in paths.Index())
        {
            yield return null;
            SampleScene.Read(path);
            Progress = float.Lerp(0, Loaded, (index + 1f) / paths.Length);
        }
        yield return Wait.Until(() => AllowSceneActivation);
        SampleScene.SetUp(SampleScene.Read(paths[^1]));
        (Progress, IsDone) = (1, true);
    }
}
