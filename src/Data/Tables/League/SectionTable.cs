namespace GaleHarbour;

/// <summary>A table of a data set whose rows read themselves from one section of the file.</summary>
public abstract class SectionTable<TRow>(string section, Func<TRow, int> key) : TableT<TRow, int> where TRow : class, ISetRow, new()
{
    public override bool LoadFrom(NDataReader reader)
    {
        if (!reader.BeginSection(section))
        {
            NDebug.LogError("{0} has no section {1}.", reader.FileName, section);
            return false;
        }
        foreach (var row in reader)
        {
            var data = new TRow();
            data.SetData(row);
            if (!InsertRowData(data, key(data), false)) return false;
        }
        return true;
    }
}
