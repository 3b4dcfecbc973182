using Line = GaleHarbour.GridItem_BattleProgress.Info;

namespace GaleHarbour;

/// <summary>
/// What a phase of the battle has left of both sides, and after the gunfire also which ship has done what. The replay goes on when it
/// closes.
/// </summary>
public sealed class BattleReplayProgressDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Label_Title, Button_Confirm, Button_Log, Tabs,
        Button_TabResult, Button_TabAttack, Button_TabDamage, Label_TabResult, Label_TabAttack, Label_TabDamage,
        Attacker, Defender, Label_Attacker, Sprite_AttackerTop_Img, Label_AttackerSum, Grid_Attacker_Gage,
        Label_Defender, Sprite_DefenderTop_Img, Label_DefenderSum, Grid_Defender_Gage,
    }

    enum TABS { RESULT, ATTACK, DAMAGE }

    const int MostRows = 7;

    static readonly Dictionary<BattlePhase, string> _titles = new()
    {
        [BattlePhase.SeaFire] = "UI_BATTLE_SEA_FIREFIGHT_RESULT", [BattlePhase.SeaCombat] = "UI_BATTLE_SEA_COMBAT_RESULT",
        [BattlePhase.FortressFire] = "UI_BATTLE_LANDING_FIREFIGHT_RESULT", [BattlePhase.LandingCombat] = "UI_BATTLE_LANDING_COMBAT_RESULT",
    };

    readonly HashSet<long> _open = [];
    Rows<Line> _attackers = null!, _defenders = null!;
    Tabs<TABS> _tabs = null!;
    BattlePhase _phase;
    PhaseRecord _before = null!;
    CombatUser _attackerNow = null!, _defenderNow = null!;
    bool _hasRun, _oursAttack;

    public override void BindUIControls()
    {
        _attackers = BindList<GridItem_BattleProgress, Line>(Components.Grid_Attacker_Gage, Turn);
        _defenders = BindList<GridItem_BattleProgress, Line>(Components.Grid_Defender_Gage, Turn);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Confirm);
        BindButton(Components.Button_Log, () =>
        {
            if (_before is SeaFireRecord fire) BattleReplaySeaFireLogDlg.OpenFor(fire, _oursAttack);
        });
        _tabs = BindTabs(() => ShowLines(again: false), (TABS.RESULT, Components.Button_TabResult, null),
            (TABS.ATTACK, Components.Button_TabAttack, null), (TABS.DAMAGE, Components.Button_TabDamage, null));
        for (var i = 0; i < 3; i++) SetText(Components.Label_TabResult + i, Text($"UI_REPLAY_BATTLE_REPORT_TAP{i + 1}"));
    }

    /// <param name="before">The sides as they went into the phase.</param>
    /// <param name="now">The battle after it.</param>
    public void SetUser(BattlePhase phase, PhaseRecord before, Battle now)
    {
        _phase = phase;
        _before = before;
        _attackerNow = now.Attacker.Clone();
        _defenderNow = now.Defender.Clone();
        _oursAttack = now.attackMe;
        _open.Clear();
        SetText(Components.Label_Title, Text(_titles[phase]));
        SetActive(Components.Tabs, before is SeaFireRecord);
        SetActive(Components.Button_Log, before is SeaFireRecord { Steps.Count: > 0 });
        Put(Components.Label_Attacker, before.Attacker);
        Put(Components.Label_Defender, before.Defender);
        var defenderLeft = !_oursAttack;   // the player's side stands there in the fight, too
        Arrange(GetGameObject(Components.Attacker)!, GetGameObject(Components.Defender)!, defenderLeft);
        Arrange(GetControl<InfinityGrid>(Components.Grid_Attacker_Gage).View.Node,
            GetControl<InfinityGrid>(Components.Grid_Defender_Gage).View.Node, defenderLeft);
        _tabs.Choose(TABS.RESULT);
    }

    static void Arrange(Node attacker, Node defender, bool defenderLeft)
    {
        var left = Math.Min(attacker.SiblingIndex, defender.SiblingIndex);
        (defenderLeft ? defender : attacker).SiblingIndex = left;
    }

    void Put(Components name, CombatUser side)
    {
        var lord = ReplayLord.Of(side);
        SetText(name, lord.Name);
        SetSprite(name + 1, lord.Portrait);
    }

    /// <summary>Opens a lord to his ships, or closes him.</summary>
    void Turn(Line lord)
    {
        if (!_open.Remove(lord.Lord)) _open.Add(lord.Lord);
        ShowLines(again: true);
    }

    /// <param name="again">Their bars have run up before.</param>
    void ShowLines(bool again)
    {
        _hasRun = again;
        _attackers.SetData(Lines(_before.Attacker, _attackerNow, attacks: true), toStart: !again);
        _defenders.SetData(Lines(_before.Defender, _defenderNow, attacks: false), toStart: !again);
        SetText(Components.Label_AttackerSum, SumOf(_before.Attacker, _attackerNow));
        SetText(Components.Label_DefenderSum, SumOf(_before.Defender, _defenderNow));
        // both are as high as the longer one
        InfinityGrid[] lists = [GetControl<InfinityGrid>(Components.Grid_Attacker_Gage),
            GetControl<InfinityGrid>(Components.Grid_Defender_Gage)];
        foreach (var list in lists) list.Fit(MostRows);
        var cells = lists.Select(list => list.View.Node.Get<Cell>()).OfType<Cell>().ToList();
        var high = cells.Max(cell => cell.Height);
        foreach (var cell in cells) cell.Height = high;
        Node.Get<Cell>()?.Lay();
        // "Go on" lies where "Next" was, however long the lists are: so one gets through with taps at one place
        const float Low = 16;
        if (Node.Find("Sheet")?.Get<Cell>() is not { } page) return;
        (page.Corner, page.Fixed) = (new(0, -1), new(0, Low + page.Size.Y / 2));
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>
    /// Where several lords fight together, each has a line that opens to what is left of his; a monster has only itself, and nobody stands
    /// beside the lord of a port.
    /// </summary>
    IEnumerable<Line> Lines(CombatUser before, CombatUser now, bool attacks)
    {
        var several = _tabs.Chosen == TABS.RESULT && Math.Max(_before.Attacker.m_Lords.Count, _before.Defender.m_Lords.Count) > 1;
        foreach (var lord in before.m_Lords)
        {
            List<CombatShip> ships = before.m_ListShips.FindAll(ship => ship.m_lordUid == lord.m_uid);
            List<Line> lines =
            [
                .. _tabs.Chosen != TABS.RESULT ? Reports(ships)
                    : _phase < BattlePhase.FortressFire || attacks && _phase == BattlePhase.FortressFire ? Ships(ships, now)
                    : attacks ? Troops(ships, now)
                    : lord.m_uid == before.m_uid ? Port(before, now) : [],
            ];
            if (lines.Count == 0) continue;
            var folds = several && lord.Beast() == null && (attacks || _phase < BattlePhase.FortressFire);
            if (folds) yield return Head(lord, ships, now);
            if (folds && !_open.Contains(lord.m_uid)) continue;
            foreach (var line in lines)
            {
                line.HasRun |= _hasRun;
                yield return line;
            }
        }
    }

    Line Head(CombatUser lord, List<CombatShip> ships, CombatUser now)
    {
        var (name, portrait) = (ReplayLord.Of(lord).Name, ReplayLord.Of(lord).Portrait);
        var left = ships.ConvertAll(ship => now.GetCombatShip(ship.GetShipUID()));
        return new(name, portrait, new(left.Count(ship => ship != null), ships.Count))
        {
            Told = Text("UI_REPLAY_SHIPS_LEFT", left.Count(ship => ship != null), ships.Count),
            Crew = new(left.Sum(ship => ship?.GetUnitCount() ?? 0), ships.Sum(ship => ship.GetTotalUnitCount())),
            Lord = lord.m_uid, Patron = lord.m_VipLevel, IsOpen = _open.Contains(lord.m_uid), HasRun = _hasRun,
        };
    }

    static string NameOf(CombatShip ship) => ship.Beast() != null ? ship.ShownName()
        : PublicUIMethod.GetLevelAndName(ship.GetShipLevel(), ship.ShownName());

    /// <summary>Whoever is no longer in the line has sunk.</summary>
    static IEnumerable<Line> Ships(List<CombatShip> ships, CombatUser now) =>
        from ship in ships
        let left = now.GetCombatShip(ship.GetShipUID())
        select new Line(NameOf(ship), ship.Picture(), new(left?.GetCurDurability() ?? 0, ship.m_MaxDurability))
        {
            Crew = new(left?.GetUnitCount() ?? 0, ship.GetTotalUnitCount()), Gone = ship.End(),
        };

    /// <summary>Those who went ashore, whatever ship they came from.</summary>
    static IEnumerable<Line> Troops(List<CombatShip> ships, CombatUser now) =>
        from unit in ships.SelectMany(ship => ship.m_ListUnits, (ship, unit) => (Unit: unit,
            Left: now.GetCombatShip(ship.GetShipUID())?.m_ListUnits.Find(left => left.m_Kind == unit.m_Kind)?.m_Count ?? 0))
        group unit by unit.Unit.m_Kind into kind
        where TableBarrackInfo.Instance.Get(kind.Key) != null
        select Troops(kind.Key, kind.Sum(unit => unit.Left), kind.Sum(unit => unit.Unit.m_MaxCount));

    static Line Troops(int kind, int left, int most) => new(Text(TableBarrackInfo.Instance.Get(kind)!.Name),
        PublicUIMethod.GetUnitSpriteName(kind), new(left, most)) { Gone = "UI_REPLAY_STATUS_WIPE" };

    IEnumerable<Line> Port(CombatUser before, CombatUser now)
    {
        if (_phase == BattlePhase.FortressFire && before.m_Wall.m_maxDurability > 0)
            yield return new(Text("BUILDING_KIND_16_NAME"), "wall", new(now.m_Wall.GetCurDurability(), before.m_Wall.m_maxDurability))
            {
                Gone = "UI_REPLAY_STATUS_DESTROY",
            };
        foreach (var kind in before.m_ListUnits.GroupBy(unit => unit.m_Kind))
            yield return Troops(kind.Key, now.m_ListUnits.FindAll(left => left.m_Kind == kind.Key).Sum(left => left.m_Count),
                kind.Sum(unit => unit.m_MaxCount));
    }

    /// <summary>What each ship's guns have done, or what she has taken. The most of both sides fills a bar.</summary>
    IEnumerable<Line> Reports(List<CombatShip> ships)
    {
        var reports = ((SeaFireRecord)_before).Reports;
        var most = reports.Values.Max(report => Told(report).Damage);
        foreach (var ship in ships)
        {
            if (!reports.TryGetValue(ship.GetShipUID(), out var report)) continue;
            var (damage, count) = Told(report);
            var shots = string.Format(Text(_tabs.Chosen == TABS.ATTACK ? "UI_REPLAY_SHOTS" : "UI_REPLAY_HITS"), count);
            var navigator = report.masterLevel < 1 ? ""
                : PublicUIMethod.GetLevelAndName(report.masterLevel, PublicUIMethod.GetShipMateName(report.masterKind));
            yield return new(NameOf(ship), ship.Picture(), new(damage, most))
            {
                Told = $"{damage:N0}", Note = $"{shots}\n{navigator}".TrimEnd(),
            };
        }
    }

    (int Damage, int Count) Told(SeaFireSumReport report) => _tabs.Chosen == TABS.ATTACK
        ? (report.sum_FireDamage, report.sum_FireCount) : (report.sum_HitDamage, report.sum_HitCount);

    /// <summary>A side in one figure; before a port its troops count too.</summary>
    string SumOf(CombatUser before, CombatUser now)
    {
        if (_tabs.Chosen == TABS.RESULT)
        {
            var port = _phase >= BattlePhase.FortressFire;
            return Text(before.Beast() != null ? "UI_REPLAY_BROOD_LEFT" : "UI_REPLAY_HANDS_LEFT",
                port ? now.GetTotalUnitCount() : now.GetShipUnitCount(),
                before.m_ListShips.Sum(ship => ship.GetTotalUnitCount()) + (port ? before.m_ListUnits.Sum(unit => unit.m_MaxCount) : 0));
        }
        return string.Format(Text(_tabs.Chosen == TABS.ATTACK ? "UI_REPLAY_DAMAGE_DEALT" : "UI_REPLAY_DAMAGE_TAKEN"),
            before.m_ListShips.Sum(ship => ((SeaFireRecord)_before).Reports.TryGetValue(ship.GetShipUID(), out var report)
                ? Told(report).Damage : 0));
    }
}
