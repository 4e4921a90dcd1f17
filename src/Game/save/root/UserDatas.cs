/*
 * Keeps each part twice: as a property, which is saved, and under its property's name in datas,
 * which events and lookups go through. A new game runs CreateDatas, which makes, registers and
 * initialises the parts. A root just read from text has only its properties until ToDatas checks
 * them, fills the gaps and registers them; before that, the event methods reach no part. OnStart
 * belongs after that step, since it too works through datas.
 */
namespace Tovrin;

/// <summary>The root of the save: all that a player has. It hands every event of a game's life to its parts, in the order of the file.</summary>
public partial class UserDatas
{
    public const string FILE_NAME = "UserDatas";
    public const string USERDATA_VERSION = "20220203_0001";
    public const string FILE_VERSION = USERDATA_VERSION;

    /// <summary>
    /// Putting a part under a key that exists keeps the key's place, so the order of events is that
    /// of the first registration. A property that is given a new object isn't seen here until
    /// ToDatas or SetData runs again.
    /// </summary>
    private readonly OrderedDictionary<string, IUserData> datas = [];

    // A root that was just read may lack any of these; ToDatas sees to it.
    public User user { get; set; } = null!;

    public UserHero userHero { get; set; } = null!;

    public UserBuilding userBuilding { get; set; } = null!;

    public UserBuilding userInfBuilding { get; set; } = null!;

    public UserInventory userInventory { get; set; } = null!;

    public UserShop userShop { get; set; } = null!;

    public UserQuest userQuest { get; set; } = null!;

    public UserTutorial userTutorial { get; set; } = null!;

    public UserOption userOption { get; set; } = null!;

    public UserEvent userEvent { get; set; } = null!;

    public UserHeroTraining UserHeroTraining { get; set; } = null!;

    public UserCharm userCharm { get; set; } = null!;

    public UserRaid userRaid { get; set; } = null!;

    public UserSkin userSkin { get; set; } = null!;

    public UserAbyss userAbyss { get; set; } = null!;

    public IUserData this[string key] => datas[key];

    public void ConstructDatas()
    {
        user = new();
        userHero = new();
        userBuilding = new();
        userInfBuilding = new();
        userInventory = new();
        userShop = new();
        userQuest = new();
        userTutorial = new();
        userOption = new();
        userEvent = new();
        UserHeroTraining = new();
        userCharm = new();
        userRaid = new();
        userSkin = new();
        userAbyss = new();
    }

    /// <summary>Registers the parts, and makes those that an older save lacks.</summary>
    /// <exception cref="InvalidDataException">A part is missing that every save has: this is no game.</exception>
    public void ToDatas()
    {
        // Checked first: a root without a needed part throws before anything is registered.
        RequireParts();
        SetData(nameof(user), user);
        SetData(nameof(userHero), userHero);
        SetData(nameof(userBuilding), userBuilding);
        // The assignment inside the argument puts one new object into both the property and datas,
        // so what events change is what gets saved.
        SetData(nameof(userInfBuilding), userInfBuilding ??= PastPrologue<UserBuilding>());
        SetData(nameof(userInventory), userInventory);
        SetData(nameof(userShop), userShop);
        SetData(nameof(userQuest), userQuest);
        SetData(nameof(userTutorial), userTutorial);
        SetData(nameof(userOption), userOption ??= Initial<UserOption>());
        SetData(nameof(userEvent), userEvent ??= PastPrologue<UserEvent>());
        SetData(nameof(UserHeroTraining), UserHeroTraining ??= new());
        SetData(nameof(userCharm), userCharm ??= new());
        SetData(nameof(userRaid), userRaid ??= PastPrologue<UserRaid>());
        SetData(nameof(userSkin), userSkin ??= PastPrologue<UserSkin>());
        SetData(nameof(userAbyss), userAbyss ??= PastPrologue<UserAbyss>());
    }

    /// <summary>A new player. The parts ask the manager for each other: this root must be the live one.</summary>
    public void CreateDatas()
    {
        ConstructDatas();
        ToDatas();
        // ForAll walks datas, so the parts must be registered before they can be initialised.
        InitDatas();
    }

    public T SetData<T>(string key, T part) where T : IUserData
    {
        datas[key] = part;
        return part;
    }

    /// <summary>
    /// Null for a missing key and for a part of another type, whereas the indexer throws on a
    /// missing key.
    /// </summary>
    public T? GetData<T>(string key) where T : class, IUserData => datas.GetValueOrDefault(key) as T;

    public void InitDatas() => ForAll(static part => part.InitData());

    public void ClearPrologue() => ForAll(static part => part.ClearPrologue());

    public void ChangeDay() => ForAll(static part => Faults.Contain(part, static part => part.ChangeDay()));

    public void ChangeWeek() => ForAll(static part => Faults.Contain(part, static part => part.ChangeWeek()));

    public void ChangeMonth() => ForAll(static part => Faults.Contain(part, static part => part.ChangeMonth()));

    public void EndSeason(FIELD_TYPE fieldType) => ForAll(part => part.EndSeason(fieldType));

    /// <summary>After every load.</summary>
    public void OnStart()
    {
        // Times come first, because Repair compares the shop's times with the clock and starts
        // waits from them.
        SavedTimes.PutRight(this);
        ForAll(static part => part.OnStart());
        Repair();
    }

    public void SetEmptyDatas() => ForAll(static part => part.SetEmptyData());

    public void OnNewDay() => ForAll(static part => (part as IDailyData)?.OnNewDay());

    public void Print() => ForAll(static part => part.Print());

    /// <summary>
    /// Names the first missing part in this order. The parts not listed here are those that ToDatas
    /// can make.
    /// </summary>
    internal void RequireParts()
    {
        (string Key, object? Part)[] needed =
        [
            (nameof(user), user), (nameof(userHero), userHero), (nameof(userBuilding), userBuilding), (nameof(userInventory), userInventory),
            (nameof(userShop), userShop), (nameof(userQuest), userQuest), (nameof(userTutorial), userTutorial),
        ];
        foreach (var (key, part) in needed)
            if (part is null) throw new InvalidDataException($"The save lacks its part \"{key}\".");
    }

    private void ForAll(Action<IUserData> action)
    {
        // The loop runs over a snapshot, so an action may register a part; one added meanwhile
        // isn't visited. An exception that leaves the action keeps the later parts from hearing
        // the event.
        foreach (var part in datas.Values.ToArray()) action(part);
    }

    private static T Initial<T>() where T : IUserData, new()
    {
        var part = new T();
        part.InitData();
        return part;
    }

    /// <summary>
    /// Runs ClearPrologue without InitData, so the part starts as for a player whose prologue is
    /// over; Initial runs InitData instead.
    /// </summary>
    private static T PastPrologue<T>() where T : IUserData, new()
    {
        var part = new T();
        part.ClearPrologue();
        return part;
    }
}
