/*
 * Gives static access to the example tables, each behind a holder of its own that loads it when
 * first asked. The getters come in fours: the table, its map, a row by key and a row by position.
 * They pass straight on to the holder, so its rules for null and logging hold for them all. Two
 * further methods build on these getters: one finds a battle pass tier by its number, the other
 * reads a defined value as a plain float.
 */
namespace Tovrin;

/// <summary>The way into the example tables: each as a whole, as a map, by key and by position.</summary>
public static class ExampleTableAccess
{
    /// <summary>
    /// Creating the holders reads no file; that waits for the first getter that needs the table.
    /// </summary>
    private static readonly ExampleTable<TableExampleAttendance, TableExampleAttendanceData> tableTableExampleAttendance = new();
    private static readonly ExampleTable<TableExampleBattlePass, TableExampleBattlePassData> tableTableExampleBattlePass = new();
    private static readonly ExampleTable<TableExampleDefineValue, TableExampleDefineValueData> tableTableExampleDefineValue = new();
    private static readonly ExampleTable<TableExampleInApp, TableExampleInAppData> tableTableExampleInApp = new();
    private static readonly ExampleTable<TableExampleLogEvent, TableExampleLogEventData> tableTableExampleLogEvent = new();
    private static readonly ExampleTable<TableExampleParameter, TableExampleParameterData> tableTableExampleParameter = new();
    private static readonly ExampleTable<TableExampleReward, TableExampleRewardData> tableTableExampleReward = new();
    /// <summary>
    /// Each holder loads and caches on its own, so asking for the shop leaves the other tables
    /// unread.
    /// </summary>
    private static readonly ExampleTable<TableExampleShop, TableExampleShopData> tableTableExampleShop = new();
    private static readonly ExampleTable<TableExampleSound, TableExampleSoundData> tableTableExampleSound = new();
    /// <summary>
    /// A further table needs a holder here and its own four getters below. Its row type must
    /// implement ITableData and have a parameterless constructor, as ExampleTable demands.
    /// </summary>
    private static readonly ExampleTable<TableExampleTutorial, TableExampleTutorialData> tableTableExampleTutorial = new();

    /// <param name="num">Counts from 1.</param>
    public static TableExampleBattlePassData? GetTableBattlePassDataWithNumber(int num)
    {
        // Number 1 is position 0. Number 0 becomes position -1, for which ElementAtOrDefault gives
        // null, as it does beyond the last row.
        var row = GetTableExampleBattlePassDictionary()?.Values.ElementAtOrDefault(num - 1);
        // A table that can't be loaded ends here as well as a number out of range.
        if (row is null) Log.Error($"TableBattlePassData Is Null // Level : {num}");
        return row;
    }

    /// <summary>
    /// A missing table or key gives 0, which the caller can't tell from a stored 0; for a missing
    /// key the log has a warning.
    /// </summary>
    public static float GetExampleDefineValue(string key) => GetTableExampleDefineValueData(key)?.value ?? 0;

    public static TableExampleAttendance? GetTableExampleAttendance() => tableTableExampleAttendance.Table;
    public static SerializableDictionary<string, TableExampleAttendanceData>? GetTableExampleAttendanceDictionary() => tableTableExampleAttendance.Rows;
    /// <summary>
    /// Null means that either the table or the key is missing; the missing key also logs a warning.
    /// </summary>
    public static TableExampleAttendanceData? GetTableExampleAttendanceData(string key) => tableTableExampleAttendance.Row(key);
    /// <summary>
    /// Positions count from 0 and follow the order in which the map lists its values.
    /// </summary>
    public static TableExampleAttendanceData? GetTableExampleAttendanceData(int index) => tableTableExampleAttendance.Row(index);

    /// <summary>
    /// ExampleUserBattlePassData takes its tier count from here and counts 0 tiers while this is
    /// null.
    /// </summary>
    public static TableExampleBattlePass? GetTableExampleBattlePass() => tableTableExampleBattlePass.Table;
    public static SerializableDictionary<string, TableExampleBattlePassData>? GetTableExampleBattlePassDictionary() => tableTableExampleBattlePass.Rows;
    public static TableExampleBattlePassData? GetTableExampleBattlePassData(string key) => tableTableExampleBattlePass.Row(key);
    /// <summary>
    /// Position 0 is the tier that GetTableBattlePassDataWithNumber calls 1. Out of range, this one
    /// stays silent where that one logs an error.
    /// </summary>
    public static TableExampleBattlePassData? GetTableExampleBattlePassData(int index) => tableTableExampleBattlePass.Row(index);

