namespace GaleHarbour;

/// <summary>A place to gather from: how much is left, and who gathers there.</summary>
public sealed class MultipleGatherDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Label_Title, Button_Return, Sprite_Resource, Label_Amount, Label_TotalShip, Label_Explane, Grid_GatherersList,
        Button_Gather, Label_Gather, Sprite_Gather, Button_Help,
    }

    const int MostRows = 5;

    readonly CloseLook _look = new();
    Rows<MultipleGatherGridItemInfo> _grid = null!;
    FieldObject? _selectFieldObj;
    MenuButton? _action;

    public override eGameEvent[] updateEventIDs => [eGameEvent.FleetsUpdated, eGameEvent.SeaUpdated];

    public override void BindUIControls()
    {
        _grid = BindList<MultipleGatherGridItem, MultipleGatherGridItemInfo>(Components.Grid_GatherersList);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Gather, () =>
        {
            Close();
            _action?.Tap();
        });
        BindButton(Components.Button_Help, () =>
            PublicUIMethod.OpenHelpDlg(Text("UI_GATHER_HELP_TITLE"), Text("UI_GATHER_HELP_CONTENTS"), "fish"));
    }

    public override void Open()
    {
        _selectFieldObj = FieldObject.CurFieldObject;
        base.Open();
        Refresh();
        if (!Closing && Ok(_selectFieldObj)) _look.Begin(_selectFieldObj.Middle);
    }

    public override void Close()
    {
        _look.End();
        base.Close();
    }

    /// <summary>The map knows more of the place, or no longer knows it.</summary>
    public override void Refresh()
    {
        base.Refresh();
        if (!Visible || Closing) return;
        if (!Ok(_selectFieldObj) || _selectFieldObj.occupancy != Occupancy.Resource
            || TableFieldResourceInfo.Instance.Get(_selectFieldObj.foBuild.ndtKind) is not { } row)
        {
            Close();
            return;
        }
        var (spot, there) = (FieldMenu.SpotOf(_selectFieldObj), _selectFieldObj.foBuild);
        var fleets = spot.GetFleets(FleetState.Collect).ToArray();
        SetText(Components.Label_Title, FieldMenu.WithBonus(FieldMenu.TitleOf(_selectFieldObj), there.ResourceBonusRatio));
        SetTextColor(Components.Label_Title, there.ResourceBonusRatio > 0 ? PublicUIMethod.COLOR_FIELD_RESOURCE_BONUS : Theme.Light);
        SetSprite(Components.Sprite_Resource, there.resourceType.GetSpriteName());
        SetText(Components.Label_Amount, FieldMenu.LeftAt(spot), true);
        SetText(Components.Label_TotalShip, $"{fleets.Length}/{row.limitLord}");
        // What strangers have there, only scouts find out.
        var isGuarded = there.fieldObjStatus == eFIELD_OBJECT_STATUS.eFIELD_OBJECT_STATUS_NPC_DEFENCE;
        var holder = isGuarded ? null : Array.Find(fleets, _ => !spot.HasGuildMember_InState(FleetState.Collect) && !spot.IsMyCollect());
        MultipleGatherGridItemInfo[] gatherers = isGuarded || holder != null
            ? [] : [.. fleets.Select(fleet => new MultipleGatherGridItemInfo(fleet, there.resourceType, there.ResourceBonusRatio))];
        SetActive(Components.Label_Explane, gatherers.Length == 0);
        SetText(Components.Label_Explane, holder != null
            ? PublicUIMethod.MergeGuildAndLrodName(holder.GuildName,
                Text($"UI_FIELD_RESOURCE_GATHER_OCCUPIED_ENEMY_{(holder.GuildName == "" ? "PERSONAL" : "GUILD")}_DESC"))
            : Text(isGuarded ? "UI_FIELD_RESOURCE_GATHER_GUARDED" : row.instruction));
        SetActive(Components.Grid_GatherersList, gatherers.Length > 0);
        _grid.View.Node.On = gatherers.Length > 0;
        MenuButton[] offers = [.. FieldMenu.Of(_selectFieldObj).SkipLast(1)];   // the last one leads here
        _action = holder != null ? offers.LastOrDefault() : offers.FirstOrDefault();
        SetActive(Components.Button_Gather, _action != null);
        SetText(Components.Label_Gather, _action == null ? "" : Text(_action.Text));
        SetSprite(Components.Sprite_Gather, _action?.Icon ?? "");
        _grid.SetFitting(gatherers, MostRows);
    }
}
