namespace GaleHarbour;

/// <summary>The barracks, where troops are trained and raised by a tier.</summary>
public sealed class MainBarrackDlg : UIForm
{
    public void ProduceComplete() => Pending.Do();
}
