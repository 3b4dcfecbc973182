namespace GaleHarbour;

/// <summary>A small sign on the sea map: what a fleet carries, or what a monster or an isle gives for certain.</summary>
[Form(Kept = true, BesideOthers = true)]
public sealed class FleetStateDlg : UIForm
{
    public enum Components { Button_Menu1, Button_Menu2, Button_Bonus_Menu4, Sprite_Menu1, Sprite_Menu2, Sprite_Menu4,
        Label_Percent, Sprite_Bonus_Back, Label_Bonus }

    static readonly Dictionary<eFIELD_MOVE_GOTO, string> _cargo = new()
    {
        [eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_AI_BUY] = "icon_Move_Goods", [eFIELD_MOVE_GOTO.GOTO_BATTLE_TRADING_SHIP] = "icon_Move_Goods",
        [eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_AI_SELL] = "icon_Move_Silver",
        [eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_POPULATION_MOVE] = "icon_Move_Population",
    };

    /// <summary>How far it hangs from the first ship, or from a monster, in units of the form.</summary>
    const float FromShip = 110, FromMonster = 80;
    float _away = FromShip;

    /// <summary>Right or left of a fleet that sails down the screen; kept while it sails straight down.</summary>
    int _side = 1;

    public override void Init() => IsStatic = true;

    /// <summary>The sign belongs to what it hangs over.</summary>
    public override void BindUIEvents() => BindButton(Components.Button_Menu2, () => Node.GetAbove<FieldObject>()?.OnClick());

    protected override void LateFrame()
    {
        SceneSign.Face(Node, 0.6f, steady: 1);
        if (Node.Parent is { } fleet) KeepClear(fleet);
    }

    /// <summary>Hangs above the first ship, but beside her when the others follow there.</summary>
    void KeepClear(Node fleet)
    {
        var way = Vector3.Transform(fleet.Forward, Quaternion.Conjugate(Node.Rot));   // as the player sees it: x to the right, y up
        if (MathF.Abs(way.X) > 0.2f) _side = MathF.Sign(way.X);
        var off = way.Y >= 0 ? Vector3.UnitY : Vector3.Normalize(new Vector3(-way.Y, way.X, 0) * _side);
        Node.Pos = fleet.Pos + Vector3.Transform(off * _away * Node.LocalScale.X, Node.Rot);
    }

    void Choose(Components? shown)
    {
        _away = shown == Components.Button_Menu2 ? FromMonster : FromShip;
        foreach (var button in (ReadOnlySpan<Components>)[Components.Button_Menu1, Components.Button_Menu2, Components.Button_Bonus_Menu4])
            SetActive(button, button == shown);
    }

    public void SetFleetState(eFIELD_MOVE_GOTO MoveType)
    {
        Choose(Components.Button_Menu1);
        if (_cargo.TryGetValue(MoveType, out var icon)) SetSprite(Components.Sprite_Menu1, icon);
    }

    public void SetFleetResource(eRESOURCE_TYPE resourceType)
    {
        Choose(Components.Button_Menu1);
        SetSprite(Components.Sprite_Menu1, resourceType.GetItemSpriteName());
    }

    /// <param name="nMultipleValue">How many times the usual prize it gives.</param>
    public void SetMonsterIcon(NrItemDataInfo iteminfo, int nMultipleValue)
    {
        SetAiIsleIcon(iteminfo);
        SetActive(Components.Sprite_Bonus_Back, nMultipleValue > 1);
        SetText(Components.Label_Bonus, $"x{nMultipleValue}");
    }

    public void SetAiIsleIcon(NrItemDataInfo iteminfo)
    {
        Choose(Components.Button_Menu2);
        SetActive(Components.Sprite_Bonus_Back, false);
        SetSprite(Components.Sprite_Menu2, iteminfo.atlasName, iteminfo.itemIcon);
    }
}
