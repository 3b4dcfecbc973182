namespace GaleHarbour;

// How lists and the alarm name what the watchtower sees.
public sealed partial class WatchInfo
{
    static readonly Dictionary<eWT_ACTION_TYPE, string> _actions = new()
    {
        [eWT_ACTION_TYPE.eATTACK] = "UI_WATCHTOWER_ATTACKS", [eWT_ACTION_TYPE.eATTACKING] = "UI_WATCHTOWER_FIGHTS",
        [eWT_ACTION_TYPE.eSUPPORT] = "UI_WATCHTOWER_COMES", [eWT_ACTION_TYPE.eWT_SUPPORT_OCCUPATION] = "UI_WATCHTOWER_GUARDS",
        [eWT_ACTION_TYPE.eRALLY_WAIT] = "UI_WATCHTOWER_NOW_RALLYING", [eWT_ACTION_TYPE.eRALLY_ATTACKING] = "UI_WATCHTOWER_NOW_ATTACKING",
        [eWT_ACTION_TYPE.eRECON] = "UI_FIELD_MENU_SCOUT", [eWT_ACTION_TYPE.eRECON_MOVING] = "UI_FIELD_MENU_SCOUT",
        [eWT_ACTION_TYPE.eASSAULT_BLOCK] = "UI_FIELD_MENU_ASSULT_BLOCK", [eWT_ACTION_TYPE.eWT_TORPEDO] = "UI_FIELD_MENU_MONSTER_SHARK",
    };

    /// <summary>What is going on.</summary>
    public string What => Text(IsRally && !isMyAction && userType == eWT_USER_TYPE.eENEMY ? "UI_WATCHTOWER_ATTACK_RALLY"
        : IsThreat && Prey != null ? IsFighting ? "UI_WATCHTOWER_NOW_ATTACKING" : "UI_WATCHTOWER_ROBS"
        : _actions.GetValueOrDefault(actionType, "UI_WORKSTATUS_NOW_SAILING"));

    /// <summary>What its time runs to.</summary>
    public string Until => Caption.Translate(IsFighting ? "Decided in" : "Arrives in");

    NrMonsterDataInfo? Monster => isleType is eWT_TARGET_ISLE_TYPE.eRAIDMONSTER or eWT_TARGET_ISLE_TYPE.eMERMAID_RAID_MONSTER
        or eWT_TARGET_ISLE_TYPE.eWT_WORLDBOSS_MONSTER ? TableMonsterInfo.Instance.Get(targetIsleKind) : null;
    NrFieldResourceInfo? Spot => isleType == eWT_TARGET_ISLE_TYPE.eRESOURCE ? TableFieldResourceInfo.Instance.Get(targetIsleKind) : null;
    NrGuildBuildinglnfo? House => isleType == eWT_TARGET_ISLE_TYPE.eWT_GUILDOBJECT
        ? TableGuildBuildingInfo.Instance.Get(targetIsleKind, 1) : null;
    bool IsCity => isleType == eWT_TARGET_ISLE_TYPE.eTRADECITY;

    /// <summary>The lord who comes, or what the player's side sails against.</summary>
    public string Other =>
        (Monster?.MonsterLevel ?? Spot?.level) is { } level ? PublicUIMethod.GetSLevelAndName(level, OtherName) : OtherName;
    public string OtherName =>
        (Monster?.MonsterName ?? Spot?.name) is { } name ? Text(name) : IsCity ? Traders.CityName(targetIsleKind)
            : House is { } house ? PublicUIMethod.MergeGuildAndLrodName(otherGuildNickName, Text(house.NAME)) : OtherLord;

    /// <summary>Who hides from scouts hides his numbers.</summary>
    string Seen(int count) => isScoutBlock ? "?" : $"{count:N0}";
    public string Ships => Seen(shipCount);
    public string Crews => Seen(freightCount);

    /// <summary>The face of <see cref="Other"/>.</summary>
    public void ShowFace(BoundPart on, Enum sprite)
    {
        on.SetPatron(sprite, 0);
        if (Monster is { } monster) on.SetPortrait_Monster(sprite, monster.MonsterKind);
        else if (Spot is { } spot) on.SetSprite(sprite, ((eRESOURCE_TYPE)spot.resourceType).GetSpriteName());
        else if (House is { } house) on.SetSprite(sprite, house.ICONNAME);
        else if (IsCity) on.SetSprite(sprite, "isle");
        else on.SetPortrait_Lord(sprite, otherImgID, otherVip, otherGuildID);
    }
}
