using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The torpedo works: one torpedo at a time, and no more than it can store.</summary>
public sealed class TorpedoProduceDlg : UIForm
{
    public enum Components
    {
        Button_Return, Button_DetailInfo, Label_Have, Label_Name, Label_Description,
        Grid_Tier, Button_Hire, Label_Hire, Label_Time, Sprite_Clock, Label_Alarm, PortraitOffset, Sheet_Requirement, Slider_Timeleft,
        Label_TimeLeft, TimeLeft, Takes,
    }

    Rows<TorpedoGridItemInfo> _torpedoes = null!;
    TerritoryBuilding? _works;
    NrBuildingDataInfo? _level;

    TorpedoGridItemInfo? Chosen => _torpedoes.Chosen;
    public OrderDesk Desk { get; private set; } = null!;

    public override eGameEvent[] updateEventIDs => [.. OrderDesk.Events, eGameEvent.TorpedoProduce];

    public override void BindUIControls() => _torpedoes = BindList<TorpedoGridItem, TorpedoGridItemInfo>(Components.Grid_Tier, ShowChosen);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_DetailInfo, () => { if (Chosen != null) TorpedoDetailDlg.Show(Chosen.unitElem.Kind); });
        Desk = new(this)
        {
            Order = Components.Button_Hire, OrderText = Components.Label_Hire, Verb = "UI_COMMON_MONSTER_SHARK_SUMMONS",
            Time = Components.Label_Time,
            Needs = Components.Sheet_Requirement, Busy = Components.Label_Alarm,
            Running = Components.TimeLeft, Bar = Components.Slider_Timeleft, Left = Components.Label_TimeLeft,
            Makes = [eCOMMAND_TYPE.SUMMON_TORPEDO],
            Target = () => _works?.idx ?? 0,
            Price = () => Chosen == null ? null : OrderPrice.OfTorpedo(Chosen.unitElem),
            Conditions = Conditions,
            Allows = _ => HasRoom(),
            Send = _ => Territory.Instance.Send_GS_COMMAND_REQ_Torpedo(Chosen!.unitElem.Kind, Chosen.unitElem.Torpedo_Unlock_BuildingLevel,
                _works!.posIndex),
            Sound = () => PublicSoundMethod.PlaySummonTorpedoSound(),
            FindItem = _ => PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MESSAGE_MONSTER_POTION_GAIN")),
        };
        SetText(Components.Label_Alarm, Text("ERROR_NOW_BUILDING"));
    }

    public override void Open()
    {
        _works = TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_TORPEDO)?.BuildingData;
        _level = _works == null ? null : TableBuildingInfo.Instance.Get(_works.kind, _works.Level, _works.SubLevel);
        base.Open();
        if (_level == null)
        {
            Close();
            return;
        }
        List<TorpedoGridItemInfo> rows =
            [.. TableTorpedoInfo.Instance.GetAll().Values.Select(row => new TorpedoGridItemInfo(row, _works!.Level))];
        _torpedoes.SetData(rows);
        if (rows.Count == 0) return;
        var making = Desk.IsMaking ? Territory.Instance.Works.GetWorkInfoByTargetIDX(_works!.idx)!.KIND : 0;
        var first = rows.Find(row => row.unitElem.Kind == making) ?? rows.FindLast(row => row.CanSummon) ?? rows[0];
        _torpedoes.Choose(first);
        _torpedoes.JumpOnTarget(first, center: true);
    }

    void ShowChosen(TorpedoGridItemInfo row)
    {
        SetSprite(Components.PortraitOffset, row.Picture);
        SetSpriteGray(Components.PortraitOffset, !row.CanSummon);
        var item = TableItemInfo.Instance.Get(PublicMethod.GetTorpedoItemKind(row.unitElem.Kind));
        SetText(Components.Label_Name, Text(item?.itemName ?? row.unitElem.Name));
        SetText(Components.Label_Description, Text(item?.itemInstruction ?? ""));
        Refresh();
    }

    // ---- what it takes

    IEnumerable<Requirement> Conditions()
    {
        if (!Chosen!.CanSummon)
            yield return Requirement.Building(KIND_BUILD_TORPEDO, Chosen.unitElem.Torpedo_Unlock_BuildingLevel);
    }

    bool HasRoom()
    {
        var (held, room) = (PublicMethod.GetAllTorpedoCount(), _level!.Room);
        if (held < room) return true;
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("ERROR_MONSTER_SHARK_MAXHOLD_OVER"), held, room));
        return false;
    }

    public override void Refresh()
    {
        if (!Visible || Chosen == null || _works == null) return;
        var held = Inventory.Instance.GetItemKindNum(PublicMethod.GetTorpedoItemKind(Chosen.unitElem.Kind));
        SetText(Components.Label_Have,
            string.Format(Text("UI_MONSTER_SHARK_CURRENT_ITEM_COUNT"), $"{held:N0}"));
        SetActive(Components.Takes, !Desk.IsMaking);   // the same button calls it off, at once
        Desk.Refresh();
    }
}
