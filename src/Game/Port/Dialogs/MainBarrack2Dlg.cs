namespace GaleHarbour;

/// <summary>The barracks where tiers cannot be raised yet.</summary>
public sealed class MainBarrack2Dlg : UIForm
{
    public void ProduceComplete() => Pending.Do();
}
