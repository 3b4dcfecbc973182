namespace GaleHarbour;

/// <summary>Tables that belong together and load in one step, with the constants that stand in their files.</summary>
public abstract class GameData
{
    static readonly PerWorld<List<int>> _ndtVersions = new(() => [], lent: true);

    internal TableList m_tables = [];
    protected readonly ConstDatas m_const_datas = new();

    /// <summary>The table versions that the game server announced; a file of a later one goes before a file of an earlier.</summary>
    public static List<int> NDTVersions { get => _ndtVersions.Value; set => _ndtVersions.Value = value; }

    public IReadOnlyList<TableBase> Tables => m_tables;
    public GameDataManager? Owner { get; private set; }
    public int RegistInstanceID { get; private set; }
    public bool IsSuccess { get; private set; }
    public bool IsFinished { get; private set; }
    public bool IsLoading { get; private set; }

    /// <summary>The file of a set that has constants only.</summary>
    public string SingleFileName { get; protected set; } = "";

    internal void Regist(GameDataManager owner, int id) => (Owner, RegistInstanceID) = (owner, id);

    protected T AddTable<T>(string fileName) where T : TableBase, new() => Add(TableBase.CreateTable<T>(fileName));

    /// <summary>Adds a table that is spread over the files that a list names in its [FILES] section.</summary>
    protected T AddTableFromList<T>(string listFileName) where T : TableBase, new()
    {
        using var list = new NDataReader();
        var files = list.Load(PathOf(listFileName, false), true) && list.BeginSection("[FILES]")
            ? list.Select(row => row.GetColumn(0)).ToArray() : [];
        return Add(TableBase.CreateTable<T>(files));
    }

    T Add<T>(T table) where T : TableBase
    {
        m_tables.Add(table);
        return table;
    }

    public T? GetTable<T>() where T : TableBase => (T?)m_tables.Find(table => table.GetType() == typeof(T));

    public virtual void OnInitialize() { }
    public virtual void OnDependencySettings() { }
    public virtual void OnPreLoading() { }
    public virtual void OnLoadCompleted() { }

    /// <summary>Reads every file; one that fails is reported and does not stop the others.</summary>
    public virtual bool Load()
    {
        IsLoading = true;
        try
        {
            OnPreLoading();
            IsSuccess = m_tables.Count > 0 ? LoadTables() : SingleFileName == "" || LoadConstants();
            OnLoadCompleted();
            IsFinished = true;
        }
        finally
        {
            IsLoading = false;
        }
        return IsSuccess;
    }

    bool LoadTables()
    {
        var success = true;
        foreach (var table in m_tables)
        {
            if (m_const_datas.UseConstDatas) table.LoadFromExtra = m_const_datas.LoadConst;
            foreach (var file in table.Files)
            {
                var path = PathOf(file, table.IsAppResource);
                if (!table.Load(path, out var length))
                {
                    NDebug.LogError($"{GetType().Name} - {table.GetType().Name} Load Failed! : {path}");
                    success = false;
                }
                if (Owner != null) Owner.LoadedIOBytes += length;
            }
        }
        return success;
    }

    bool LoadConstants()
    {
        using var reader = new NDataReader();
        return !reader.Load(PathOf(SingleFileName, false), true) || m_const_datas.LoadConst(reader);
    }

    string PathOf(string file, bool resource) => GetServerVersionPath(resource ? file : Path.Combine(Owner?.RootDir ?? "", file));

    /// <summary>The newest version of a table file that is there: x_7.txt before x_3.txt before x.txt.</summary>
    public static string GetServerVersionPath(string filePath)
    {
        if (!filePath.EndsWith(".txt") || filePath.Contains("ndt_version")) return filePath;
        for (var i = NDTVersions.Count - 1; i >= 0; i--)
            if ($"{filePath[..^4]}_{NDTVersions[i]}.txt" is var versioned && File.Exists(versioned)) return versioned;
        return filePath;
    }

    /// <summary>Ties tables that came from the cache to the members of their class.</summary>
    internal void OnAfterDeserialize()
    {
        foreach (var table in m_tables)
        {
            GetType().GetProperties().FirstOrDefault(member => member.PropertyType == table.GetType() && member.CanWrite)
                ?.SetValue(this, table);
            GetType().GetFields().FirstOrDefault(member => member.FieldType == table.GetType())?.SetValue(this, table);
            table.OnLoadCompleted();
        }
        OnLoadCompleted();
        IsSuccess = IsFinished = true;
    }
}
