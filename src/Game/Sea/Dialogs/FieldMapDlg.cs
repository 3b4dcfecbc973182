namespace GaleHarbour;

/// <summary>Over the chart of the sea: the signs of the own isle and fleets, of towns and of kept places, a list of the towns, and the way back.</summary>
public sealed class FieldMapDlg : UIForm
{
    public enum Components { Markers, Marker, Marker_Icon, Marker_Name, Button_Return, Button_City, City_Info, Grid_ServerList }

    /// <summary>Seen from further away the chart has no room for names.</summary>
    const float NamesUntil = 0.95f;

    static readonly Color _ink = Color.Hex("33241A");

    readonly record struct Sign(Node Node, Label Name, Func<Vector3> Place);

    readonly List<Sign> _signs = [];
    readonly List<Rect> _taken = [];

    Rows<GridItem_FieldMapCity.Info> _towns = null!;

    public override void BindUIControls()
    {
        BindControl<Components>();
        _towns = BindList<GridItem_FieldMapCity, GridItem_FieldMapCity.Info>(Components.Grid_ServerList);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, () => GameMain.Instance.ChangeStage(typeof(FieldStage)));
        BindButton(Components.Button_City, () => SetActive(Components.City_Info, !IsActive(Components.City_Info)));
    }

    public override void Init() => IsStatic = true;

    public override void Open()
    {
        base.Open();
        SetActive(Components.City_Info, false);
        foreach (var sign in _signs) sign.Node.Destroy();
        _signs.Clear();
        if (FieldMapManager.Get(FieldType.PVP) is not { } sea) return;

        var towns = sea.fMap.Ports.Select(port =>
            (Row: TableTradeCityInfo.Instance.Get(port.Key), At: PublicUIMethod.GetFinalCamPos((int)port.Value.X, (int)port.Value.Y)))
            .Where(town => town.Row != null).Select(town => new GridItem_FieldMapCity.Info(Text(town.Row!.Name), town.At))
            .OrderBy(town => town.Away).ToArray();
        _towns.SetData(towns);
        foreach (var town in towns) Add("anchor", town.Name, () => town.Place);
        foreach (var place in User.Instance.Bookmarks.Places) Add("flag", place._Name, () => PublicUIMethod.GetFinalCamPos(place._iPosX, place._iPosY));
        foreach (var fleet in Fleets.Mine)
            if (fleet.Sea == FieldType.PVP && !Fleets.IsHidden(fleet)) Add("ship", "", fleet.GetPlace);
        Add("house", "", () => PublicUIMethod.GetHomeCamPos(FieldType.PVP));
        PlaceSigns();
    }

    void Add(string icon, string name, Func<Vector3> place)
    {
        var node = GetGameObject(Components.Marker)!.Clone(GetGameObject(Components.Markers));
        node.Find(nameof(Components.Marker_Icon))!.Get<Sprite>()!.SpriteName = icon;
        var label = node.Find(nameof(Components.Marker_Name))!.Get<Label>()!;
        (label.Text, label.Color) = (name, _ink);
        node.On = true;
        Controls.OnClick(node, _ => User.Instance.ForceMoveFieldStage(FieldType.PVP, place()));
        _signs.Add(new(node, label, place));
    }

    protected override void LateFrame() => PlaceSigns();

    void PlaceSigns()
    {
        if (GameCameraController.Instance is not { } rig || rig.GetCamera(GameCameraController.CameraLayerType.C0) is not { } chart
            || UiCamera.Main is not { } ui) return;
        foreach (var sign in _signs)
            sign.Node.Pos =
                ui.Camera.ScreenToWorld(chart.WorldToScreen(FieldMapContoller.TransformToFieldMap(sign.Place()))
                    with { Z = ui.Camera.WorldToScreen(sign.Node.Pos).Z });
        PlaceNames(rig.GetCurComponent()?.NowZoom < NamesUntil);
    }

    /// <summary>Below its sign, or above where there is no room; a name that would lie over others is left out.</summary>
    void PlaceNames(bool showsNames)
    {
        const float Icon = 46, Away = 40, High = 26;
        _taken.Clear();
        foreach (var sign in _signs) _taken.Add(new(sign.Node.LocalPos.X - Icon / 2, sign.Node.LocalPos.Y - Icon / 2, Icon, Icon));
        foreach (var sign in _signs)
        {
            var (middle, wide, shown) = (sign.Node.LocalPos, sign.Name.PrintedSize.X, false);
            foreach (var up in (ReadOnlySpan<float>)[-Away, Away])
            {
                if (!showsNames || shown) continue;
                var place = new Rect(middle.X - wide / 2, middle.Y + up - High / 2, wide, High);
                if (!IsFree(place)) continue;
                _taken.Add(place);
                sign.Name.Node.LocalPos = new(0, up, sign.Name.Node.LocalPos.Z);
                shown = true;
            }
            sign.Name.Node.On = shown;
        }
    }

    bool IsFree(Rect place)
    {
        foreach (var other in _taken)
            if (other.Cut(place) is { Width: > 0, Height: > 0 }) return false;
        return true;
    }
}
