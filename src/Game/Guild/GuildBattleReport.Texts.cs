namespace GaleHarbour;

// How the war news name who is in it, and what he does.
public sealed partial class GuildBattleReport
{
    static readonly Dictionary<eWT_ACTION_TYPE, string> _actions = new()
    {
        [eWT_ACTION_TYPE.eATTACK] = "UI_FIELD_MENU_ATTACK", [eWT_ACTION_TYPE.eATTACKING] = "UI_FIELD_MENU_ATTACK",
        [eWT_ACTION_TYPE.eRECON] = "UI_FIELD_MENU_SCOUT", [eWT_ACTION_TYPE.eRECON_MOVING] = "UI_FIELD_MENU_SCOUT",
        [eWT_ACTION_TYPE.eASSAULT_BLOCK] = "UI_FIELD_MENU_ASSULT_BLOCK", [eWT_ACTION_TYPE.eWT_TORPEDO] = "ERROR_MONSTER_SHARK_BAIT_THROW",
        [eWT_ACTION_TYPE.eSUPPORT] = "UI_GUILD_BUTTON_SUPPORT", [eWT_ACTION_TYPE.eWT_SUPPORT_OCCUPATION] = "UI_GUILD_BUTTON_SUPPORT",
        [eWT_ACTION_TYPE.eRALLY_WAIT] = "UI_WATCHTOWER_NOW_RALLYING", [eWT_ACTION_TYPE.eRALLY_ATTACK] = "UI_FIELD_MENU_ATTACK_RALLY",
        [eWT_ACTION_TYPE.eRALLY_ATTACKING] = "UI_FIELD_MENU_ATTACK_RALLY",
    };

    public string What => Text(_actions.GetValueOrDefault(actionType, "UI_WORKSTATUS_NOW_SAILING"));
    public bool IsRally => rallyID > 0 && actionType is eWT_ACTION_TYPE.eRALLY_WAIT or eWT_ACTION_TYPE.eRALLY_ATTACK or eWT_ACTION_TYPE.eRALLY_ATTACKING;

    /// <summary>Nobody's port, but a thing: what is fought for, or with. It stands on the side of whoever does not act.</summary>
    (string Icon, string Name, int Monster)? Thing => isleType switch
    {
        eWT_TARGET_ISLE_TYPE.eRESOURCE when TableFieldResourceInfo.Instance.Get(targetIsleKind) is { } spot =>
            (((eRESOURCE_TYPE)spot.resourceType).GetSpriteName(), PublicUIMethod.GetSLevelAndName(spot.level, Text(spot.name)), 0),
        eWT_TARGET_ISLE_TYPE.eTRADECITY => ("isle", Traders.CityName(targetIsleKind), 0),
        eWT_TARGET_ISLE_TYPE.eWT_GUILDOBJECT when TableGuildBuildingInfo.Instance.Get(targetIsleKind, 1) is { } house =>
            (house.ICONNAME, isMyAction ? PublicUIMethod.MergeGuildAndLrodName(OtherGuildNickName, Text(house.NAME)) : Text(house.NAME), 0),
        eWT_TARGET_ISLE_TYPE.eRAIDMONSTER or eWT_TARGET_ISLE_TYPE.eMERMAID_RAID_MONSTER or eWT_TARGET_ISLE_TYPE.eWT_WORLDBOSS_MONSTER
            when TableMonsterInfo.Instance.Get(targetIsleKind) is { } monster =>
            ("monster", PublicUIMethod.GetLevelAndName(monster), monster.MonsterKind),
        _ => null,
    };

    /// <summary>How strong a lord is. Posts of the Company and dens of pirates have no castle.</summary>
    string LevelOf(bool mine) => mine ? PublicUIMethod.GetCastleLevelString(MyLevel)
        : PublicMethod.IsEmpireNPC(OtherGuildID) ? PublicUIMethod.GetBuildingLevelString(OtherLevel)
        : PublicUIMethod.GetCastleLevelString(OtherLevel);

    /// <summary>One side, the alliance's or the other: its face, its name, and its level where that is no part of the name.</summary>
    public void ShowSide(BoundPart on, bool mine, Enum sprite, Enum? label = null, Enum? level = null)
    {
        if (mine != isMyAction && Thing is var (icon, name, monster))
        {
            on.SetPatron(sprite, 0);
            if (monster != 0) on.SetPortrait_Monster(sprite, monster);
            else on.SetSprite(sprite, icon);
            if (label != null) on.SetText(label, name);
            if (level != null) on.SetText(level, "");
            return;
        }
        on.SetPortrait_Lord(sprite, mine ? MyImgID : OtherImgID, mine ? MyVip : OtherVip, mine ? MyGuildID : OtherGuildID);
        if (label != null)
            on.SetText(label, PublicUIMethod.MergeGuildAndLrodName(mine ? MyGuildNickName : OtherGuildNickName, Markup.Escape(mine ? MyName
            : OtherName)));
        if (level != null) on.SetText(level, LevelOf(mine));
    }
}
