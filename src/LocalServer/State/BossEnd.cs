namespace GaleHarbour.Server;

/// <summary>How one has ended: who did most, and who struck last.</summary>
public sealed class BossEnd : Stored
{
    /// <summary>A lord as he was then, with what he had done.</summary>
    public sealed class Lord : Stored
    {
        public long Id, Alliance, Damage;
        public string Name = "", Tag = "";
    }

    public long Id, At, Battle, Total, Mine;
    public int Monster, X, Y;
    /// <summary>None when it got away.</summary>
    public Lord? Killer;
    public List<Lord> Best = [];
}
