namespace GaleHarbour;

/// <summary>A class of named numbers that a data file can set.</summary>
[ConstObject]
public abstract class ConstTable<TSelf> : NrTSingleton<TSelf> where TSelf : ConstTable<TSelf>
{
    readonly ConstDatas _constants = new();

    protected ConstTable() => _constants.BindConstFields((TSelf)this);

    /// <summary>Sets the numbers that the file names; without the file all stay as they are.</summary>
    public virtual void Load(string ndtfile, bool useMD5)
    {
        using var reader = new NDataReader { UseFileNameEncryption = useMD5 };
        if (reader.Load(ndtfile, true)) _constants.LoadConst(reader);
    }

    public void RTPatch(string ndt)
    {
        using var reader = new NDataReader();
        if (reader.LoadFrom(ndt)) _constants.LoadConst(reader);
    }
}
