using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The prisoners: they go home for a ransom, or change sides after some talks.</summary>
public sealed class POWcampDlg : UIForm, IOrderDlg
{
    public enum Components
    {
        Button_Return, Button_Change, Button_Convert, Label_Name, Grid_Tier, Label_NeedBread, Label_NeedWood, Label_NeedSilver, Slider_Hire, Button_Minus, Button_Plus, Input_Recruit, Label_Change, Label_Convert, Label_Time, Sprite_Portrait,
    }

    InfinityGrid _kinds = null!;
    CountChooser _count = null!;
    GridItem_POWCampInfo? _chosen;

    public OrderDesk Desk { get; private set; } = null!;

    static POWCamp Camp => User.Instance.POWCamp_;
    static bool IsBusy => Territory.Instance.GetBuildInfo(KIND_BUILD_POWCAMP) is not { } camp || Territory.Instance.GetWorkInfoByTargetIDX(camp.i64IDX) != null;

    /// <summary>Asks the server who is held, and opens the dialog when there is anybody.</summary>
    public static void Visit() => Ask(b => b.GS_POW_CAMP_GET_REQ(), _ =>
    {
        if (Camp.HasPow())
        {
            UIFormManager.Instance.OpenUIForm<POWcampDlg>();
            return;
        }
        PublicSoundMethod.PlayClickFail();
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_POWCAMP_MESSAGE_NO_PRISONER"));
    });

    public override void BindUIControls()
    {
        BindControl<Components>();
        _kinds = GetControl<InfinityGrid>(Components.Grid_Tier);
        _kinds.Init<GridItem_POWCamp>();
        _count = new(this, Components.Slider_Hire, Components.Button_Minus, Components.Button_Plus, Components.Input_Recruit, Refresh);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_Change, OnClick_Change);
        Desk = new(this)
        {
            Order = Components.Button_Convert, Time = Components.Label_Time,
            Makes = [eCOMMAND_TYPE.POWCAMP_COAX_TYPE],
            Target = () => Territory.Instance.GetBuildInfo(KIND_BUILD_POWCAMP)?.i64IDX ?? 0,
            Price = () => _chosen == null || _count.Count < 1 ? null : OrderPrice.OfPersuasion(_chosen.Unit, (int)_count.Count, Buyer.Me),
            Send = _ => SendBytes(b => b.GS_WORK_POWCAMP_SET_REQ([b.UNIT(_chosen!.Unit.Kind, (int)_count.Count)])),
            Sound = () => PublicSoundMethod.PlayBarrackTrainSound(_chosen!.Unit.Kind),
        };
    }

    public override void Open()
    {
        base.Open();
        Fill();
    }

    /// <summary>An empty camp has nothing to show.</summary>
    internal void Fill()
    {
        var before = _chosen?.Unit.Kind;
        List<GridItem_POWCampInfo> rows = [.. Camp.Units.Where(unit => unit.Value > 0 && TableBarrackInfo.Instance.Get(unit.Key) != null).Select(unit => new GridItem_POWCampInfo(TableBarrackInfo.Instance.Get(unit.Key)!, unit.Value, Choose))];
        _kinds.SetData(rows);
        if (rows.Count == 0) Close();
        else Choose(rows.Find(row => row.Unit.Kind == before) ?? rows[0]);
    }

    void Choose(GridItem_POWCampInfo row)
    {
        if (_chosen != null && _chosen != row) PublicSoundMethod.PlayClickCommon();
        _chosen = row;
        foreach (var info in _kinds.DataList.Cast<GridItem_POWCampInfo>()) info.IsChosen = info == row;
        _kinds.RefreshRows();
        SetSprite(Components.Sprite_Portrait, row.Unit.KindSpriteName);
        SetText(Components.Label_Name, Text(row.Unit.Name));
        _count.Set(row.Count, row.Count);
        Refresh();
    }

    public override void Refresh()
    {
        if (_chosen is not { Unit: var unit }) return;
        var ransom = OrderPrice.Ransom(unit, (int)_count.Count, Buyer.Me);
        SetText(Components.Label_NeedBread, ransom.Bread, true);
        SetText(Components.Label_NeedWood, ransom.Wood, true);
        SetText(Components.Label_NeedSilver, ransom.Silver, true);
        Grey(Components.Button_Change, IsBusy);
        Desk.Refresh();
    }

    void OnClick_Change()
    {
        if (_chosen == null || _count.Count < 1 || IsBusy) return;
        const int ForRansom = 1;
        PublicSoundMethod.PlayBarrackTrainSound(_chosen.Unit.Kind);
        SendBytes(b => b.GS_POW_CAMP_CONVERSION_REQ(ForRansom, [_chosen.Unit.Kind], [(int)_count.Count]));
    }
}
