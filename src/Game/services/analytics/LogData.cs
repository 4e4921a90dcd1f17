using System.Globalization;

namespace Tovrin;

/// <summary>A named value of an event.</summary>
public interface ILogParameter
{
    string Key { get; }

    string Text { get; }
}

public readonly record struct LogParameter<T>(string Key, T Value) : ILogParameter
{
    public string Text => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";
}

/// <summary>All values travel as text.</summary>
public static class LogParameter
{
    public static LogParameter<string> Create(string key, string? value) => new(key, value ?? "");

    public static LogParameter<string> Create(string key, int value) => Create(key, value.ToString(CultureInfo.InvariantCulture));

    public static LogParameter<string> Create(string key, long value) => Create(key, value.ToString(CultureInfo.InvariantCulture));

    public static LogParameter<string> Create(string key, float value) => Create(key, value.ToString(CultureInfo.InvariantCulture));

    public static LogParameter<string> Create(string key, double value) => Create(key, value.ToString(CultureInfo.InvariantCulture));
}

/// <summary>
/// Something that the player did: the key of a row of table Log, and values. It is written as one chain:
/// <c>LogManager.Send(LogData.Create("Log_USER_LEVELUP").Add(ParameterKey.ACHIVE_LV, level))</c>.
/// </summary>
public struct LogData
{
    private List<ILogParameter>? _parameters;

    public string Key { get; private init; }

    public readonly TableLogData? TableLogData => TableAccess.GetTableLogData(Key);

    public readonly string? LogName => TableLogData?.name;

    public static LogData Create(string key) => new() { Key = key };

    public LogData AddParameter(ILogParameter parameter)
    {
        GetParametorList().Add(parameter);
        return this;
    }

    public LogData Add(string key, string? value) => AddParameter(LogParameter.Create(key, value));

    public LogData Add(string key, long value) => AddParameter(LogParameter.Create(key, value));

    /// <summary>A place on the map, as "x,y" in whole units.</summary>
    public LogData Add(string key, Vector2 place) => Add(key, FormattableString.Invariant($"{UtilDunmere.ToIntRound(place.X)},{UtilDunmere.ToIntRound(place.Y)}"));

    /// <summary>Replaces what was there.</summary>
    public LogData SetParameters(params ILogParameter[] parameters)
    {
        GetParametorList().Clear();
        _parameters!.AddRange(parameters);
        return this;
    }

    public LogData InsertParametor(int index, ILogParameter parameter)
    {
        GetParametorList().Insert(index, parameter);
        return this;
    }

    public List<ILogParameter> GetParametorList() => _parameters ??= [];
}
