namespace GaleHarbour;

/// <summary>The forge and the cannon forge.</summary>
public sealed class MainForge2Dlg : UIForm
{
    public void ProduceComplete(bool cannon) => Pending.Do();
}
