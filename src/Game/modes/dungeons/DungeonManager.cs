namespace Tovrin;

/// <summary>Runs the content modes.</summary>
public partial class DungeonManager : MonoSingletonWithCreateDontDestory<DungeonManager>
{

}
