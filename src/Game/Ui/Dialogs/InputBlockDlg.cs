namespace GaleHarbour;

/// <summary>Keeps all touches away from ordinary forms and the scene; messages still stand above it.</summary>
[Form(Idle = true, NoSwipe = true, LeavesBlock = true, Covers = true, Above = 100)]
public class InputBlockDlg : UIForm
{
    public override void Init()
    {
        IsStatic = true;
        SetPanelDepth_ByLastDepth(this);
    }
}
