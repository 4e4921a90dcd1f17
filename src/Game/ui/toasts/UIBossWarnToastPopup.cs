namespace Tovrin;

/// <summary>Warns of a boss.</summary>
public class UIBossWarnToastPopup : Component
{
    private const int Frames = 90;

    public void OnEnter() => UtilDunmere.WaitFrame(() => PoolManager.UIPool.Despawn(this), Frames);
}
