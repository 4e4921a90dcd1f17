namespace Tovrin;

public sealed partial class MapGenerator
{
    private EffectActor? _mapEffect;

    private void AddWeather()
    {
        if (UserDataManager.User?.IsPrologue() == true) AddMapEffect("Rain_01");
    }

    /// <summary>Weather hangs before the camera and goes with it.</summary>
    public void AddMapEffect(string? effectName)
    {
        RemoveMapEffect();
        if (!string.IsNullOrEmpty(effectName)) _mapEffect = PoolManager.EffectPool.Spawn<EffectActor>(effectName, CameraManager.Instance.Object);
    }

    public void RemoveMapEffect()
    {
        if (_mapEffect.Exists()) PoolManager.EffectPool.Despawn(_mapEffect);
        _mapEffect = null;
    }
}
