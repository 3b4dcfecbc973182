namespace GaleHarbour;

/// <summary>One sea on the map of all: the port of its ruler, which is there only while the camera sees it.</summary>
public sealed class WorldMapObject : Component, IClicked
{
    const float Look = 0.3f, Wide = 2, High = 1.5f, Overhang = 1;
    /// <summary>The sign has two lines, and must not cover the quay.</summary>
    const float Nearer = 0.25f;
    const int HighestCastle = 30;

    GridItem_ServerList.Info _sea = null!;
    Node? _model;
    WorldMapPlate? _plate;

    public bool IsHome => _sea.IsHome;

    public void Show(GridItem_ServerList.Info sea)
    {
        _sea = sea;
        Node.Layer = (int)Layer.C1;
        var touch = Node.Add<BoxShape>();
        (touch.Center, touch.Size) = (new(Wide / 2, High / 2, Wide / 2), new(Wide, High, Wide));
        Call(UpdateView, 0, Look);
    }

    void UpdateView()
    {
        var seen = GameCameraController.Instance?.IsInGameCameraViewFrustum(
            Box.Around(Node.Pos + new Vector3(Wide / 2, High / 2, Wide / 2), new(Wide + 2 * Overhang, High, Wide + 2 * Overhang))) == true;
        if (!seen) Hide();
        else if (_model == null) ShowModel();
    }

    void ShowModel()
    {
        var castle = KIND_OBJ.F_Castle_Lv01 + Math.Clamp(_sea.MaxLevel, 1, HighestCastle) - 1;
        _model = RecycleManager.Instance.AcquireInstance(KindId.GetKindValue(castle));
        if (_model == null) return;
        _model.SetParent(Node, keepWorld: false);
        _model.LocalPos = default;
        _model.SetLayerDeep(Node.Layer);
        _model.On = true;
        if (_plate == null && Assets.Load<Node>("UI/Prefabs/" + nameof(WorldMapPlate))?.Clone(Node) is { } sign)
        {
            sign.LocalPos = Node.ToLocal((_model.Find("DM_IsleNamePlate") ?? _model).Pos) - new Vector3(Nearer, 0, Nearer);
            sign.SetLayerDeep(Layers.C4);
            (_plate = sign.Add<WorldMapPlate>()).Owner = UIFormManager.Instance;
        }
        _plate?.Show(_sea);
    }

    public void Hide()
    {
        _plate?.Node.On = false;
        if (_model == null) return;
        RecycleManager.Instance.ReleaseInstance(_model.Get<RecycleProp>()!.kind, _model);
        _model = null;
    }

    public void OnClick()
    {
        PublicSoundMethod.PlayClickCommon();
        GameCameraController.Instance?.SetTargetPos(Node.Pos);
        if (_sea.IsHome) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_WORLDMAP_DONT_MOVE_SERVER"));
        else if (_sea.IsFull)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("ERROR_DONT_MOVE_INTEGRATION_COUNT"), PublicUIMethod.GetServerName(_sea.Id)));
        else if (GridItem_ServerList.HasPermit) GridItem_ServerList.MoveTo(_sea.Id);
        else PublicUIMethod.SetPopUpAlarmMsg(GridItem_ServerList.NeedsPermit);
    }
}
