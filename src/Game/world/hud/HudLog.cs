namespace Tovrin;

/// <summary>What the analytics are told about the HUD.</summary>
internal static class HudLog
{
    public static void Touched(string button) =>
        LogManager.Send(LogData.Create("Log_TOUCH_NEW_MENU").Add(ParameterKey.INFLOW_CAT, ParameterValue.TOUCH_NEW_MENU).Add(ParameterKey.TYPE, button));
}
