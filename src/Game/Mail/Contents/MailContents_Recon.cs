namespace GaleHarbour;

/// <summary>What scouts have seen: whose place it is, and who supports him.</summary>
public sealed class MailContents_Recon : IMailContents
{
    public readonly RECON_USER_RESULT reconInfo;

    public MailContents_Recon(Fb.MAILCONTENTS record) : base(record)
    {
        reconInfo = MailJson.Read<RECON_USER_RESULT>(record.Param) ?? new();
        foreach (var lord in reconInfo.EnemyBase.Where(lord => lord.Ships.Count == 0))
            lord.Ships = reconInfo.EnemyShip.FindAll(ship => ship.UserID == lord.ID);
    }

    public BATTLE_RESULT Leader => reconInfo.EnemyBase.FirstOrDefault() ?? new();
    public IEnumerable<BATTLE_RESULT> Supporters => reconInfo.EnemyBase.Skip(1);
}
