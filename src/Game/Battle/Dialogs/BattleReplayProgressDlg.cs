namespace GaleHarbour;

/// <summary>What a phase of the battle has left of both sides. The replay goes on when it closes.</summary>
public sealed class BattleReplayProgressDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Label_Title, Button_Confirm,
        Label_Attacker, Sprite_AttackerTop_Img, Grid_Attacker_Gage, Label_Defender, Sprite_DefenderTop_Img, Grid_Defender_Gage,
    }

    Rows<GridItem_BattleProgress.Info> _attackers = null!, _defenders = null!;

    const int MostRows = 7;

    public override void BindUIControls()
    {
        BindControl<Components>();
        _attackers = BindList<GridItem_BattleProgress, GridItem_BattleProgress.Info>(Components.Grid_Attacker_Gage);
        _defenders = BindList<GridItem_BattleProgress, GridItem_BattleProgress.Info>(Components.Grid_Defender_Gage);
    }

    public override void BindUIEvents() => BindClose(Components.Button_Confirm);

    /// <param name="before">The sides as they went into the phase.</param>
    /// <param name="now">The battle after it.</param>
    public void SetUser(BattlePhase phase, PhaseRecord before, Battle now)
    {
        SetText(Components.Label_Title, Text(phase switch
        {
            BattlePhase.SeaFire => "UI_BATTLE_SEA_FIREFIGHT_RESULT",
            BattlePhase.SeaCombat => "UI_BATTLE_SEA_COMBAT_RESULT",
            BattlePhase.FortressFire => "UI_BATTLE_LANDING_FIREFIGHT_RESULT",
            _ => "UI_BATTLE_LANDING_COMBAT_RESULT",
        }));
        Put(Components.Label_Attacker, Components.Sprite_AttackerTop_Img, before.Attacker);
        Put(Components.Label_Defender, Components.Sprite_DefenderTop_Img, before.Defender);
        _attackers.SetData(Ships(before.Attacker, now.Attacker));
        _defenders.SetData(phase is BattlePhase.FortressFire or BattlePhase.LandingCombat
            ? Port(before.Defender, now.Defender) : Ships(before.Defender, now.Defender));
        // both are as high as the longer one
        InfinityGrid[] lists = [GetControl<InfinityGrid>(Components.Grid_Attacker_Gage),
            GetControl<InfinityGrid>(Components.Grid_Defender_Gage)];
        foreach (var list in lists) list.Fit(MostRows);
        var cells = lists.Select(list => list.View.Node.Get<Cell>()).OfType<Cell>().ToList();
        var high = cells.Max(cell => cell.Height);
        foreach (var cell in cells) cell.Height = high;
        Node.Get<Cell>()?.Lay();
    }

    void Put(Components name, Components image, CombatUser side)
    {
        var lord = ReplayLord.Of(side);
        SetText(name, lord.Name);
        SetSprite(image, lord.Portrait);
    }

    /// <summary>Whoever is no longer in the line has sunk.</summary>
    static IEnumerable<GridItem_BattleProgress.Info> Ships(CombatUser before, CombatUser now) =>
        from ship in before.m_ListShips
        let left = now.GetCombatShip(ship.GetShipUID())
        select new GridItem_BattleProgress.Info(
            $"{ship.ShownName()} {PublicUIMethod.GetLevelString(ship.GetShipLevel())}",
            PublicUIMethod.GetShipSpriteName(ship.GetShipKind()),
            new(left?.GetCurDurability() ?? 0, ship.m_MaxDurability), "UI_REPLAY_STATUS_SINK",
            new(left?.GetUnitCount() ?? 0, ship.GetTotalUnitCount()));

    static IEnumerable<GridItem_BattleProgress.Info> Port(CombatUser before, CombatUser now)
    {
        if (before.m_Wall.m_maxDurability > 0)
            yield return new GridItem_BattleProgress.Info(Text("BUILDING_KIND_16_NAME"), "wall",
                new(now.m_Wall.GetCurDurability(), before.m_Wall.m_maxDurability), "UI_REPLAY_STATUS_DESTROY");
        foreach (var unit in before.m_ListUnits)
            if (TableBarrackInfo.Instance.Get(unit.m_Kind) is { } row)
                yield return new GridItem_BattleProgress.Info(
                    Text(row.Name), PublicUIMethod.GetUnitSpriteName(PublicMethod.GetUnitModelKind(unit.m_Kind)),
                    new(now.m_ListUnits.Find(left => left.m_Kind == unit.m_Kind)?.m_Count ?? 0, unit.m_MaxCount), "UI_REPLAY_STATUS_WIPE");
    }
}
