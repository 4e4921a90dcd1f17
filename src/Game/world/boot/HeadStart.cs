using System.Text.Json;

namespace Tovrin;

/// <summary>
/// While the window opens, the other processors do what is slow only the first time: loading libraries and classes, and finding out
/// how things are read. Nothing waits for them, and what fails here fails again where the game needs it.
/// </summary>
public static class HeadStart
{
    public static void Begin()
    {
        SpriteSheet.ReadAhead();
        Task.Run(static () => Prefab.Rehearse(UITitleScene.PrefabPath));
        Task.Run(static () =>
        {
            JsonAsset.Rehearse(typeof(QuenrikContext), typeof(QuenrikTheme));
            JsonSerializer.Deserialize<Dictionary<string, string>>("{}");
            new TextMaker().Make("Tovrin", new TextStyle(), TextAlign.Left, 0, 0);
        });
    }

    /// <summary>What the title doesn't need comes after it, so that a small computer isn't kept from drawing it.</summary>
    public static void AfterTitle()
    {
        UserDataManager.ExpectGame();
        TableSource.ExpectSet(0);
        Task.Run(static () => SaveJson.Rehearse(SaveJson.ForFile));
    }

    /// <summary>For the main thread, which only waits until the server has started: the prefabs of the screen and of the town, one at a time.</summary>
    public static IEnumerable<Prefab?> ReadTown()
    {
        string[] folders = ["Prefab/World", "Prefab/Pool/ActorPool/Buildings", "Prefab/Pool/WorldUIPool"];
        return folders.SelectMany(static folder => ContentRoots.FilesBelow(folder, "*.xml")).Select(static file => file[..^".xml".Length])
            .Prepend(UIWorldMainView.PrefabPath).Select(Assets.Load<Prefab>);
    }
}
