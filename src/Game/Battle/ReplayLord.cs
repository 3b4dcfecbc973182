namespace GaleHarbour;

/// <summary>Who leads a side, as the replay presents him.</summary>
/// <param name="Level">As it is written: only houses and monsters have gold levels.</param>
/// <param name="Portrait">The sprite; empty for none.</param>
/// <param name="Flag">That of his alliance; 0 for none.</param>
public readonly record struct ReplayLord(string Name, string Level, string Portrait, int Flag)
{
    const int PlainIsle = 1;

    public static ReplayLord Of(CombatUser side)
    {
        var ((name, portrait), level, isLord) = (NameOf(side), side.m_lordlevel, side.m_lordImageID > 0);
        return new(name, isLord ? PublicUIMethod.GetLevelString(level) : PublicUIMethod.GetBuildingLevelString(level), portrait,
            side.m_guildFlagID);
    }

    static (string Name, string Portrait) NameOf(CombatUser side)
    {
        var (guild, lord) = (side.m_guildname, side.m_lordname);
        var (empire, pirates) = (PublicUIMethod.GetEmpireMailImage(), PublicUIMethod.GetPirateBigImage());
        if (side.Monster() is { } monster) return (Text(lord), TableMonsterInfo.GetSpriteName(monster.MonsterKind));
        if (lord.Contains('@'))
            return (PublicUIMethod.MergeGuildAndLrodName(guild, TableAINameInfo.Instance.Parse(lord)),
                guild == GameDefine.NOTORIOUS_PIRATE_GUILD ? pirates : empire);
        if (TowerStage.KindOf(side.m_uid) > 0) return (Text(lord), Lord.GetBustImageName(ChallengeNode.FaceOf(side.m_lordImageID)));
        if (side.m_uid == 0) return (Text("EMPIRE_GUARD"), empire);
        if (side.m_uid < BATTLE_RESULT.FirstPlayer && int.TryParse(lord, out var kind) && TableFieldIsleInfo.Instance.Get(kind) is { } isle)
            return (Text(isle.name), isle.type == PlainIsle ? empire : pirates);
        if (side.m_lordImageID == 0) return (Text(lord), pirates);
        return (PublicUIMethod.MergeGuildAndLrodName(guild, lord), PublicUIMethod.GetLordPicName(side.m_lordImageID));
    }
}
