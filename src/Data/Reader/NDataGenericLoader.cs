namespace GaleHarbour;

/// <summary>Fills any table container from the [Table] section of a text.</summary>
public static class NDataGenericLoader
{
    /// <summary>Makes one empty row of a container's row class.</summary>
    public delegate ISetRow DataCtor();

    /// <summary>Reads a loaded text in a way of its own.</summary>
    public delegate bool UserParser(NDataReader dr, ITable table, DataCtor ctor);

    /// <summary>Fills the container from a file; false, and a line in the log, when there is no such file.</summary>
    /// <exception cref="TableException">It has no [Table], or a row cannot be read or stored; the rows before it stay.</exception>
    public static bool Load(string path, ITable table, DataCtor ctor, bool useMD5)
    {
        using var dr = new NDataReader { UseFileNameEncryption = useMD5 };
        if (dr.Load(path, true) && CommonParse(dr, table, ctor, false)) return true;
        if (File.Exists(path)) throw new TableException($"{path} is damaged: it has no [Table]");
        Log.Error($"Load Failed - {path}");
        return false;
    }

    public static bool Load(string path, ITable table, DataCtor ctor, UserParser parser, bool useMD5)
    {
        using var dr = new NDataReader { UseFileNameEncryption = useMD5 };
        if (!dr.Load(path, true)) return false;
        table.Clear();
        return parser(dr, table, ctor);
    }

    /// <summary>Fills the container from a table text.</summary>
    public static bool LoadResources(string text, ITable table, DataCtor ctor, bool useMD5 = false)
    {
        using var dr = new NDataReader();
        if (dr.LoadFrom(text)) return CommonParse(dr, table, ctor, false);
        Log.Error($"Load Failed - {text}");
        return false;
    }

    /// <summary>Replaces or adds the rows of a table text, leaving the others; a row that fails ends the patch with false.</summary>
    public static bool RTPatch(string text, ITable table, DataCtor ctor)
    {
        try
        {
            using var dr = new NDataReader();
            if (dr.LoadFrom(text)) return CommonParse(dr, table, ctor, true);
            Log.Error($"Load Failed - {text}");
        }
        catch (Exception e)
        {
            Log.Error($"~~RTP error! {e}");
        }
        return false;
    }

    internal static bool CommonParse(NDataReader dr, ITable table, DataCtor ctor, bool patchUpdate)
    {
        var patched = table as ITableRtPatch;
        if (patchUpdate && patched == null || !dr.BeginSection("[Table]")) return false;
        if (!patchUpdate) table.Clear();
        var (marked, whole) = (false, true);
        foreach (var row in dr)
        {
            marked |= whole = row.HasEndMark;
            var data = ctor();
            var unread = true;
            try
            {
                data.SetData(row);
                unread = false;
                if (patchUpdate) patched!.Update(data);
                else table.Add(data);
            }
            catch (Exception e)
            {
                throw TableException.At(dr, row, unread, e);
            }
        }
        if (marked && !whole && !patchUpdate)
            throw new TableException($"{(dr.FileName == "" ? "A table text" : dr.FileName)} is damaged: it breaks off in its last row.");
        return true;
    }
}
