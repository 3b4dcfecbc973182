/*
 * Describes an episode of the story: when it unlocks, its map and camera, its rewards and its
 * texts. SetData fills the fields in one pass over the row, in column order.
 */
namespace GaleHarbour;

/// <summary>An episode of the story.</summary>
public sealed class NrStoryDataInfo : ISetRow
{
    public int Kind;
    [TextKey] public string Subject = "";
    public string MapFile = "";
    public int UnlockCastleLevel;
    [Refers<TableQuestInfo>] public int UnlockQuestKind;
    public short HomeX, HomeY;
    /// <summary>How long the episode may take.</summary>
    public long DuringMinute;
    public int Cam_x, Cam_y, Cam_size_x, Cam_size_y;
    [Refers<TableShipInfo>] public int UniqueShipKind;
    public readonly List<QuestReward> ItemRewards = [];
    [TextKey] public string Contents = "", Objective = "", Description = "", Mission01 = "", Mission02 = "";
    [TextKey] public string Mission03 = "";
    public string IconName = "";

    /// <summary>
    /// Meant for one call per object, since the rewards are added to a list that is not emptied
    /// first.
    /// </summary>
    public void SetData(Row row)
    {
        // The four camera cells are read as one group and spread over position and size in that
        // order.
        var cells = row.Cells().To(ref Kind).To(ref Subject).To(ref MapFile).To(ref UnlockCastleLevel).To(ref UnlockQuestKind)
            .Pair(ref HomeX, ref HomeY)
            .To(ref DuringMinute)
            .Groups<int>("Camera", 4, frame => (Cam_x, Cam_y, Cam_size_x, Cam_size_y) = (frame[0], frame[1], frame[2], frame[3]))
            .To(ref UniqueShipKind);
        // Seven pairs of cells stand between the ship and the texts, so all seven must be read
        // before Contents, even when an episode has fewer rewards.
        for (var i = 0; i < 7; i++) cells = cells.Groups<int>(nameof(ItemRewards), 2, item => ItemRewards.Add(new(item[0], item[1])));
        cells.To(ref Contents).To(ref Objective).To(ref Description).To(ref Mission01).To(ref Mission02).To(ref Mission03).To(ref IconName);
    }
}
