namespace GaleHarbour;

// Isles that move, and monsters that die or leave: seen, not just replaced.
public sealed partial class FieldMapMono
{
    public void MoveIsle(Fb.GS_FIELD_WINDOW_ISLE_MOVE_BROADCASTING_NFY nfy) => Pending.Do();
    public void MoveAssaultIsle(Fb.GS_FIELD_WINDOW_ASSAULT_ISLE_BROADCASTING_NFY nfy) => Pending.Do();
    public void MoveStoryIsle(Fb.GS_FIELD_WINDOW_STORY_MOVE_BROADCASTING_NFY nfy) => Pending.Do();
    public void RemoveWorldBoss(int x, int y) => Pending.Do();
    public void RemoveMonsterAfter(int x, int y) => Pending.Do();
    public void UnsummonMonster(int x, int y) => Pending.Do();
    public void MoveOutMonster(int x, int y) => Pending.Do();
}
