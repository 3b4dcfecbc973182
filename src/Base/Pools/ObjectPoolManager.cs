using System.Reflection;

namespace GaleHarbour;

/// <summary>One pool for each class, made when the class is first asked for and sized by its <see cref="PoolAttribute"/>.</summary>
public static class ObjectPoolManager
{
    static readonly PerWorld<Dictionary<Type, ObjectPool<object>>> pool4type = new(() => []);

    public static T Acquire<T>() where T : class => (T)Acquire(typeof(T));

    public static object Acquire(Type type)
    {
        if (!pool4type.Value.TryGetValue(type, out var pool)) pool4type.Value[type] = pool = CreateObjectPool(type);
        return pool.Acquire();
    }

    /// <summary>Gives an object back to the pool of its own class.</summary>
    public static void Release(object? item)
    {
        if (item == null) return;
        if (pool4type.Value.TryGetValue(item.GetType(), out var pool)) pool.Release(item);
        else Log.Warning($"PoolManager.Release() unknown type : {item.GetType()}");
    }

    public static void Clear()
    {
        foreach (var pool in pool4type.Value.Values) pool.Clear();
    }

    static ObjectPool<object> CreateObjectPool(Type type)
    {
        var size = type.GetCustomAttribute<PoolAttribute>() ?? new(1, 1);
        return new(size.Capacity, size.Increment, () => Activator.CreateInstance(type)!);
    }
}
