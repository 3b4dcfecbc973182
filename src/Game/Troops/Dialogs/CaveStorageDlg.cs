namespace GaleHarbour;

/// <summary>Troops who wait in the cave because the camp is full: those for whom there is room now can be sent there.</summary>
public sealed class CaveStorageDlg : UIForm
{
    public enum Components { Button_Return, Grid_Crew, Label_LairPirate, Label_LairTough, Label_TavernPirate, Label_TavernTough,
        Button_Storage }

    Rows<GridItem_HospitalUnitInfo> _waiting = null!;

    static Cave Cave => User.Instance.Cave_;

    public override eGameEvent[] updateEventIDs => [eGameEvent.CaveStorage];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Fill();

    public override void BindUIControls() => _waiting = BindList<GridItem_HospitalUnit, GridItem_HospitalUnitInfo>(Components.Grid_Crew);

    public override void BindUIEvents() => BindButton(Components.Button_Storage, OnClick_Storage);

    public override void Open()
    {
        base.Open();
        Fill();
        SendBytes(b => b.GS_CAVE_STORAGE_GET_REQ());
    }

    IEnumerable<GridItem_HospitalUnitInfo> Rows => _waiting;
    int Chosen(bool immortal) => Rows.Where(row => PublicMethod.IsImmortal(row.Unit.Kind) == immortal).Sum(row => row.actionCount);

    /// <summary>As many are chosen as find a place in the camp, or as the player has chosen before.</summary>
    void Fill()
    {
        var before = Rows.ToDictionary(row => row.Unit.Kind, row => row.actionCount);
        var rows = GridItem_HospitalUnitInfo.Of(Cave.Stored.Select(unit => (unit.Key, unit.Value)), Refresh);
        foreach (var family in rows.GroupBy(row => PublicMethod.IsImmortal(row.Unit.Kind)))
        {
            var (fed, places) = Camp(family.Key);
            var free = Math.Max(0, places - fed);
            foreach (var row in family)
                free -= row.actionCount = Math.Min(before.GetValueOrDefault(row.Unit.Kind, free), Math.Min(free, row.crewCount));
        }
        _waiting.SetData(rows);
        Refresh();
    }

    /// <summary>Who is in the camp, or aboard and fed there, against the places that it has.</summary>
    static (int Fed, int Places) Camp(bool immortal) => ((int)Territory.Instance.Fed(immortal), (int)PublicMethod.GetCampRoom(immortal));

    bool Fits(bool immortal) => Camp(immortal) is var (fed, places) && (Chosen(immortal) == 0 || fed + Chosen(immortal) <= places);

    public override void Refresh()
    {
        foreach (var (immortal, cave, camp) in ((bool, Components, Components)[])[(false, Components.Label_LairPirate,
            Components.Label_TavernPirate), (true, Components.Label_LairTough, Components.Label_TavernTough)])
        {
            var (name, (fed, places), chosen) =
                (Text(immortal ? "UI_TROOP_IMMORTAL_TITLE" : "UI_REVIEWINGSTAND_TROOP_TAP"), Camp(immortal), Chosen(immortal));
            Write(cave, Cave.GetTotalStorageCaveUnitCount(immortal) - chosen, (int)PublicMethod.GetCaveMaxExceed(immortal), false);
            Write(camp, fed + chosen, places, !Fits(immortal));

            void Write(Components label, int count, int most, bool over)
            {
                SetText(label, $"{name} {count:N0} / {most:N0}");
                SetTextColor(label, over ? Theme.Bad : Theme.Ink);
            }
        }
        SetSpriteGray(Components.Button_Storage, !CanSend);
    }

    static bool HasRoom => Cave.Stored.Any(unit =>
        unit.Value > 0 && Camp(PublicMethod.IsImmortal(unit.Key)) is var (fed, places) && fed < places);

    bool CanSend => Chosen(false) + Chosen(true) > 0 && Fits(false) && Fits(true);

    void OnClick_Storage()
    {
        if (!CanSend)
        {
            Refuse(Fits(false) && Fits(true) && HasRoom ? "ERROR_CAVE_NOBODY_CHOSEN" : "UI_MEALPLACE_TROOP_FULL_MESSAGE_05");
            return;
        }
        Ask(b => b.GS_POP_CAVE_STORAGE_UNIT_REQ(PopUnit: Rows.Where(row => row.actionCount > 0).Select(row =>
            b.UNIT(row.Unit.Kind, row.actionCount))), _ => Close());
    }
}
