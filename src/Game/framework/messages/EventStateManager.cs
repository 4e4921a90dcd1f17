namespace Tovrin;

/// <summary>For a message that both sides hear: the game first, then the screen.</summary>
public static class EventStateManager
{
    public static void Send(string msg) => Send<IEventParam?>(msg, null);

    public static void Send<T1>(string msg, T1 t1)
    {
        GameStateManager.Send(msg, t1);
        UIStateManager.Send(msg, t1);
    }

    public static void Send<T1, T2>(string msg, T1 t1, T2 t2) => Send(msg, EventParam.Create(t1, t2));

    /// <summary>Three values are for the screen alone.</summary>
    public static void Send<T1, T2, T3>(string msg, T1 t1, T2 t2, T3 t3) => UIStateManager.Send(msg, t1, t2, t3);
}
