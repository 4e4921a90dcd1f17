namespace Tovrin;

/// <summary>Runs the content modes.</summary>
public partial class DungeonManager : MonoSingletonWithCreateDontDestory<DungeonManager>
{
    /// <summary>The mode counts what its units have suffered.</summary>
    public static void AddCondiValue(CC_TYPE type, ELITE_TYPE elite) { }
}
