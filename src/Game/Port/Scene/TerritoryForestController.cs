namespace GaleHarbour;

/// <summary>A forest that stands in the port; a tap says what clears it, or brings the camera there.</summary>
public sealed class TerritoryForestController : Component, IClicked
{
    /// <summary>The trees turn red for a moment when the forest cannot be cleared yet.</summary>
    static readonly Color _focusColor = new(1, 150 / 255f, 155 / 255f, 1);

    Node? _trees;

    public TerritoryForest Forest { get; set; } = null!;
    /// <summary>The trees; the head-up finds its place in them.</summary>
    public Node? Model => OrNull(_trees);

    /// <summary>Lets the forest grow on its plate; none for one that is cleared.</summary>
    public static TerritoryForestController? CreateController(TerritoryForest forest, TerritoryEmptyDummy plate)
    {
        plate.EnableTouch(false);
        if (!forest.HasForest || Assets.Load<Node>($"Background/Territory/Prefabs/T_GroundPlate_{forest.Kind:d2}") is not { } ground)
            return null;
        var holder = new Node("TD_Forest", plate.Node);
        var controller = holder.Add<TerritoryForestController>();
        (controller.Forest, controller._trees) = (forest, ground.Clone(holder));
        controller._trees.On = true;
        if (controller._trees.Get<BoxShape>() is { } box)
        {
            var touch = holder.Add<BoxShape>();
            touch.Center = box.Center;
            touch.Size = box.Size;
            box.Enabled = false;
        }
        holder.SetLayerDeep(Layers.C1);
        controller.ShowFields(false);
        return controller;
    }

    /// <summary>The fields under the trees are seen when the forest has gone.</summary>
    void ShowFields(bool show)
    {
        foreach (var plate in Forest.DataInfo?.listEmptyDummyIndex ?? []) TerritoryController.Instance?.GetEmptyDummy(plate)?.Visible(show);
    }

    /// <summary>Tells the forms to hang over it what belongs there.</summary>
    public void Announce()
    {
        if (Model is { } model)
            GameEventController.Instance.PushDispatchedEvent(eGameEvent.HeadupDlgCreated_Forest,
                new UIFormManager.HeadupDlgParam_Forest(model, Forest.forestId));
    }

    public void OnClick() => Focus();

    /// <summary>Brings the camera to the forest; one that cannot be cleared yet says why, and the answer is false.</summary>
    public bool Focus()
    {
        if (Forest is { HasForest: true, CanUnlock: false })
        {
            PopUpAlarmDlg.OpenUIForm_UI_MYCITY_RESOURCE_FIELD_UNLOCK_CONDITION_MESSAGE(Forest);
            PublicSoundMethod.PlayClickFail();
            Refuse();
            return false;
        }
        UIFormManager.Instance.CloseUIForm<MainBuildSelectDlg>();   // the signs, the forest's own too, come back with that
        GameCameraController.Instance?.SetTargetPos(GameCameraController.CamComponentType.Territory, Node.Pos, 0, true);
        return true;
    }

    void Refuse()
    {
        var trees = Node.AllBelow<MeshShow>();
        var tint = new ParamSet();
        tint.Set("_Color", _focusColor);
        foreach (var tree in trees) tree.Overrides = tint;
        Tween.After(0.15f, () => trees.ForEach(tree => tree.Overrides = null), this);
    }

    /// <summary>The trees fall before the player's eyes.</summary>
    public void Clear()
    {
        const float Seconds = 0.6f;
        var plate = Node.Parent;
        GameCameraController.Instance?.SetTargetPos(GameCameraController.CamComponentType.Territory, Node.Pos);
        FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_GroundPlate_Open, plate);
        if (Node.Get<BoxShape>() is { } touch) touch.Enabled = false;
        ShowFields(true);
        TerritoryForestHeadupDlg.HideHeadupDlg(Forest.forestId);
        Tween.Scale(Node, new Vector3(1, 0.02f, 1), Seconds).Ease(Ease.InBack).OnDone(ReleaseToPool);
    }

    public void ReleaseToPool()
    {
        ShowFields(true);
        if (Model is { } model) HeadupDlg.CloseHeadup(model);
        Node.Destroy();
    }
}
