/*
 * Holds the parts of the save in two ways: as public fields, and in a dictionary under the names
 * of those fields, through which a call is passed on to each part. ToDatas carries the fields into
 * the dictionary and has to run whenever the fields were set from outside, as after reading JSON.
 * Open makes the parts, gives them their defaults and then lays the stored file over them. OnStart
 * is left to the caller and comes after Open.
 */
using System.Text.Json;

namespace Tovrin;

/// <summary>The root of the example save: five parts, and the file that they lie in.</summary>
public class ExampleUserDatas
{
    public const string FILE_NAME = "ExampleUserDatas";
    public const string FILE_VERSION = "20210901_0003";
    public const string USERDATA_VERSION = "20200101-0001";

    public ExampleUserSystem system = null!;
    public ExampleUser user = null!;
    public ExampleUserAttendance attendances = null!;
    public ExampleUserBattlePass battlepass = null!;
    public ExampleUserOption option = null!;

    private readonly Dictionary<string, IUserData> datas = [];
    private readonly LocalSave local = new();

    public IUserData this[string key] => datas[key];

    /// <summary>
    /// This changes the dictionary and not the public field of the same name. The cast is there
    /// because the assignment has the type IUserData.
    /// </summary>
    public T SetData<T>(string key, T part) where T : IUserData => (T)(datas[key] = part);

    public T? GetData<T>(string key) where T : class, IUserData => datas.GetValueOrDefault(key) as T;

    public void ToDatas()
    {
        SetData(nameof(system), system);
        SetData(nameof(user), user);
        SetData(nameof(attendances), attendances);
        SetData(nameof(battlepass), battlepass);
        SetData(nameof(option), option);
    }

    public void CreateDatas()
    {
        (system, user, attendances, battlepass, option) = (new(), new(), new(), new(), new());
        ToDatas();
    }

    public void InitDatas() => ForAll(static (_, part) => part.InitData());

    public void OnStart() => ForAll(static (_, part) => part.OnStart());

    public void SetEmptyDatas() => ForAll(static (_, part) => part.SetEmptyData());

    public void Print() => ForAll(static (_, part) => part.Print());

    public void OnNewDay() => ForAll(static (_, part) => (part as IDailyData)?.OnNewDay());

    /// <summary>
    /// A key that the map lacks, or a value that is no IUserData, reaches the part as null.
    /// </summary>
    public void Copy(IReadOnlyDictionary<string, object> map) => ForAll((key, part) => part.Copy(map.GetValueOrDefault(key) as IUserData));

    public void Import(IReadOnlyDictionary<string, object> map) => ForAll((key, part) => part.Import(map.GetValueOrDefault(key) as IUserData));

    public void Copy(ExampleUserDatas root)
    {
        // A root fresh from JSON has an empty dictionary, and the lookup by key below would throw
        // without this.
        root.ToDatas();
        ForAll((key, part) => part.Copy(root[key]));
    }

    public void Import(ExampleUserDatas root)
    {
        root.ToDatas();
        ForAll((key, part) => part.Import(root[key]));
    }

    public void Open()
    {
        var exists = local.Open(FILE_NAME, FILE_VERSION, isEncryption: true);
        // Defaults come first because Load may find nothing readable, and the parts must be usable
        // even then.
        CreateDatas();
        InitDatas();
        if (exists) Load();
    }

    /// <summary>Without a file that can be read, all stays as it is.</summary>
    public void Load()
    {
        if (ExampleJson.Read<ExampleUserDatas>(local) is not { } stored) return;
        Import(stored);
        // A file without attendance leaves the cycle empty, and only a start would fill it.
        attendances.RefreshData();
    }

    public void Save() => ExampleJson.Write(local, this);

    public string ToJson() => JsonSerializer.Serialize(this, ExampleJson.Options);

    /// <summary>
    /// The JSON text null yields an empty root, so each part is then handed null.
    /// </summary>
    public void FromJson(string text) => Import(JsonConvertHelper.DeserializeObject<ExampleUserDatas>(text) ?? new());

    private void ForAll(Action<string, IUserData> action)
    {
        // Before CreateDatas or ToDatas there is nothing to visit. An action must not add a part,
        // since that would break the enumeration.
        foreach (var (key, part) in datas) action(key, part);
    }
}
