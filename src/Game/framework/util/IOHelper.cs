/*
 * Saves, loads and deletes one object per JSON file. The overloads that take a folder or a path
 * type only build a path and hand it to the overload with a full path, which does the work.
 */
using System.Text.Json;

namespace Tovrin;

public enum ePathType { ResourceSprite, ResourceFont }

/// <summary>Keeps single objects in JSON files.</summary>
public static class IOHelper
{
    /// <summary>
    /// Without IncludeFields the serializer would skip public fields, both when writing and when
    /// reading.
    /// </summary>
    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    /// <summary>
    /// The extension is added here, so names come without it; the overloads with a full path use
    /// theirs as it stands.
    /// </summary>
    public static string GetFileFullPath(string folder, string fileName) => $"{folder}/{fileName}.txt";

    public static string GetFileFullPath(ePathType pathType, string fileName) => GetFileFullPath(GetDirectoryPath(pathType), fileName);

    /// <summary>
    /// Both defined members lead to "Level", so ResourceFont and "a" give "Level/a.txt"; only an
    /// undefined number reaches the data folder.
    /// </summary>
    public static string GetDirectoryPath(ePathType pathType) => Enum.IsDefined(pathType) ? "Level" : DataFolder.Path;

    /// <summary>False, and the value untouched, when there is no such file.</summary>
    public static bool LoadFile<T>(string fullPath, ref T? t)
    {
        if (!IsExist(fullPath)) return false;
        // Malformed JSON throws and leaves t as it was; a file holding just null sets t to null
        // and still returns true.
        t = JsonSerializer.Deserialize<T>(File.ReadAllBytes(fullPath), Options);
        return true;
    }

    public static void SaveFile<T>(string fullPath, T t) => SafeFile.Write(fullPath, JsonSerializer.SerializeToUtf8Bytes(t, Options));

    public static void DeleteData(string fullPath)
    {
        // File.Delete ignores a missing file but throws for a missing folder, so the check covers
        // both.
        if (IsExist(fullPath)) File.Delete(fullPath);
    }

    public static bool LoadFile<T>(string folder, string name, ref T? t) => LoadFile(GetFileFullPath(folder, name), ref t);

    public static bool LoadFile<T>(ePathType pathType, string name, ref T? t) => LoadFile(GetFileFullPath(pathType, name), ref t);

    public static void SaveFile<T>(string folder, string name, T t) => SaveFile(GetFileFullPath(folder, name), t);

    public static void SaveFile<T>(ePathType pathType, string name, T t) => SaveFile(GetFileFullPath(pathType, name), t);

    public static void DeleteData(string folder, string name) => DeleteData(GetFileFullPath(folder, name));

    public static void DeleteData(ePathType pathType, string name) => DeleteData(GetFileFullPath(pathType, name));

    public static bool IsExist(string fullPath) => File.Exists(fullPath);
}
