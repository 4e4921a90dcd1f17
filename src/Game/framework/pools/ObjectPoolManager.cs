/*
 * Gives each class T one shared pool, since every closed generic type has its own singleton.
 */
namespace Tovrin;

/// <summary>Owns the pool of one class.</summary>
public sealed class ObjectPoolManager<T> : Singleton<ObjectPoolManager<T>> where T : class, new()
{
    private readonly ObjectPool<T> _pool = new();

    public ObjectPool<T> GetPool() => _pool;

    public T Get() => _pool.Get();

    public void Return(T? item) => _pool.Return(item);
}