    public static TableExampleDefineValue? GetTableExampleDefineValue() => tableTableExampleDefineValue.Table;
    public static SerializableDictionary<string, TableExampleDefineValueData>? GetTableExampleDefineValueDictionary() => tableTableExampleDefineValue.Rows;
    public static TableExampleDefineValueData? GetTableExampleDefineValueData(string key) => tableTableExampleDefineValue.Row(key);
    public static TableExampleDefineValueData? GetTableExampleDefineValueData(int index) => tableTableExampleDefineValue.Row(index);

    public static TableExampleInApp? GetTableExampleInApp() => tableTableExampleInApp.Table;
    public static SerializableDictionary<string, TableExampleInAppData>? GetTableExampleInAppDictionary() => tableTableExampleInApp.Rows;
    public static TableExampleInAppData? GetTableExampleInAppData(string key) => tableTableExampleInApp.Row(key);
    /// <summary>
    /// With five rows, positions 0 to 4 give a row, while 5 and -1 give null.
    /// </summary>
    public static TableExampleInAppData? GetTableExampleInAppData(int index) => tableTableExampleInApp.Row(index);

    public static TableExampleLogEvent? GetTableExampleLogEvent() => tableTableExampleLogEvent.Table;
    /// <summary>
    /// Looking for a key in this map leaves no warning in the log, so it suits a test of whether
    /// the key exists.
    /// </summary>
    public static SerializableDictionary<string, TableExampleLogEventData>? GetTableExampleLogEventDictionary() => tableTableExampleLogEvent.Rows;
    public static TableExampleLogEventData? GetTableExampleLogEventData(string key) => tableTableExampleLogEvent.Row(key);
    public static TableExampleLogEventData? GetTableExampleLogEventData(int index) => tableTableExampleLogEvent.Row(index);

    public static TableExampleParameter? GetTableExampleParameter() => tableTableExampleParameter.Table;
    public static SerializableDictionary<string, TableExampleParameterData>? GetTableExampleParameterDictionary() => tableTableExampleParameter.Rows;
    /// <summary>
    /// The type of the argument picks the lookup: the string "3" is taken as a key, the number 3 as
    /// the fourth row.
    /// </summary>
    public static TableExampleParameterData? GetTableExampleParameterData(string key) => tableTableExampleParameter.Row(key);
    public static TableExampleParameterData? GetTableExampleParameterData(int index) => tableTableExampleParameter.Row(index);

    public static TableExampleReward? GetTableExampleReward() => tableTableExampleReward.Table;
    public static SerializableDictionary<string, TableExampleRewardData>? GetTableExampleRewardDictionary() => tableTableExampleReward.Rows;
    public static TableExampleRewardData? GetTableExampleRewardData(string key) => tableTableExampleReward.Row(key);
    public static TableExampleRewardData? GetTableExampleRewardData(int index) => tableTableExampleReward.Row(index);

    public static TableExampleShop? GetTableExampleShop() => tableTableExampleShop.Table;
    public static SerializableDictionary<string, TableExampleShopData>? GetTableExampleShopDictionary() => tableTableExampleShop.Rows;
    public static TableExampleShopData? GetTableExampleShopData(string key) => tableTableExampleShop.Row(key);
    public static TableExampleShopData? GetTableExampleShopData(int index) => tableTableExampleShop.Row(index);

    public static TableExampleSound? GetTableExampleSound() => tableTableExampleSound.Table;
    public static SerializableDictionary<string, TableExampleSoundData>? GetTableExampleSoundDictionary() => tableTableExampleSound.Rows;
    public static TableExampleSoundData? GetTableExampleSoundData(string key) => tableTableExampleSound.Row(key);
    /// <summary>
    /// Counting up from 0 until null comes back visits the rows in order, and reaching the end logs
    /// nothing.
    /// </summary>
    public static TableExampleSoundData? GetTableExampleSoundData(int index) => tableTableExampleSound.Row(index);

    public static TableExampleTutorial? GetTableExampleTutorial() => tableTableExampleTutorial.Table;
    public static SerializableDictionary<string, TableExampleTutorialData>? GetTableExampleTutorialDictionary() => tableTableExampleTutorial.Rows;
    public static TableExampleTutorialData? GetTableExampleTutorialData(string key) => tableTableExampleTutorial.Row(key);
    public static TableExampleTutorialData? GetTableExampleTutorialData(int index) => tableTableExampleTutorial.Row(index);
}
