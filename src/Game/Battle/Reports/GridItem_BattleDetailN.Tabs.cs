namespace GaleHarbour;

// The four things that can be asked about a ship or a wall.
public sealed partial class GridItem_BattleDetailN
{
    /// <summary>Every ship can do it, with or without a navigator.</summary>
    const int OrdinaryShot = 1000;

    void ShowTab(GridItem_BattleDetailNItem row, GridItem_BattleDetailNItem.Post? post)
    {
        List<JsonUnit> troops = [];
        List<(string Name, string Value, string About)> facts = [];
        string nothing = "";
        TableShipMateInfo mates = TableShipMateInfo.Instance;
        var mate = row.Tab == GridItem_BattleDetailNItem.TABS.NAVIGATOR && post?.Ship is { ShipMateKind: > 0 } ship
            ? mates.Get(ship.ShipMateKind) : null;
        switch (row.Tab)
        {
            case GridItem_BattleDetailNItem.TABS.SOLDIER:
                troops = post?.Troops.FindAll(unit => unit.Seen + unit.TotalCount > 0) ?? [];
                nothing = post?.Ship == null ? "Nobody is there." : "Nobody is aboard.";
                break;
            case GridItem_BattleDetailNItem.TABS.SHIP:
                facts = post is { Ship: null, Most: > 0 } ? [(Text("UI_GUILD_TOWER_GUNS"), $"{row.User.Wall.TurretCount:N0}", "")]
                    : [.. post?.Ship?.Upgrades.Select(UpgradeOf).Where(line => line.Name != "") ?? []];
                nothing = "Nothing was improved.";
                break;
            case GridItem_BattleDetailNItem.TABS.NAVIGATOR:
                facts = [.. (mate == null ? null : post?.Ship?.Skills)?.Where(skill => skill.Kind != OrdinaryShot).Select(SkillOf)
                    .Where(line => line.Name != "") ?? []];
                nothing = post?.Ship == null ? "There is no helm here." : "Nobody steers her.";
                break;
            default:
                facts = [.. row.User.Buffs.Select(BuffOf).Where(line => line.Name != "")];
                nothing = "No bonuses were at work.";
                break;
        }
        SetActive(Components.Navigator01, mate != null);
        if (mate != null)
        {
            SetPortrait_ShipMate(Components.Sprite_ItemImage_1, mate.mateKind);
            SetBorder_ShipMate(Components.ChiefNavigator, post!.Ship!.ShipMateBorderType);
            SetText(Components.Label_NavigatorName, PublicUIMethod.GetShipMateName(mate.mateKind));
            SetText(Components.Label_Lvl, PublicUIMethod.GetLevelString(post.Ship.ShipMateLv));
        }
        SetActive(Components.Label_NotSoldier, troops.Count + facts.Count == 0 && mate == null);
        SetText(Components.Label_NotSoldier, Caption.Translate(nothing));
        SetActive(Components.Soldier_Item_02, troops.Count > 0 && !row.IsRecon);
        for (var i = 0; i < TroopLines; i++) ShowTroops(i, troops.ElementAtOrDefault(i), row.IsRecon);
        for (var i = 0; i < FactLines; i++)
        {
            SetOn("Contents", i, i < facts.Count);
            if (i >= facts.Count) continue;
            var (name, value, about) = facts[i];
            SetText("Label_Reinforce_Name", i, name);
            SetText("Label_Percent", i, value);
            Listener.On(GetGameObject($"Contents_{i}")!).Click = about == "" ? null
                : _ => PublicSoundMethod.Tap(() => PublicUIMethod.OpenHelpDlg(name, about, ""));
        }
    }

    void ShowTroops(int i, JsonUnit? unit, bool isRecon)
    {
        SetOn("Soldier_Item", i, unit != null);
        if (unit == null) return;
        SetSprite("Sprite_Soldier", i, PublicUIMethod.GetUnitSpriteName(unit.Kind), grey: !isRecon && unit.SurvivedCount <= 0);
        SetText("Label_Soldier", i, TableBarrackInfo.Instance.Get(unit.Kind) is { } row ? Text(row.Name) : "");
        SetText("Label_Medical_History", i, $"{unit.Seen + unit.Sound:N0}");
        foreach (var (label, count) in ((string, int)[])[("Label_Injury", unit.InjuredCount), ("Label_Death", unit.DeadCount),
            ("Label_Captive", unit.PowCount)])
        {
            SetOn(label, i, !isRecon);
            SetText(label, i, $"{count:N0}");
        }
    }

    /// <summary>What it is, how much, and what a tap tells of it.</summary>
    static (string Name, string Value, string About) UpgradeOf(JsonLevel upgrade) =>
        TableShipUpgradeInfo.Instance.Get(upgrade.Kind, upgrade.Level) is { } row
            ? ($"{PublicUIMethod.GetLevelString(upgrade.Level)} {Text(row.strName)}",
                string.Join(", ", row.buffElems.Select(buff => PublicUIMethod.MakeBuffString(buff, upgrade.Level))
                    .Where(gain => gain != "")),
                Text(row.desc))
            : ("", "", "");

    static (string Name, string Value, string About) SkillOf(JsonLevel skill) =>
        TableSkillBaseInfo.Instance.Get(skill.Kind) is { SkillTextKey: not "" } row
            ? (Text(row.SkillTextKey), PublicUIMethod.GetLevelString(skill.Level),
                TableSkillDetailInfo.Instance.Get(skill.Kind, skill.Level) is { } detail ? Text(detail.skill_Desc) : "")
            : ("", "", "");

    static (string Name, string Value, string About) BuffOf(JsonBuff buff) => TableStatDefineInfo.Instance.Get(buff.Kind, 0, 0) is { } stat
        ? (Text(stat.GetBuffName(0)), string.Join(", ", ((string[])[PublicUIMethod.GetSignedString(buff.Percentage / 100, "%"),
            PublicUIMethod.GetSignedString(buff.Value)]).Where(part => part != "")), "") : ("", "", "");
}
