/*
 * Shows a research at its last level with the effects it gives, and offers no order. SetNode has
 * to run before Open, which draws everything once; Close_End lets go of the node.
 */
namespace GaleHarbour;

/// <summary>A research that cannot be raised any further, and what it gives.</summary>
public sealed class MainRoyalDetailMasterDlg : UIForm
{
    /// <summary>
    /// The _01 and _02 members have to stay adjacent, since Open reaches the second by adding 1.
    /// </summary>
    public enum Components
    {
        Back_Collider, Button_Confirm1, Label_Title, Buff_01, Buff_02, Next_Level_01, Next_Level_02, Label_Unlock, Label_BuffTittle_01,
        Label_BuffTittle_02,
        Label_Next_Level_01, Label_Next_Level_02, Label_Master_01, Label_Master_02, Label_Number, Label_Confirm1, Sprite_Icon,
        Sprite_Debuff,
    }

    RSSkillTree.RSNode? _node;

    public void SetNode(RSSkillTree.RSNode node) => _node = node;

    public override void BindUIEvents() => BindClose(Components.Button_Confirm1);

    public override void Open()
    {
        base.Open();
        if (_node is not { Now: not null } node) return;
        var effects = ResearchEffect.Of(node);
        ResearchEffect.ShowHead(this, node, Components.Label_Title, Components.Label_Number, Components.Sprite_Icon,
            Components.Sprite_Debuff);
        ResearchEffect.ShowLines(this, effects,
            i => (Components.Buff_01 + i, Components.Next_Level_01 + i, Components.Label_BuffTittle_01 + i,
                Components.Label_Next_Level_01 + i));
        // There is no next value at the last level, so up to two effect lines get the maximum
        // text.
        for (var i = 0; i < Math.Min(2, effects.Count); i++) SetText(Components.Label_Master_01 + i, Text("ROYALSOCIETY_RESOURCE_MAX"));
        SetActive(Components.Label_Unlock, effects.Count == 0);
        // Without effects, the description takes the first title's place and the unlock label
        // stands in for the values.
        if (effects.Count == 0) SetText(Components.Label_BuffTittle_01, Text(node.Look?._desc[0] ?? ""));
        SetText(Components.Label_Unlock, Text("UI_TEXT_RESEARCH_UNLOCK"));
        Node.Get<Cell>()?.Lay();
    }

    public override void Close_End()
    {
        base.Close_End();
        _node = null;
    }
}
