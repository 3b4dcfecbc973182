using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The wounded, and what it costs to cure them.</summary>
public sealed class HospitalDlg : UIForm
{
    public enum Components
    {
        Grid_Watchlist, Button_ImmCare, Button_Care, Button_Return, Label_Wounded, Label_Alarm, Label_Time, Sheet_Requirement,
        Label_ImmCare, Label_GoldNum, Label_Care,
    }

    Rows<GridItem_HospitalUnitInfo> _wounded = null!;

    public OrderDesk Desk { get; private set; } = null!;

    static Hospital Hospital => User.Instance.Hospital_;

    /// <summary>The hospital that the player has tapped.</summary>
    long _tapped;

    /// <summary>Where the surgeons are at work; else that hospital, or another one while it is being upgraded.</summary>
    long Building
    {
        get
        {
            var port = Territory.Instance;
            var cured = port.Works.GetWorkInfoFromCommandType(eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE)?.TARGET_IDX
                ?? port.Results.GetWorkRewardStandbyByCommandType(eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE)?.TARGET_IDX;
            return cured ?? port.BuildingDic.Values.Where(house => house.i32BuildKind == KIND_BUILD_HOSPITAL).Select(house => house.i64IDX)
                .OrderByDescending(port.Works.CheckAreadyRegistWork).ThenByDescending(id => id == _tapped).FirstOrDefault();
        }
    }

    /// <summary>Asks the server who is hurt, and opens the dialog when there is anybody, be it under the surgeons' hands.</summary>
    public static void Visit(long hospital) => Ask(b => b.GS_HOSPITAL_GET_REQ(), _ =>
    {
        if (!Hospital.HasPatient()) Refuse("UI_HOSPITAL_MESSAGE_NO_INJURED_TROOP");
        else if (UIFormManager.Instance.OpenUIForm<HospitalDlg>() is { } dialog)
        {
            dialog._tapped = hospital;
            dialog.Refresh();
        }
    });

    public override eGameEvent[] updateEventIDs => OrderDesk.Events;
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if ((changes.GetValueOrDefault(eGameEvent.BuildingDataUpdated) & (long)eGameEvent.Building_Hospital) != 0) Fill();
        else Refresh();
    }

    public override void BindUIControls()
    {
        _wounded = BindList<GridItem_HospitalUnit, GridItem_HospitalUnitInfo>(Components.Grid_Watchlist);
    }

    public override void BindUIEvents() => Desk = new(this)
    {
        Order = Components.Button_Care, OrderText = Components.Label_Care, Verb = "UI_HOSPITAL_BUTTON_CURE",
        Time = Components.Label_Time,
        Now = Components.Button_ImmCare, Gold = Components.Label_GoldNum, Needs = Components.Sheet_Requirement,
        Makes = [eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE],
        Target = () => Building,
        Price = () => Chosen.Any() ? OrderPrice.OfCure(Chosen, Buyer.Me) : null,
        Send = Cure,
        Sound = () => PublicSoundMethod.PlaySelectBuilding(KIND_BUILD_HOSPITAL),
    };

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_ImmCare, Text("UI_HOSPITAL_BUTTON_CURE_BY_CASH"));
        _wounded.SetData([]);
        Fill();
    }

    IEnumerable<(NrBarrackDataInfo, int)> Chosen => Rows.Where(row => row.actionCount > 0).Select(row => (row.Unit, row.actionCount));
    IEnumerable<GridItem_HospitalUnitInfo> Rows => _wounded;

    /// <summary>
    /// Of each kind as many are chosen as the stocks can pay for, or as the player has chosen before, and together no more than find a
    /// place; when there is none at all, the answer to the order says so.
    /// </summary>
    void Fill()
    {
        var before = Rows.ToDictionary(row => row.Unit.Kind, row => row.actionCount);
        var places = ((bool[])[false, true]).ToDictionary(immortal => immortal,
            immortal => PublicMethod.GetFreePlaces(immortal) is > 0 and var free ? free : long.MaxValue);
        var rows = GridItem_HospitalUnitInfo.Of(Hospital.Units.Select(unit => (unit.Key, unit.Value.Hurt)), Refresh);
        foreach (var row in rows)
        {
            var (can, cannot) = (0, row.crewCount + 1);
            while (cannot - can > 1)
                if ((can + cannot) / 2 is var some && OrderPrice.OfCure([(row.Unit, some)], Buyer.Me).Lack(Buyer.Me) == R_OK)
                    can = some;
                else cannot = some;
            var wanted = before.TryGetValue(row.Unit.Kind, out var chosen) ? Math.Min(chosen, row.crewCount) : can;
            var immortal = PublicMethod.IsImmortal(row.Unit.Kind);
            places[immortal] -= row.actionCount = (int)Math.Min(wanted, places[immortal]);
        }
        SetActive(Components.Label_Alarm, rows.Count == 0);
        SetText(Components.Label_Alarm, Text(Hospital.HasPatient()
            ? "ERROR_HOSPITAL_NOT_COMPLETE_CURE" : "UI_HOSPITAL_MESSAGE_NO_INJURED_TROOP"));
        _wounded.SetData(rows);
        Refresh();
    }

    public override void Refresh()
    {
        var (chosen, hurt) = (Rows.Sum(row => row.actionCount), Hospital.GetTotalNotCureUnit());
        SetText(Components.Label_Wounded, string.Format(Text("UI_HOSPITAL_CURRENT_INJURED_TROOP_COUNT_FORMAT"),
            $"{chosen:N0}", $"{hurt:N0}"));
        Desk.Refresh();
    }

    bool Cure(bool now)
    {
        var (user, price, chosen) = (User.Instance, OrderPrice.OfCure(Chosen, Buyer.Me), Rows.Where(row => row.actionCount > 0).ToList());
        return SendBytes(b => b.GS_WORK_HOSPITAL_SET_REQ(Building, price.Bread, Wood: price.Wood, Iron: price.Iron, Silver: price.Silver,
            ImmediatelyComplete: (sbyte)(now ? 1 : 0), UnitKind: chosen.Select(row => row.Unit.Kind),
            UnitCount: chosen.Select(row => row.actionCount), Asset: b.ASSET(user.Bread, user.Wood, 0, user.Silver, user.Gold)));
    }
}
