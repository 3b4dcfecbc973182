namespace GaleHarbour;

/// <summary>Over the map of all seas: the way back to the chart, and the seas as a list.</summary>
public sealed class WorldMapDlg : UIForm
{
    public enum Components { Button_Return, Button_List }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, () => GameMain.Instance.ChangeStage(typeof(FieldMapStage)));
        BindButton(Components.Button_List, () => UIFormManager.Instance.OpenUIForm<WorldMapListDlg>());
    }

    public override void Init() => IsStatic = true;
}
