namespace Tovrin;

/// <summary>Two connections, of which one at a time is the current one.</summary>
public class ExampleNetworkManager : Singleton<ExampleNetworkManager>
{
    public ExampleNetworkConnectEntry? Entry { get; private set; }

    public ExampleNetworkConnectGame? Game { get; private set; }

    public string AccountId { get; set; } = "";

    public ExampleNetworkProxyEntry? EntryProxy => Entry?.Proxy;

    public ExampleNetworkProxyGame? GameProxy => Game?.Proxy;

    public ExampleBaseNetworkConnect? Current
    {
        get;
        set
        {
            field?.OnDisconnect();
            field = value;
            value?.OnConnect();
        }
    }

    public void Initialize() => (Entry, Game) = (new(), new());

    public void ConnectEntry()
    {
        if (Current is not ExampleNetworkConnectEntry) Current = Entry;
    }

    public void ConnectGame()
    {
        if (Current is not ExampleNetworkConnectGame) Current = Game;
    }

    /// <summary>For a game whose server asks who is there.</summary>
    public virtual void Login() { }

    public void OnEvent(EventMessage message) => Current?.OnEvent(message);
}
