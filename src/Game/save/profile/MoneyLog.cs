/*
 * Writes gains and spendings of the wallet to the event log. Both paths end in Send, and DIA gets
 * a second entry under a key of its own.
 */
namespace Tovrin;

/// <summary>The wallet's lines in the event log.</summary>
internal static class MoneyLog
{
    public static void Gained(RESOURCE_TYPE type, int amount, int balance, string? rsn)
    {
        // Two stones are logged under other names than their enum members, so a search for their
        // gains must use these.
        var name = type switch
        {
            RESOURCE_TYPE.DIMENSIONAL_STONE => "RIFTSTONE",
            RESOURCE_TYPE.RED_DIMENSIONAL_STONE => "REDRIFTSTONE",
            _ => type.ToString(),
        };
        Send("Log_MONEY_GET", "GET", name, rsn, amount, balance);
        if (type == RESOURCE_TYPE.DIA) Send("Log_MONEY_DIA_GET", "GET", name, rsn, amount, balance);
    }

    public static void Spent(RESOURCE_TYPE type, int amount, int balance, string? rsn)
    {
        if (type == RESOURCE_TYPE.DIA) Send("Log_MONEY_DIA_SPEND", "SPEND", type.ToString(), rsn, amount, balance);
        Send("Log_MONEY_SPEND", "SPEND", type.ToString(), rsn, amount, balance);
    }

    private static void Send(string key, string direction, string name, string? rsn, int amount, int balance)
    {
        // No reason, or an amount below 1, means no entry; so what User.UseResource gives back
        // through a negative amount isn't logged.
        if (string.IsNullOrEmpty(rsn) || amount < 1) return;
        LogManager.Send(LogData.Create(key)
            .Add(ParameterKey.MONEY_CAT, direction)
            .Add(ParameterKey.MONEY_TYPE, name)
            .Add(ParameterKey.RSN, rsn)
            .Add(ParameterKey.MONEY_CHANGE, amount)
            .Add(ParameterKey.MONEY_BALANCE, balance));
    }
}
