namespace Tovrin;

public sealed partial class MapGenerator
{
    private EffectActor? _mapEffect;

    private List<Motes> Weather => _mapEffect.OrNull()?.Object.GetAllBelow<Motes>() ?? [];

    private void AddWeather() => AddMapEffect(UserDataManager.User.IsPrologue() ? "Rain_01" : UserDataManager.EventWorld?.GetMapEffect());

    /// <summary>Weather hangs before the camera and goes with it.</summary>
    public void AddMapEffect(string? effectName)
    {
        RemoveMapEffect();
        if (!string.IsNullOrEmpty(effectName)) _mapEffect = PoolManager.EffectPool.Spawn<EffectActor>(effectName, CameraManager.Instance.MainCamera.Object);
    }

    /// <summary>How long each cloud of the weather's fog lasts.</summary>
    public void SetMapEffectLifetime(float time)
    {
        foreach (var fog in Weather.Where(part => part.Name.Contains("Fog", StringComparison.Ordinal))) fog.Seconds = time;
    }

    /// <summary>How many flakes or drops of one part of the weather appear in a second.</summary>
    public void SetMapEffectRateOver(string effName, float time)
    {
        foreach (var part in Weather.Where(part => part.Name == effName)) part.Count = UtilDunmere.ToIntRound(time * part.Seconds);
    }

    public void RemoveMapEffect()
    {
        if (_mapEffect.Exists()) PoolManager.EffectPool.Despawn(_mapEffect);
        _mapEffect = null;
    }
}
