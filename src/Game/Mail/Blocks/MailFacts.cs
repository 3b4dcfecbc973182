namespace GaleHarbour;

/// <summary>What is known about somebody or something, line by line.</summary>
public sealed class MailFacts : UICom_Parent
{
    public enum Components
    {
        Fact_0, Fact_1, Fact_2, Fact_3, Fact_4, Fact_5, Fact_6, Fact_7, Fact_8, Fact_9,
        Sprite_Fact_0, Sprite_Fact_1, Sprite_Fact_2, Sprite_Fact_3, Sprite_Fact_4, Sprite_Fact_5, Sprite_Fact_6, Sprite_Fact_7,
            Sprite_Fact_8, Sprite_Fact_9,
        Label_Fact_0, Label_Fact_1, Label_Fact_2, Label_Fact_3, Label_Fact_4, Label_Fact_5, Label_Fact_6, Label_Fact_7,
        Label_Fact_8, Label_Fact_9,
        Label_Fact_Price_0, Label_Fact_Price_1, Label_Fact_Price_2, Label_Fact_Price_3, Label_Fact_Price_4, Label_Fact_Price_5,
            Label_Fact_Price_6, Label_Fact_Price_7, Label_Fact_Price_8, Label_Fact_Price_9,
    }

    const int Lines = 10;

    public void Show(params (string Icon, string Caption, string Value)[] facts)
    {
        for (var i = 0; i < Lines; i++)
        {
            SetActive(Components.Fact_0 + i, i < facts.Length);
            if (i >= facts.Length) continue;
            SetSprite(Components.Sprite_Fact_0 + i, facts[i].Icon);
            SetText(Components.Label_Fact_0 + i, facts[i].Caption);
            SetText(Components.Label_Fact_Price_0 + i, facts[i].Value);
        }
    }
}
