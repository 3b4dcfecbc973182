namespace GaleHarbour;

/// <summary>Announces an effect that stays for ever; a tap anywhere closes it.</summary>
public class PermanentBuffDlg : UIForm
{
    public enum Components { Back_Collider, Sheet, Label_Eternally, Label_Buffname, Label_Coment, Ani_PermanentBuff, Sprite_Picture }

    public override void BindUIEvents()
    {
        BindButton(Components.Back_Collider, Leave);
        BindButton(Components.Sheet, Leave);
    }

    void Leave()
    {
        if (!Closing) DoScaleReverseBase(Components.Ani_PermanentBuff, Close);
    }

    public void SetText(string title, string contents, string subContents)
    {
        SetText(Components.Label_Buffname, title);
        SetText(Components.Label_Coment, contents);
        SetText(Components.Label_Eternally, subContents);
        DoScaleForwardBase(Components.Ani_PermanentBuff);
        AudioManager.Instance.PlayUI(null, "SFX_C_UseBuff", AudioManager.ePlayType.OVERLAP);
    }
}
