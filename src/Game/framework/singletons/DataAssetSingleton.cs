namespace Tovrin;

/// <summary>Settings that lie among the content, in the JSON file with the name of the class. Null, and an error line, while it is missing.</summary>
public abstract class DataAssetSingleton<T> where T : DataAssetSingleton<T>
{
    private static readonly Held<T?> Slot = new(() => null);

    public static T? Instance => Slot.Value ?? Load();

    public static bool IsValid() => JsonAsset.Load<T>(typeof(T).Name) != null;

    /// <summary>Runs once, when the file has been read.</summary>
    protected virtual void OnCreated() { }

    private static T? Load()
    {
        Slot.Value = JsonAsset.Load<T>(typeof(T).Name);
        if (Slot.Value == null) Log.Error("DataAssetSingleton Is Null // Name + " + typeof(T).Name);
        else Slot.Value.OnCreated();
        return Slot.Value;
    }
}
