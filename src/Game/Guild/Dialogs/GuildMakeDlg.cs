namespace GaleHarbour;

/// <summary>The player founds an alliance.</summary>
public sealed class GuildMakeDlg : UIForm
{
    public enum Components { Back_Collider, Label_GoldNum, Button_Exit, Button_Yes, Input_GuildName, Input_GuildNickName,
        Input_GuildDeclar }

    const int ShortestName = 3, LongestName = 15, TagLength = 3;

    public override void BindUIControls() => BindControl<Components>();

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Exit);
        BindButton(Components.Back_Collider, Close);
        BindButton(Components.Button_Yes, Found);
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_GoldNum, TableConstData.Instance.CONST_GUILD_CREATE_GOLD, true);
    }

    string Typed(Components input) => GetControl<TextInput>(input).Value.ReplaceLineEndings(" ").Trim();

    void Found()
    {
        var (name, tag, motto) = (Typed(Components.Input_GuildName), Typed(Components.Input_GuildNickName),
            Typed(Components.Input_GuildDeclar));
        if (User.Instance.Gold < TableConstData.Instance.CONST_GUILD_CREATE_GOLD) PublicUIMethod.WarningEnoughGold(true, 0);
        else if (name.Length is < ShortestName or > LongestName) Refuse("ERROR_GUILD_NAME_FORMAT_CONDITION");
        else if (PublicMethod.HasRestrictChar(name)) Refuse("ERROR_PROHIBITED_WORDS_GUILD_NAME_SC");
        else if (!PublicMethod.CheckNickNameFilteringText(name, out _)) Refuse("ERROR_ENTER_BLACKLIST");
        else if (tag.Length != TagLength || !tag.All(char.IsLetterOrDigit)) Refuse("ERROR_GUILD_ABBREVIATION_FORMAT_CONDITION");
        else Ask(b => b.GS_GUILD_CREATE_REQ(name, tag.ToUpperInvariant(), PublicMethod.GetMaskedText(motto)),
            _ =>
        {
            Close();
            UIFormManager.Instance.OpenUIForm<GuildMenuDlg>();
        });
    }
}
