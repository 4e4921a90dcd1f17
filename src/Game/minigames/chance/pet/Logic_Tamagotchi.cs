/*
 * Holds the event's fixed values and draws, and passes calls on to the figures at the camp. On
 * start the event's data fills the figures and then raises isRuning; until then, and again after
 * the end, Figures is null and the calls through it do nothing. At the end the items go first,
 * then the flag, the figures and at last the baskets' records.
 */
namespace Tovrin;

/// <summary>The Warm Spot among the season events: its goods, its eggs, and the only door to the pets at the camp.</summary>
public sealed class Logic_Tamagotchi : EventGame
{
    public const string EXP_ITEM = "Item009096";

    /// <summary>A soil's reward that the pet gets, not the player.</summary>
    public const string SOIL_EXP_ITEM = "Item009097";

    /// <summary>A minute's experience with the best of care.</summary>
    public const int normalExp = 100;

    public const int Baskets = 3;

    private static readonly Held<bool> Runs = new(static () => false);

    /// <summary>By the egg's grade.</summary>
    public static IReadOnlyList<string> EGG_ITEM_KEYS { get; } = ["Item009091", "Item009092", "Item009093"];

    /// <summary>
    /// Soil and biscuit share one define: soil reads it without an index, the biscuit with index 1.
    /// </summary>
    public static float SoilExp => UtilDunmere.Define("Define_EVENT_PET_EXP_VALUE");

    public static float BiscuitExp => UtilDunmere.Define("Define_EVENT_PET_EXP_VALUE", 1);

    public static bool isRuning { get => Runs.Value; set => Runs.Value = value; }

    public override EVENT_TYPE Kind => EVENT_TYPE.Tamagotchi;

    private static EventTownActorMgr? Figures => isRuning && EventTownActorMgr.IsValid() ? EventTownActorMgr.Instance : null;

    public static Sprite? GetEggSprite(int idx) => ResourceManager.GetSprite(TableAccess.GetTableItemData(EGG_ITEM_KEYS[idx])?.image);

    public static int GetEggHatchTime(int idx) => UtilDunmere.DefineInt("Define_EVENT_PET_HATCH_TIME", idx);

    /// <summary>
    /// Grade 0 and whatever is neither 1 nor 2 use the normal egg's rates.
    /// </summary>
    public static string GetDefineTableKey(int idx) => idx switch
    {
        2 => "Define_EVENT_PET_LEGEND_EGG_RATE",
        1 => "Define_EVENT_PET_EPIC_EGG_RATE",
        _ => "Define_EVENT_PET_NORMAL_EGG_RATE",
    };

    /// <returns>Null when the grade that was drawn has no pet.</returns>
    public static string? GetRandPetKey(int idx)
    {
        // The egg's grade only chooses the rates; the pet's grade is what is drawn from them. The
        // drawn index starts at 0 and the pets' grades at 1, so index 2 looks for pets of grade 3.
        var grade = UtilDunmere.RandomIndex(TableAccess.GetTableDefineData(GetDefineTableKey(idx))?.value ?? []) + 1;
        return TableAccess.RowsOf(TableAccess.GetTableEventPetDictionary()).Where(row => row.grade == grade).ToList().Random()?.Key;
    }

    public static void OnRemoveEventData()
    {
        foreach (var item in EGG_ITEM_KEYS.Append(EXP_ITEM)) UserDataManager.UserInventory.RemoveInventoryItem(item, true);
        isRuning = false;
        // Goes to the instance directly, because Figures is already null once the flag is down.
        EventTownActorMgr.Instance.Clear();
    }

    public static void OnTown() => Figures?.OnTown();

    public static void OnExitTown() => Figures?.OnExitTown();

    public static void RemoveAllUnits() => Figures?.RemoveAllUnits();

    public static void RemoveUnit(string key) => Figures?.RemoveUnitKey(key);

    public static void AddUnitKey(string key) => Figures?.AddUnitKey(key);

    public override void Open(EventData record) => UIStateManager.Send(EventMessageKeys.OpenTamagotchiPopup, UIPopTamagotchiParam.Create(record.eventKey!));

    public override void OnStart(EventData record) => record.tamaData?.OnStart();

    public override void OnEnd(EventData record)
    {
        OnRemoveEventData();
        record.tamaData?.Clear();
    }
}
