namespace GaleHarbour;

/// <summary>The report of a battle. It comes by itself, after the mail.</summary>
public sealed class MailContents_Battle(Fb.MAILCONTENTS record) : IMailContents(record)
{
    /// <summary>The report as it came, by which the battle can be shown again; null before.</summary>
    public GS_MAIL_BATTLE_REPORT? flatBattleData { get; private set; }

    public long BattleID { get; private set; }
    public bool IsAttackerWin { get; private set; }

    Side _attackers = new(), _defenders = new();

    /// <summary>All who fought on one side.</summary>
    public sealed record Side
    {
        public BATTLE_KILLCOUNT KillCount = new();
        public List<BATTLE_RESULT> Users = [];
        /// <summary>Who led them.</summary>
        public BATTLE_RESULT Leader = new();

        public int LostShips => Users.Sum(user => user.RemoveShipID.Count);
        public int Ships => Users.Sum(user => user.Ships.Count);
        public long LostBattlePower => Users.Sum(user => user.LostBattlePower);

        public JsonAsset TotalAsset => Total(Users);
        /// <summary>Some come with several fleets.</summary>
        public JsonAsset AssetOf(long lord) => Total(Users.FindAll(user => user.ID == lord));

        static JsonAsset Total(List<BATTLE_RESULT> users) => new()
        {
            Bread = users.Sum(user => user.Asset.Bread), Wood = users.Sum(user => user.Asset.Wood),
            Silver = users.Sum(user => user.Asset.Silver),
        };
    }

    public Side SideOf(bool isAttacker) => isAttacker ? _attackers : _defenders;

    public void SetBattleContents(GS_MAIL_BATTLE_REPORT report)
    {
        if (report.Base is not { } about) return;
        flatBattleData = report;
        BattleID = about.BattleID;
        IsAttackerWin = about.IsAttackerWin;
        _attackers = Read(report.Attackers, about.AttackerLeaderID, about.KillCountAtt);
        _defenders = Read(report.Defenders, about.DefenderLeaderID, about.KillCountDef);
        if (about.PlunderEquip is not { Id: not 0 } taken) return;
        equip = new();
        equip.Set(taken);
    }

    static Side Read(IEnumerable<MAIL_USER> lords, long leader, MAIL_KILLCOUNT? count)
    {
        List<BATTLE_RESULT> users = [.. lords.Select(lord => new BATTLE_RESULT(lord))];
        return new() { Users = users, Leader = users.Find(user => user.ID == leader) ?? users.FirstOrDefault() ?? new(),
            KillCount = new(count) };
    }
}
