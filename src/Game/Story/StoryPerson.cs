namespace GaleHarbour;

/// <summary>Somebody who speaks in the story: the key of the name, and the path of the portrait.</summary>
public sealed record StoryPerson(string NameKey, string Portrait)
{
    const string Names = "STORYMODE_NPC_NAME_";

    /// <summary>The player's own.</summary>
    public static readonly StoryPerson Lord = new("", "0");
    /// <summary>What happens, told by nobody.</summary>
    public static readonly StoryPerson Nobody = new("", "");
    public static readonly StoryPerson
        Marsh = new(Names + "TOBINMARSH", "Npc/Npc_Story_TobinMarsh"), Rook = new(Names + "ROOKVANNOR", "Npc/Npc_Story_RookVannor_Ch5"),
        Ilvesa = new(Names + "ILVESA", "Npc/Npc_Story_Ilvesa"), Abby = new(Names + "CINDERHOOKABBY", "Npc/Npc_Story_CinderhookAbel"),
        Hollis = new(Names + "EDDHOLLIS", "Npc/Npc_Story_EddHollis_Ch5"), Kell = new(Names + "MORROWKELLSHADE", "Lord/CA_Lord_96"),
        Grimsald = new(Names + "GRIMSALDSHADE", "Lord/CA_Lord_93"), Corvane = new(Names + "CORVANE", "Lord/CA_Lord_94"),
        /// <summary>What Rook has left behind at the wheel of the Dark Gull.</summary>
        Shade = new(Names + "ROOK'SSHADE", "Lord/CA_Lord_98");

    public string Name => Portrait == "0" ? User.Instance.LORD.GetName() : Text(NameKey);
}
