namespace GaleHarbour;

/// <summary>Keeps all touches away from ordinary forms and the scene; messages still stand above it.</summary>
public class InputBlockDlg : UIForm
{
    public override void Init()
    {
        IsStatic = true;
        SetPanelDepth_ByLastDepth(this);
    }
}
