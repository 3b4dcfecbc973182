using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The prisoners: they go home for a ransom, or change sides after some talks.</summary>
public sealed class POWcampDlg : UIForm
{
    public enum Components
    {
        Button_Return, Button_Change, Button_Convert, Label_Name, Grid_Tier, Label_NeedBread, Label_NeedWood, Label_NeedSilver,
        Slider_Hire, Button_Minus, Button_Plus, Input_Recruit, Label_Change, Label_Convert, Label_Time, Sprite_Portrait,
    }

    Rows<GridItem_POWCampInfo> _kinds = null!;
    CountChooser _count = null!;

    GridItem_POWCampInfo? Chosen => _kinds.Chosen;
    public OrderDesk Desk { get; private set; } = null!;

    static POWCamp Camp => User.Instance.POWCamp_;
    static bool IsBusy =>
        Territory.Instance.GetBuildInfo(KIND_BUILD_POWCAMP) is not { } camp
        || Territory.Instance.Works.GetWorkInfoByTargetIDX(camp.i64IDX) != null;

    /// <summary>Asks the server who is held, and opens the dialog when there is anybody.</summary>
    public static void Visit() => Ask(b => b.GS_POW_CAMP_GET_REQ(), _ =>
    {
        if (Camp.HasPow())
        {
            UIFormManager.Instance.OpenUIForm<POWcampDlg>();
            return;
        }
        Refuse("UI_POWCAMP_MESSAGE_NO_PRISONER");
    });

    public override eGameEvent[] updateEventIDs => OrderDesk.Events;
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if ((changes.GetValueOrDefault(eGameEvent.BuildingDataUpdated) & (long)eGameEvent.Building_Powcamp) != 0) Fill();
        else Refresh();
    }

    public override void BindUIControls()
    {
        _kinds = BindList<GridItem_POWCamp, GridItem_POWCampInfo>(Components.Grid_Tier, ShowChosen);
        _count = new(this, Components.Slider_Hire, Components.Button_Minus, Components.Button_Plus, Components.Input_Recruit, Refresh);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Change, OnClick_Change);
        Desk = new(this)
        {
            Order = Components.Button_Convert, OrderText = Components.Label_Convert, Verb = "UI_POWCAMP_BUTTON_CONVERT",
            Time = Components.Label_Time,
            Makes = [eCOMMAND_TYPE.POWCAMP_COAX_TYPE],
            Target = () => Territory.Instance.GetBuildInfo(KIND_BUILD_POWCAMP)?.i64IDX ?? 0,
            Price = () => Chosen == null || _count.Count < 1 ? null : OrderPrice.OfPersuasion(Chosen.Unit, (int)_count.Count, Buyer.Me),
            Send = _ => SendBytes(b => b.GS_WORK_POWCAMP_SET_REQ([b.UNIT(Chosen!.Unit.Kind, (int)_count.Count)])),
            Sound = () => PublicSoundMethod.PlayBarrackTrainSound(Chosen!.Unit.Kind),
        };
    }

    public override void Open()
    {
        base.Open();
        const int Lesson = (int)eTUTORIAL_TYPE.POWCAMP;   // it leads here, and who has come by himself needs it no more
        if (!TutorialManager.Instance.HasClearTutorial(Lesson)) TutorialManager.Instance.CompleteTutorialForce(Lesson);
        Fill();
    }

    /// <summary>An empty camp has nothing to show.</summary>
    void Fill()
    {
        var (before, chosen) = (Chosen?.Unit.Kind ?? 0, _count.Count);
        List<GridItem_POWCampInfo> rows = [];
        foreach (var (kind, count) in Camp.Units)
            if (count > 0 && TableBarrackInfo.Instance.Get(kind) is { } unit) rows.Add(new(unit, count));
        _kinds.SetData(rows);
        if (rows.Count == 0) Close();
        else if (rows.Find(row => row.Unit.Kind == before) is { } same)
        {
            _kinds.Choose(same);
            if (chosen > 0) _count.Set(Math.Min(chosen, same.Count), same.Count);   // the player's own number
            Refresh();
        }
        else
        {
            _kinds.Choose(rows[0]);
            if (before == 0) return;
            _count.Set(0, rows[0].Count, least: 0);   // whoever is next goes nowhere unasked
            Refresh();
        }
    }

    void ShowChosen(GridItem_POWCampInfo row)
    {
        SetPortrait_Pirate(Components.Sprite_Portrait, row.Unit.Kind);
        SetText(Components.Label_Name, Text(row.Unit.Name));
        _count.Kind = row.Unit.Kind;
        _count.Set(row.Count, row.Count);
        Refresh();
    }

    public override void Refresh()
    {
        if (Chosen is not { Unit: var unit }) return;
        var ransom = OrderPrice.Ransom(unit, (int)_count.Count, Buyer.Me);
        SetText(Components.Label_NeedBread, ransom.Bread, true);
        SetText(Components.Label_NeedWood, ransom.Wood, true);
        SetText(Components.Label_NeedSilver, ransom.Silver, true);
        Grey(Components.Button_Change, IsBusy || _count.Count < 1);
        Desk.Refresh();
    }

    void OnClick_Change()
    {
        if (Chosen == null || _count.Count < 1 || IsBusy) return;
        const int ForRansom = 1;
        PublicSoundMethod.PlayBarrackTrainSound(Chosen.Unit.Kind);
        Ask(b => b.GS_POW_CAMP_CONVERSION_REQ(ForRansom, [Chosen.Unit.Kind], [(int)_count.Count]), _ => MeanAnew());
    }
}
