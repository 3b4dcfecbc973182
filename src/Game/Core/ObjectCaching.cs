namespace GaleHarbour;

/// <summary>Keeps objects by name as long as they live; the first of a name stays.</summary>
public sealed class ObjectCaching<T> where T : class, ILiving
{
    readonly Dictionary<string, T> ObjectCachingList = [];

    public T? Get_ObjectCaching(string strKey)
    {
        if (!ObjectCachingList.TryGetValue(strKey, out var known) || known.Alive) return known;
        ObjectCachingList.Remove(strKey);
        return null;
    }

    public void Add_ObjectCaching(string strKey, T obj)
    {
        if (Get_ObjectCaching(strKey) == null) ObjectCachingList[strKey] = obj;
    }

    public void Delete_ObjectCaching(string strKey) =>
        Log.Warning(ObjectCachingList.Remove(strKey) ? "Delete_ObjectCaching" : "failed Delete_ObjectCaching");
}
