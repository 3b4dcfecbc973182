namespace GaleHarbour;

// Faces, by who they show.
public abstract partial class BoundPart
{
    public void SetPortrait_Lord(Enum sprite, int imageID) => SetSprite(sprite, PublicUIMethod.GetLordPicName(imageID));

    /// <summary>A lord's face with his frame as a patron; the control is a "face" of the template.</summary>
    /// <param name="patron">His level as one; 0 for who is none.</param>
    public void SetPortrait_Lord(Enum face, int imageID, int patron)
    {
        SetPortrait_Lord(face, imageID);
        SetPatron(face, patron);
    }

    /// <summary>The frame alone, for a "face" that also shows what is nobody's.</summary>
    public void SetPatron(Enum face, int level) => PublicUIMethod.SetVipFrameAndEffect(GetGameObject(face)?.Find("PatronFrame"), level);

    /// <summary>A lord's face; an outpost has only the sign of its house, by which its guild is known.</summary>
    public void SetPortrait_Lord(Enum face, int imageID, int patron, long guild)
    {
        SetPortrait_Lord(face, imageID, patron);
        if (PublicMethod.IsEmpireNPC(guild)) SetSprite(face,
            PublicMethod.IsNotoriousPirate(guild) ? PublicUIMethod.GetPirateSmallImage() : PublicUIMethod.GetEmpireMailImage());
    }

    /// <param name="hire">Grey for one who has not come yet.</param>
    public void SetPortrait_ShipMate(Enum sprite, int mateKind, bool hire = true)
    {
        SetPortrait_Lord(sprite, TableShipMateInfo.Instance.Get(mateKind)?.mateImageID ?? 0);
        SetSpriteGray(sprite, !hire);
    }

    /// <summary>The golden frame around the face of a navigator who has seen the end of the cave.</summary>
    public void SetBorder_ShipMate(Enum frame, int borderType) =>
        SetActive(frame, borderType == TableConstData.Instance.CONST_MATE_BORDER_TYPE_TOWEROFCHALLENGE_REWARD);

    public void SetPortrait_Pirate(Enum sprite, int kind, bool hire = true)
    {
        SetSprite(sprite, NrBarrackDataInfo.GetKindSpriteName(kind));
        SetSpriteGray(sprite, !hire);
    }

    public void SetPortrait_Monster(Enum sprite, int kind) => SetSprite(sprite, TableMonsterInfo.GetSpriteName(kind));

    /// <summary>Somebody of the story, such as "TobinMarsh"; "0" is the player's lord.</summary>
    public void SetPortrait_NPC(Enum sprite, string name) => SetSprite(sprite, PublicUIMethod.GetPortraitName(name));
}
