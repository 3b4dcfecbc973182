namespace GaleHarbour;

/// <summary>Sends a boat to the alliance's cellar, with resources or for them.</summary>
public abstract class GuildDepotForm : GuildForm
{
    public enum Components
    {
        Back_Collider, Button_x, Label_Title, Label_Oneday, Label_Bread, Label_Wood, Label_Silver, Slider_Bread, Slider_Wood, Slider_Silver,
        Button_Sprite_Sub_01, Button_Sprite_Sub_02, Button_Sprite_Sub_03, Button_Sprite_Add_01, Button_Sprite_Add_02, Button_Sprite_Add_03,
        Input_Bread, Input_Wood, Input_Silver, Button_Storage, Label_Storage,
    }

    /// <summary>The buttons go through the whole in so many taps.</summary>
    const int Taps = 10;

    readonly CountChooser[] _amounts = new CountChooser[3];
    (int X, int Y) _depot;

    protected static ASSET Stored => GuildManager.Instance.GetDepotAsset(User.Instance.UID) ?? new();
    protected AllyFreight Chosen => new(_amounts[0].Count, _amounts[1].Count, _amounts[2].Count);

    /// <summary>How the boat sails.</summary>
    protected abstract eFIELD_MOVE_GOTO Way { get; }
    protected abstract string Caption { get; }
    /// <summary>The most of bread, wood and silver, with what is chosen of the others.</summary>
    protected abstract AllyFreight Most { get; }
    protected virtual string About => "";

    public override void BindUIControls()
    {
        for (var i = 0; i < _amounts.Length; i++)
            _amounts[i] = new(this, Components.Slider_Bread + i, Components.Button_Sprite_Sub_01 + i, Components.Button_Sprite_Add_01 + i,
                Components.Input_Bread + i, ShowAmounts);
    }

    public override void BindUIEvents() => BindButton(Components.Button_Storage, Send);

    /// <summary>What the player has chosen stays, whatever happens in the alliance meanwhile.</summary>
    public override void Refresh() { }

    protected static void OpenAt<T>(int x, int y) where T : GuildDepotForm
    {
        if (Fleets.Mine.Any(fleet => fleet.Command == GameDefine.eFIELD_COMMAND_TYPE.GUILD_DEPOT_RESOURCE))
            Refuse("ERROR_GUILD_STORAGE_USE_SHIP");
        else UIFormManager.Instance.OpenUIForm<T>()?.Set(x, y);
    }

    void Set(int x, int y)
    {
        _depot = (x, y);
        foreach (var amount in _amounts) amount.Set(0, 0, 0);
        SetText(Components.Label_Title, Text(Caption));
        SetText(Components.Label_Storage, Text(Caption));
        ShowAmounts();
    }

    void ShowAmounts()
    {
        var (most, stored) = (Most, Stored);
        long[] limits = [most.Bread, most.Wood, most.Silver], held = [stored.i64Bread, stored.i64Wood, stored.i64Silver];
        for (var i = 0; i < _amounts.Length; i++)
        {
            _amounts[i].Step = Math.Max(1, limits[i] / Taps);
            _amounts[i].Set(_amounts[i].Count, limits[i], 0);
            SetText(Components.Label_Bread + i, string.Format(Text("UI_GUILD_DEPOT_HELD"), PublicUIMethod.GetUnitizedString(held[i])));
        }
        SetText(Components.Label_Oneday, About);
        Grey(Components.Button_Storage, Chosen.IsNothing);
    }

    void Send()
    {
        var (freight, me) = (Chosen, User.Instance);
        Ask(b => b.GS_FIELD_COMMAND_REQ(0, (sbyte)GameDefine.eFIELD_COMMAND_TYPE.GUILD_DEPOT_RESOURCE, MoveType: (sbyte)Way,
            ShipIDX: new long[10], StartX: me.Field_Pos_X(FieldType.PVP), StartY: me.Field_Pos_Y(FieldType.PVP),
            EndX: _depot.X, EndY: _depot.Y, Value: [freight.Bread, freight.Wood, 0, freight.Silver, 0, 0, 0, 0, 0, 0]), _ => Close());
    }
}
