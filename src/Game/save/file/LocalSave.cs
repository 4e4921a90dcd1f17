using System.Text;
using System.Text.Json;

namespace Tovrin;

/// <summary>
/// A file in the data folder that holds two strings, each behind its length: a version, and the JSON text of an object.
/// It is never written in place, and its former content stays beside it.
/// </summary>
public class LocalSave
{
    public const string LOG_PREFIX = "[Quenrik LocalSave]";

    private const string FormerSuffix = ".bak";

    /// <summary>Saves have a thread of their own, so they can wait for a program that reads the file.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    private static readonly UTF8Encoding StrictText = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public string version { get; private set; } = "";

    public string filename { get; private set; } = "";

    public string fullPath { get; private set; } = "";

    public bool isEncryption { get; private set; }

    /// <summary>What the file held before its last write.</summary>
    public string FormerPath => fullPath + FormerSuffix;

    /// <returns>Whether the file exists.</returns>
    public bool Open(string filename, string version, bool isEncryption)
    {
        Init(filename, version, isEncryption);
        return IsFileExist();
    }

    public void Init(string filename, string version, bool isEncryption)
    {
        (this.filename, this.version, this.isEncryption) = (filename, version, isEncryption);
        fullPath = MakeFullPath(filename);
    }

    public virtual string MakeFullPath(string filename) => DataFolder.File(filename);

    public bool IsFileExist() => File.Exists(fullPath);

    public bool CheckVersion() => LoadVersion() == version;

    public string LoadVersion() => LoadVersion(fullPath);

    public T? Load<T>() => Load<T>(fullPath);

    /// <summary>Reads this file or a copy of it, obscured or not.</summary>
    public T? Load<T>(string path)
    {
        var stored = LoadData(path);
        var text = isEncryption ? Encoding.UTF8.GetString(Obscure(Encoding.UTF8.GetBytes(stored))) : stored;
        try
        {
            return JsonConvertHelper.DeserializeObject<T>(text);
        }
        catch (JsonException)
        {
            return JsonConvertHelper.IsJson(text) ? ReadOlderLayout<T>(text) : JsonConvertHelper.DeserializeObject<T>(stored);
        }
    }

    public void Save<T>(T t) where T : notnull => SaveJobject(JObjectHelper.FromObject(t));

    public void SaveJobject(JsonElement jsonObject) => SaveJson(Encoding.UTF8.GetBytes(jsonObject.GetRawText()));

    /// <summary>Any thread may call this, one at a time.</summary>
    /// <param name="replaceFormer">What the file held before must not come back: the copy beside it gets the new content, too.</param>
    public void SaveJson(byte[] json, bool replaceFormer = false)
    {
        if (json.Length == 0) return;
        var content = Frame(version, isEncryption ? Obscure(json) : json);
        if (replaceFormer) SafeFile.Write(FormerPath, content, patience: Patience);
        SafeFile.Write(fullPath, content, replaceFormer ? null : FormerPath, Patience);
    }

    public void DeleteData()
    {
        DeleteFile(FormerPath);
        DeleteFile(fullPath);
    }

    /// <summary>Empty for a missing file.</summary>
    public static string LoadVersion(string path) => ReadString(path, 0);

    /// <summary>Empty for a missing file.</summary>
    public static string LoadData(string path) => ReadString(path, 1);

    public static string LoadMapData(string path) => File.ReadAllText(path, Encoding.UTF8);

    public static void SaveFile(string path, string version, string data) => SafeFile.Write(path, Frame(version, StrictText.GetBytes(data)), path + FormerSuffix);

    public static void DeleteFile(string path)
    {
        if (File.Exists(path)) File.Delete(path);
    }

    public static void LogE(string text) => Log.Error($"{LOG_PREFIX} {text}");

    public static void LogW(string text) => Log.Warning($"{LOG_PREFIX} {text}");

    /// <summary>Hides UTF-8 text as other UTF-8 text; done twice, it gives the first again.</summary>
    protected virtual byte[] Obscure(byte[] text) => text;

    /// <summary>For JSON that doesn't fit the type.</summary>
    protected virtual T? ReadOlderLayout<T>(string text) => JsonConvertHelper.DeserializeObject<T>(text);

    private static byte[] Frame(string version, byte[] data)
    {
        using var content = new MemoryStream(data.Length + version.Length + 16);
        using var writer = new BinaryWriter(content, StrictText);
        writer.Write(version);
        writer.Write7BitEncodedInt(data.Length);
        writer.Write(data);
        return content.ToArray();
    }

    private static string ReadString(string path, int index)
    {
        if (!File.Exists(path)) return "";
        using var reader = new BinaryReader(File.OpenRead(path), StrictText);
        for (var skipped = 0; skipped < index; skipped++) reader.ReadString();
        return reader.ReadString();
    }
}
