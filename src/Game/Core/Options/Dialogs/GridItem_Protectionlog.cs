namespace GaleHarbour;

/// <summary>When the port's protection began or ended, and why; a line about a place leads there.</summary>
public sealed class GridItem_Protectionlog : Row<GridItem_Protectionlog_Info>
{
    public enum Components { Label_LogTime, Label_ProtectionLog, Button_ProtectionLogBox, Sprite_LogImage }

    ProtectionLog? _log;

    protected override void BindEvents() => BindButton(Components.Button_ProtectionLogBox, () =>
    {
        if (_log is not { } log || !log.IsMoveType()) return;
        Node.GetAbove<UIForm>()?.Close();
        UIFormManager.Instance.CloseUIForm<OptionMainDlg>();
        User.Instance.ForceMoveFieldStage(new Vector3(log.posX, 0, log.posY));
    });

    protected override void Show(GridItem_Protectionlog_Info info)
    {
        if ((_log = info?.protectionLog) is not { } log) return;
        SetText(Components.Label_LogTime, $"{ServerClock.Local(log.time):yyyy-MM-dd HH:mm}");
        SetText(Components.Label_ProtectionLog, log.logText);
        SetSprite(Components.Button_ProtectionLogBox, log.BackImage);
        SetSprite(Components.Sprite_LogImage, log.IconAtlas, log.IconImage);
    }
}
