namespace GaleHarbour;

/// <summary>A form over a building, a ship or a person of the port.</summary>
public class HeadupDlg : UIForm
{
    /// <summary>All head-ups show their texts in the language that is now chosen.</summary>
    public static void OnLocalize() => Pending.Do();
}
