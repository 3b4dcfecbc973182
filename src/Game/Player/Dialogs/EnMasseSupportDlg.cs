namespace GaleHarbour;

/// <summary>Lends the player's masters to all allies who ask for them.</summary>
public sealed class EnMasseSupportDlg : UIForm
{
    public enum Components { Label_SupportResult, Button_Close, Back_Collider, Grid_SupportMemberList, Button_Confirm }

    const int MostInSight = 6;

    Rows<GuildMember> _allies = null!;

    public override void BindUIControls() => _allies = BindList<GridItem_SupportMemberList, GuildMember>(Components.Grid_SupportMemberList);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Confirm, () => Ask(b => b.GS_MASTER_BUFF_ALL_GIVE_REQ(_allies.Select(ally => ally.m_lPersonID)), _ =>
        {
            AudioManager.Instance.PlayUI(null, "SFX_C_UseBuff", AudioManager.ePlayType.FORCE);
            Close();
        }));
    }

    public override void Open()
    {
        base.Open();
        _allies.SetFitting(User.Instance.AsksForMasters, MostInSight);
        SetText(Components.Label_SupportResult, Text("POPUP_MASTER_BUFF_SUPPORT_ALL_SUBTITLE", _allies.Count));
    }
}
