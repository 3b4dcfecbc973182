namespace GaleHarbour;

/// <summary>A ring of its own over something of the sea map, for as long as there is something to do or to see.</summary>
public sealed class SeaRing
{
    N3DWorkInfoDlg? _ring;
    N3DWorkInfo? _info;

    // it may have gone by itself, and serve others now
    bool IsThere => Ok(_ring) && _ring.Node.On && ReferenceEquals(_ring.WorkInfo, _info);

    public N3DWorkInfoDlg? Show(N3DWorkInfo info, FieldType sea, Vector3 at)
    {
        Hide();
        _ring = UIFormManager.Instance.InstantiateUIForm3DPosition_from_recycler<N3DWorkInfoDlg>(KIND_OBJ.UI_N3DWorkInfoDlg,
            FieldMapManager.Get(sea)?.Node, at);
        _ring?.SetWorkInfo(_info = info);
        _ring?.Node.Get<Panel>()?.Depth = 1;   // before the names of what lies close by
        return _ring;
    }

    public N3DWorkInfoDlg.WorkInfoFlag Shown => IsThere ? _info!.Flag : N3DWorkInfoDlg.WorkInfoFlag.None;

    public void Hide()
    {
        if (IsThere) RecycleManager.Instance.ReleaseInstance(KindId.GetKindValue(KIND_OBJ.UI_N3DWorkInfoDlg), _ring!.Node);
        (_ring, _info) = (null, null);
    }
}
