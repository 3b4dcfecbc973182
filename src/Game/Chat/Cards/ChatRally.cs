namespace GaleHarbour;

/// <summary>Who calls to a rally, and against whom or what.</summary>
public sealed class ChatRally : UICom_Parent
{
    public enum Components { Sprite_Lord, Sprite_Enemy }

    public void Show(GuildBattleReport rally)
    {
        rally.ShowSide(this, mine: true, Components.Sprite_Lord);
        rally.ShowSide(this, mine: false, Components.Sprite_Enemy);
    }
}
