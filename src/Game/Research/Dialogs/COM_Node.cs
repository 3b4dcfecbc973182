/*
 * Draws one research in the tree and keeps its connecting lines and its study effect in step with
 * the research's state. Research and Lines have to be filled before Show, which may then be called
 * again after each change. Remove has to end its life, because the lines and the effect are not
 * cleaned up elsewhere in this class.
 */
namespace GaleHarbour;

/// <summary>A research as it stands in its tree.</summary>
public sealed class COM_Node : BoundPart
{
    public enum Components { Button_Temp, Sprite_Tier, Label_Tier, Sprite_Image, Label_Reserch, Label_Number, Sprite_Level_R,
        Sprite_Level_G, Sprite_Level_B, Sprite_Debuff, Sprite_Work, Sprite_Clock }

    /// <summary>
    /// The running study effect, held here from ShowEffect(true) until ShowEffect(false) gives it
    /// back.
    /// </summary>
    Node? _effect;

    public RSSkillTree.RSNode Research = null!;
    /// <summary>The lines to what it grows from.</summary>
    public readonly List<Sprite> Lines = [];

    protected override void Created()
    {
        BindButton(Components.Button_Temp, () => MainRoyalTreeDlg.Skill_Click(this));
    }

    public void Show()
    {
        if (Research.Look is not { } look) return;
        var open = Research.IsOpen;
        var (level, last) = (Research.Level, Research.IsLast);
        SetActive(Components.Sprite_Tier, look._tier > 0);
        SetText(Components.Label_Tier, look._tier.ToString());
        SetText(Components.Label_Reserch, Text(look._name));
        SetTextColor(Components.Label_Reserch, open || last ? Theme.Ink : Theme.InkDim);
        SetSprite(Components.Sprite_Image, look._AtalsName, look._iconName);
        SetSpriteGray(Components.Sprite_Image, level < 1);
        SetText(Components.Label_Number, $"{level}/{Research.MaxLevel}");
        // Exactly one of the three level sprites is on: G at the last level, R when open with at
        // least one level, B for the rest. An open research at 3/10 shows R, at 0/10 it shows B.
        SetActive(Components.Sprite_Level_G, last);
        SetActive(Components.Sprite_Level_R, !last && open && level > 0);
        SetActive(Components.Sprite_Level_B, !last && (!open || level < 1));
        SetActive(Components.Sprite_Debuff, Research.IsDebuff);

        // Parent researches and building levels alone decide this; other kinds of condition count
        // as met, and a research without conditions is reachable.
        var reachable =
            Research.GetConditions().All(condition => condition is not (IsLearningParentSkill_And or Building_More)
                || condition.IsPossible());
        foreach (var line in Lines) line.Color = reachable ? Theme.Accent : Theme.InkDim.WithAlpha(0.45f);
        SetSpriteColor(Components.Button_Temp, reachable || level > 0 ? Color.White : Color.Hex("E9DDBE"));
        var works = Territory.Instance.Works.GetWorkInfo(Research.WorkID) != null;
        SetActive(Components.Sprite_Work, works);
        SetActive(Components.Sprite_Clock, works);
        ShowEffect(works);
    }

    void ShowEffect(bool works)
    {
        // Show calls this on each refresh, so nothing happens unless the state has changed;
        // otherwise a second effect would be taken while the first is still held.
        if (works == Ok(_effect)) return;
        if (works)
            _effect = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_SkillStudy, GetGameObject(Components.Sprite_Image),
                manageTimeLife: false);
        else
        {
            FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_UI_SkillStudy, _effect);
            _effect = null;
        }
    }

    /// <summary>Takes it out of the tree.</summary>
    public void Remove()
    {
        // The effect goes back to the manager before the node that carries it is destroyed.
        ShowEffect(false);
        foreach (var line in Lines) line.Node.Destroy();
        Node.Destroy();
    }
}
