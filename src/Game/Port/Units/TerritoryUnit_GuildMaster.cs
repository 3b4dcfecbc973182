namespace GaleHarbour;

/// <summary>The leader of an alliance, who looks for members in the port of somebody who belongs to none.</summary>
public sealed class TerritoryUnit_GuildMaster : TerritoryWalker
{
    const int Most = 2;

    public long guildUID { get; private set; }

    static bool AreWelcome => !User.Instance.HasGuild()
        && QuestManager.Instance.NormalQuestList.HasCompletedOrRewarded(TableConstData.Instance.CONST_SAIL_OPEN_QUEST)
        && Territory.Instance.GetCastleLevel() >= TableConstData.Instance.CONST_GUILDMASTER_OPEN_CASTLELEVEL;

    /// <summary>Shows those whose alliances the player has heard of last.</summary>
    public static void UpdateGuildMaster()
    {
        if (!GameMain.IsTerritoryStage || TerritoryController.Instance is not { } port) return;
        var (guilds, there) = (AreWelcome ? GuildManager.Instance.GetGuildInfoList().Take(Most).ToList()
            : [], port.territoryUnitRoot.AllBelow<TerritoryUnit_GuildMaster>());
        foreach (var master in there)
            if (!guilds.Exists(guild => guild._id == master.guildUID)) master.DestroyUnit();
        foreach (var guild in guilds.Where(guild => !there.Exists(master => master.guildUID == guild._id)))
            Begin(guild);
    }

    static void Begin(GuildListInfo guild)
    {
        if (Take<TerritoryUnit_GuildMaster>(FigureOf(guild._masterFace)) is not { } master) return;
        master.guildUID = guild._id;
        master.SetCastleInfo($"[{guild._nickname}] {guild._masterName}");
        master.LandAt("SpawnPoint_GuildMaster");
        PersonHeadupDlg.Over<HeadupDlg_GuildMaster>(master.Node);
    }

    public override void OnClick()
    {
        base.OnClick();
        PublicSoundMethod.PlayClickCommon();
        ShowName(true);
        Movement.Run(Movement.HelloAsync(2, null));
    }
}
