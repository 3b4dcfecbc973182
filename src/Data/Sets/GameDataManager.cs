using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace GaleHarbour;

/// <summary>Holds the data sets of the running game and loads them, from their texts or from one binary file.</summary>
public sealed class GameDataManager : NrTSingleton<GameDataManager>
{
    const string CacheFile = "gdall.bin";

    List<GameData> m_gameDatas = [];
    int m_regist_order_count;

    GameDataManager() { }

    /// <summary>The folder of table files without one of their own, and of the cache.</summary>
    public string RootDir { get; set; } = "";
    public IReadOnlyList<GameData> GameDatas => m_gameDatas;
    public TimeSpan ElapsedLoadTime { get; private set; }
    public long LoadedIOBytes { get; internal set; }

    public void Regist_GameDataT<T>() where T : GameDataT<T>, new()
    {
        var set = new T();
        m_gameDatas.Add(set);
        set.Regist(this, m_regist_order_count++);
    }

    public T? GetGameData<T>() where T : GameData => (T?)m_gameDatas.Find(set => set.GetType() == typeof(T));

    /// <summary>Loads every set; one that fails is reported and does not stop the others.</summary>
    /// <exception cref="TableException">A row cannot be read.</exception>
    public bool LoadAll(Action<GameData, bool>? callback)
    {
        var watch = Stopwatch.StartNew();
        Prepare();
        foreach (var set in m_gameDatas)
        {
            var success = set.Load();
            if (!success) NDebug.LogError($"GameDataManager - Load failed! : {set.GetType().Name}");
            callback?.Invoke(set, success);
        }
        ElapsedLoadTime = watch.Elapsed;
        return true;
    }

    void Prepare()
    {
        foreach (var set in m_gameDatas)
        {
            set.OnDependencySettings();
            set.OnInitialize();
        }
    }

    /// <summary>Forgets all sets and their rows.</summary>
    public void ClearAll()
    {
        foreach (var table in m_gameDatas.SelectMany(set => set.Tables)) table.Clear();
        m_gameDatas.Clear();
        TableBase.allRef.Clear();
    }

    /// <summary>Checks every table; what is wrong stands in the tables' reports.</summary>
    public bool CheckConstraint() => m_gameDatas.SelectMany(set => set.Tables).Count(table => !table.CheckConstraint()) == 0;

    /// <summary>Writes down how many rows each table has, and how much its files hold.</summary>
    public void SaveReport(string filename)
    {
        const double Kilo = 1024;
        var (text, total) = (new StringBuilder(), 0L);
        foreach (var set in m_gameDatas)
            foreach (var table in set.Tables)
            {
                var size = table.Files.Select(file => new FileInfo(GameData.GetServerVersionPath(Path.Combine(RootDir, file))))
                    .Sum(file => file.Exists ? file.Length : 0);
                total += size;
                text.Append(CultureInfo.InvariantCulture,
                    $"{set.GetType().Name}\t{table.GetType().Name}\t{table.Type}\t{table.Count}\t{size / Kilo:0.0}\r\n");
            }
        text.Append(CultureInfo.InvariantCulture,
            $"------------------------------\r\nTotal Used Memory Size : {total / Kilo / Kilo:0.00} MB\r\n");
        File.WriteAllText(filename, text.ToString());
    }

    /// <summary>Whether another registry holds the same sets with the same rows.</summary>
    public static bool Equal(IReadOnlyList<GameData> a, IReadOnlyList<GameData> b) =>
        a.Count == b.Count && a.Zip(b).All(sets => sets.First.Tables.Count == sets.Second.Tables.Count
            && sets.First.Tables.Zip(sets.Second.Tables).All(tables => tables.First.EqualTable(tables.Second)));

    /// <summary>Writes all sets into one file.</summary>
    public bool SaveToBinaryAll()
    {
        try
        {
            UtilProtoBuf.Write(Path.Combine(RootDir, CacheFile), m_gameDatas, UtilProtoBuf.SetModel(m_gameDatas));
            return true;
        }
        catch (Exception e)
        {
            NDebug.LogError($"{CacheFile} cannot be written: {e.Message}");
            return false;
        }
    }

    /// <summary>
    /// Takes all sets from the file that a run with the same sets wrote; false, the sets unchanged, when it cannot be read.
    /// </summary>
    public bool LoadFromBinaryAll()
    {
        var watch = Stopwatch.StartNew();
        Prepare();
        try
        {
            var path = Path.Combine(RootDir, CacheFile);
            var read = (List<GameData>)UtilProtoBuf.Read(path, typeof(List<GameData>), UtilProtoBuf.SetModel(m_gameDatas));
            LoadedIOBytes = new FileInfo(path).Length;
            m_gameDatas = read;
            for (var i = 0; i < read.Count; i++) read[i].Regist(this, i);
            return true;
        }
        catch (Exception e)
        {
            NDebug.LogError($"{CacheFile} cannot be read: {e.Message}");
            return false;
        }
        finally
        {
            ElapsedLoadTime = watch.Elapsed;
        }
    }
}
