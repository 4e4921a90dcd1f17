// Each direction of each server has a namespace, as code that is made from a description of the protocol would.

namespace Tovrin.ENTRY_C2S
{
    public class ExampleProxy() : LoopbackProxy(static () => ExampleNetworkManager.Instance.Entry!.Stub);
}

namespace Tovrin.ENTRY_S2C
{
    public class ExampleStub : ExampleBaseNetworkStub;
}

namespace Tovrin.GAME_C2S
{
    public class ExampleProxy() : LoopbackProxy(static () => ExampleNetworkManager.Instance.Game!.Stub)
    {
        public List<string> stringList { get; } = [];
    }
}

namespace Tovrin.GAME_S2C
{
    public class Stub : ExampleBaseNetworkStub;
}
