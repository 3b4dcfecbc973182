namespace GaleHarbour;

// The four things that can be asked about a ship or a wall.
public sealed partial class GridItem_BattleDetailN
{
    void ShowTab(GridItem_BattleDetailNItem row, GridItem_BattleDetailNItem.Post? post)
    {
        List<JsonUnit> troops = [];
        List<(string, string)> facts = [];
        string nothing = "";
        TableShipMateInfo mates = TableShipMateInfo.Instance;
        var mate = row.Tab == GridItem_BattleDetailNItem.TABS.NAVIGATOR && post?.Ship is { ShipMateKind: > 0 } ship
            ? mates.Get(ship.ShipMateKind) : null;
        switch (row.Tab)
        {
            case GridItem_BattleDetailNItem.TABS.SOLDIER:
                troops = post?.Troops.FindAll(unit => unit.Seen + unit.TotalCount > 0) ?? [];
                nothing = "Nobody is aboard.";
                break;
            case GridItem_BattleDetailNItem.TABS.SHIP:
                facts = [.. post?.Ship?.Upgrades.Select(UpgradeOf).Where(line => line.Item1 != "") ?? []];
                nothing = "Nothing was improved.";
                break;
            case GridItem_BattleDetailNItem.TABS.NAVIGATOR:
                facts = [.. post?.Ship?.Skills.Select(SkillOf).Where(line => line.Item1 != "") ?? []];
                nothing = "Nobody steers her.";
                break;
            default:
                facts = [.. row.User.Buffs.Select(BuffOf).Where(line => line.Item1 != "")];
                nothing = "No bonuses were at work.";
                break;
        }
        SetActive(Components.Navigator01, mate != null);
        if (mate != null)
        {
            SetPortrait_ShipMate(Components.Sprite_ItemImage_1, mate.mateKind);
            SetText(Components.Label_NavigatorName, PublicUIMethod.GetShipMateName(mate.mateKind));
            SetText(Components.Label_Lvl, PublicUIMethod.GetLevelString(post!.Ship!.ShipMateLv));
        }
        SetActive(Components.Label_NotSoldier, troops.Count + facts.Count == 0 && mate == null);
        SetText(Components.Label_NotSoldier, Caption.Translate(nothing));
        SetActive(Components.Soldier_Item_02, troops.Count > 0 && !row.IsRecon);
        for (var i = 0; i < TroopLines; i++) ShowTroops(i, troops.ElementAtOrDefault(i), row.IsRecon);
        for (var i = 0; i < FactLines; i++)
        {
            SetActive(Components.Contents_0 + i, i < facts.Count);
            var (name, value) = facts.ElementAtOrDefault(i);
            SetText(Components.Label_Reinforce_Name_0 + i, name ?? "");
            SetText(Components.Label_Percent_0 + i, value ?? "");
        }
    }

    void ShowTroops(int i, JsonUnit? unit, bool isRecon)
    {
        SetActive(Components.Soldier_Item_0 + i, unit != null);
        if (unit == null) return;
        SetSprite(Components.Sprite_Soldier_0 + i, PublicUIMethod.GetUnitSpriteName(PublicMethod.GetUnitModelKind(unit.Kind)));
        SetSpriteGray(Components.Sprite_Soldier_0 + i, !isRecon && unit.SurvivedCount <= 0);
        SetText(Components.Label_Soldier_0 + i, TableBarrackInfo.Instance.Get(unit.Kind) is { } row ? Text(row.Name) : "");
        SetText(Components.Label_Medical_History_0 + i, isRecon ? unit.Seen : unit.Sound, true);
        foreach (var (label, count) in ((Components, int)[])[(Components.Label_Injury_0, unit.InjuredCount),
            (Components.Label_Death_0, unit.DeadCount), (Components.Label_Captive_0, unit.PowCount)])
        {
            SetActive(label + i, !isRecon);
            SetText(label + i, count, true);
        }
    }

    static (string, string) UpgradeOf(JsonLevel upgrade)
    {
        if (TableShipUpgradeInfo.Instance.Get(upgrade.Kind, upgrade.Level) is not { } row) return ("", "");
        return (Text(row.strName), PublicUIMethod.GetLevelString(upgrade.Level));
    }

    static (string, string) SkillOf(JsonLevel skill) =>
        TableSkillBaseInfo.Instance.Get(skill.Kind) is { SkillTextKey: not "" } row
            ? (Text(row.SkillTextKey), PublicUIMethod.GetLevelString(skill.Level)) : ("", "");

    static (string, string) BuffOf(JsonBuff buff) => TableStatDefineInfo.Instance.Get(buff.Kind, 0, 0) is { } stat
        ? (Text(stat.GetBuffName(0)), string.Join(", ", ((string[])[PublicUIMethod.GetSignedString(buff.Percentage / 100, "%"),
            PublicUIMethod.GetSignedString(buff.Value)]).Where(part => part != ""))) : ("", "");
}
