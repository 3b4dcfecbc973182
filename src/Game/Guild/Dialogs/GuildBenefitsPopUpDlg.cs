namespace GaleHarbour;

/// <summary>What an alliance is good for, told to who has none.</summary>
public sealed class GuildBenefitsPopUpDlg : UIForm
{
    public enum Components { Back_Collider, Button_Close, Button_Help, Label_Title, Label_BenefitsInfo1, Label_BenefitsInfo2,
        Label_BenefitsInfo3,
        TalkBox, Label_Guide, Button_Confirm, Label_Confirm }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Help, () => PublicUIMethod.OpenHelpDlg(Text("UI_GUILD_HELP_INVITE_TITLE"),
            Text("UI_GUILD_HELP_INVITE_DESC"), "icon_guild"));
        BindButton(Components.Button_Confirm, () =>
        {
            Close();
            PublicMethod.Find_GuildList();
        });
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_Title, Text("POPUP_GUILD_ADVANTAGE_TITLE"));
        for (var i = 0; i < 3; i++) SetText(Components.Label_BenefitsInfo1 + i, Text($"POPUP_GUILD_ADVANTAGE_BUTTON{i + 1}"));
        SetText(Components.Label_Guide, Text("UI_GUILD_FIRST_PRESENT"));
        SetText(Components.Label_Confirm, Text("UI_GUILD_FIND_ONE"));
        SetActive(Components.TalkBox, User.Instance.FirstGuild);
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>Whoever has joined knows it by now.</summary>
    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (User.Instance.HasGuild()) Close();
    }
}
