namespace GaleHarbour;

/// <summary>The player founds an alliance.</summary>
public sealed class GuildMakeDlg : UIForm
{
    public enum Components { Back_Collider, Label_GoldNum, Button_Exit, Button_Yes, Input_GuildName, Input_GuildNickName,
        Input_GuildDeclar }

    const int ShortestName = 4, LongestName = 20, TagLength = 3;

    public override void BindUIEvents() => BindButton(Components.Button_Yes, Found);

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_GoldNum, TableConstData.Instance.CONST_GUILD_CREATE_GOLD, true);
    }

    string Typed(Components input) => GetControl<TextInput>(input).Value.ReplaceLineEndings(" ").Trim();

    /// <summary>What is wrong with a name and its short form; null for nothing.</summary>
    public static string? WhyNot(string name, string tag) =>
        name.Length is < ShortestName or > LongestName ? "ERROR_GUILD_NAME_FORMAT_CONDITION"
        : PublicMethod.HasRestrictChar(name) ? "ERROR_PROHIBITED_WORDS_GUILD_NAME_SC"
        : !PublicMethod.CheckNickNameFilteringText(name, out _) || !PublicMethod.CheckNickNameFilteringText(tag, out _) ? "ERROR_ENTER_BLACKLIST"
        : tag.Length != TagLength || !tag.All(char.IsLetterOrDigit) ? "ERROR_GUILD_ABBREVIATION_FORMAT_CONDITION" : null;

    void Found()
    {
        var (name, tag, motto) = (Typed(Components.Input_GuildName), Typed(Components.Input_GuildNickName),
            Typed(Components.Input_GuildDeclar));
        if (User.Instance.Gold < TableConstData.Instance.CONST_GUILD_CREATE_GOLD) PublicUIMethod.WarningEnoughGold(true, 0);
        else if (WhyNot(name, tag) is { } why) Refuse(why);
        else Ask(b => b.GS_GUILD_CREATE_REQ(name, tag.ToUpperInvariant(), PublicMethod.GetMaskedText(motto)),
            _ =>
        {
            Close();
            UIFormManager.Instance.OpenUIForm<GuildMenuDlg>();
        });
    }
}
