namespace GaleHarbour;

/// <summary>Explains one thing: its name, its picture and a text as long as it has to be.</summary>
public class BaseQuestionDlg : UIForm
{
    public enum Components { Button_Confirm, Back_Collider, Label_Title, Label_Info_Title, Label_Explanation, Label_Confirm,
        Sprit_Info_icon, ScrollView }

    static readonly Dictionary<eANSWER_TTYPE, (string Title, string Topic, string Text, string Atlas, string Icon)> _answers = new()
    {
        [eANSWER_TTYPE.MERMAIDISLE_RAID] = ("UI_GUILD_HELP_TITLE", "GUILD_SKILL_KIND_200_NAME", "UI_MERMAID_GUILDSKILL_DESC",
            "Atlas_Icon_Buff", "icon_GuildBuff_MermaidCombet"),
        [eANSWER_TTYPE.BATTLEROYAL] = ("UI_GUILD_HELP_TITLE", "UI_COMBINE_SERVER_BATTLE_TITLE", "UI_COMBINE_SERVER_BATTLE_HELP",
            "Atlas_Icon_Menu", "icon_WorldBoss_Help"),
        [eANSWER_TTYPE.INSURANCE] =
            ("UI_GUILD_HELP_TITLE", "UI_OCEAN_GRACE_GAUN_NOTIES_TITLE", "UI_POSEIDON_GRACE_USE_HELP", "Atlas_Icon_Item", "item_Poseidon"),
        [eANSWER_TTYPE.UPPERSHIPITEMMAKING] = ("UI_GUILD_HELP_TITLE", "ITEM_KIND_302011_NAME", "UI_SHIP_TIERUP_HIGHRANK_MAKE_HELP",
            "Atlas_Icon_Item", "item_BluePrint_PremiumShip"),
        [eANSWER_TTYPE.SUCCEEDUPGRADE] = ("UI_GUILD_HELP_TITLE", "ITEM_KIND_302011_NAME", "UI_SHIP_TIERUP_HIGHRANK_HELP", "Atlas_Icon_Item",
            "item_BluePrint_PremiumShip"),
        [eANSWER_TTYPE.GUILD_BATTLEGROUND] = ("UI_ALLIANCE_BATTLE_HELP_FORMATION_TITLE", "UI_ALLIANCE_BATTLE_HELP_FORMATION_SUBTITLE",
            "UI_ALLIANCE_BATTLE_HELP_FORMATION_DESC", "Atlas_Icon_Menu", "icon_GuildSmash"),
        [eANSWER_TTYPE.GUILD_BATTLEGROUND_BATTLE_LIST] = ("UI_ALLIANCE_BATTLE_HELP_SITUATION_TITLE",
            "UI_ALLIANCE_BATTLE_HELP_SITUATION_SUBTITLE", "UI_ALLIANCE_BATTLE_HELP_SITUATION_DESC", "Atlas_Icon_Menu", "icon_GuildSmash"),
        [eANSWER_TTYPE.SEAOFDEATH] =
            ("UI_GUILD_HELP_TITLE", "UI_SEA_OF_DEATH_TITLE", "UI_SEA_OF_DEATH_HELP", "Atlas_Icon_Menu", "icon_DeathSea"),
    };

    public static void OpenBaseQuestionDlg(string infoTitle, string description, string atlasName, string iconSpriteName) =>
        UIFormManager.Instance.GetUIForm<BaseQuestionDlg>()?.OpenAnswer(infoTitle, description, atlasName, iconSpriteName);

    public override void BindUIEvents() => BindClose(Components.Button_Confirm);

    public void OpenAnswer(eANSWER_TTYPE type)
    {
        if (_answers.TryGetValue(type, out var answer))
            Fill(Text(answer.Title), Text(answer.Topic), Text(answer.Text), answer.Atlas, answer.Icon);
        Open();
    }

    /// <summary>Without an atlas the icon is looked for in the one that the pop-up has.</summary>
    public void OpenAnswer(string infoTitle, string description, string atlasName, string iconSpriteName)
    {
        Fill(Text("UI_GUILD_HELP_TITLE"), infoTitle, description, atlasName, iconSpriteName);
        Open();
    }

    void Fill(string title, string topic, string text, string atlas, string icon)
    {
        SetText(Components.Label_Title, title);
        SetText(Components.Label_Info_Title, topic);
        SetText(Components.Label_Explanation, text);
        SetText(Components.Label_Confirm, Text("UI_COMMON_CONFIRM_CHECK"));
        if (atlas != "") SetSprite(Components.Sprit_Info_icon, atlas, icon);
        else SetSprite(Components.Sprit_Info_icon, icon);
    }

    public override void Open()
    {
        base.Open();
        FitToText(Components.ScrollView, Components.Label_Explanation);
    }
}
