using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>One column of a sheet. Travels in table files under these names.</summary>
[Serializable]
public sealed class FieldInfo
{
    public string name = "";
    public BasicFieldType type;
    public string enumName = "";
    public bool skip;
    public bool isList;
    public bool is2DList;

    /// <summary>The type text named no known type.</summary>
    public bool isCustom;

    /// <summary>A sheet that was published for other builds may do without it.</summary>
    [JsonIgnore] public bool isOwn;

    public FieldInfo()
    {
    }

    public FieldInfo(string name, BasicFieldType type, string enumName = "", bool isList = false, bool is2DList = false, bool isOwn = false)
    {
        this.name = name;
        this.type = type;
        this.enumName = enumName;
        this.isList = isList;
        this.is2DList = is2DList;
        this.isOwn = isOwn;
    }
}
