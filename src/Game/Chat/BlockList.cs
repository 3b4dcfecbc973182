namespace GaleHarbour;

/// <summary>The players whose words are not shown.</summary>
public sealed class BlockList : NrTSingleton<BlockList>
{
    public sealed record BlockMember(long userID, string guildName, string lordName, int imageID, int level, short vipLevel);

    readonly Dictionary<long, BlockMember> _blockusers = [];

    BlockList() { }

    public IReadOnlyCollection<BlockMember> Members => _blockusers.Values;
    public BlockMember? GetBlockMemberInfo(long userID) => _blockusers.GetValueOrDefault(userID);
    public bool HasBlocked(long userID) => _blockusers.ContainsKey(userID);
    public void ClearBlockList() => _blockusers.Clear();

    public void AddToBlockList(Fb.BLOCKUSER_INFO table) => _blockusers.TryAdd(table.BlockUserID, new(table.BlockUserID,
        table.BlockUserGuildNickName, table.BlockUserName, table.BlockUserImage, table.BlockUserLevel, table.BlockUserVipLevel));

    public void RemoveFromBlockList(long userID)
    {
        _blockusers.Remove(userID);
        ChatManager.Instance.BeginAnew(eCHAT_CATEGORY.PERSONAL, userID);
    }

    public void Send_GS_BLOCKUSER_SET_REQ(BlockMember member)
    {
        if (HasBlocked(member.userID)) return;
        if (member.userID == User.Instance.UID) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_OPTION_BLOCK_NOT_ME"));
        else SendBytes(b => b.GS_BLOCKUSER_SET_REQ(b.BLOCKUSER_INFO(BlockUserID: member.userID, BlockUserName: member.lordName,
            BlockUserGuildNickName: member.guildName, BlockUserLevel: (short)member.level, BlockUserImage: (short)member.imageID,
            BlockUserVipLevel: member.vipLevel)));
    }
}
