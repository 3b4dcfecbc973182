namespace GaleHarbour;

/// <summary>The players whose words are not shown. Any number of them can be heard again at once.</summary>
public sealed class UserBlockDlg : UIForm
{
    public enum Components { Label_Title, Button_Return, Button_Blue_001, Infinity_Grid_Script, Label_Empty }

    readonly HashSet<long> _picked = [];
    Rows<BlockList.BlockMember> _gridBlockUser = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.BlockListUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => ShowBlocked();

    public override void BindUIControls()
    {
        _gridBlockUser = BindList<GridItem_BlockUser, BlockList.BlockMember>(Components.Infinity_Grid_Script, Pick);
    }

    public override void BindUIEvents() => BindButton(Components.Button_Blue_001, Unblock);

    public override void Open()
    {
        base.Open();
        ShowBlocked();
    }

    void ShowBlocked()
    {
        _picked.Clear();
        SetActive(Components.Label_Empty, BlockList.Instance.Members.Count == 0);
        Node.Get<Cell>()?.Lay();
        _gridBlockUser.SetData(BlockList.Instance.Members, toStart: false);
        Grey(Components.Button_Blue_001, true);
    }

    public bool IsPicked(BlockList.BlockMember member) => _picked.Contains(member.userID);

    void Pick(BlockList.BlockMember member)
    {
        if (!_picked.Remove(member.userID)) _picked.Add(member.userID);
        Grey(Components.Button_Blue_001, _picked.Count == 0);
        _gridBlockUser.RefreshRows();
    }

    void Unblock()
    {
        PublicSoundMethod.PlayBlockSound(false);
        SendBytes(b => b.GS_BLOCKUSER_REMOVE_REQ(_picked));
    }
}
