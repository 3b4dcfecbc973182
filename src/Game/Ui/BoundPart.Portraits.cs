namespace GaleHarbour;

// Faces, by who they show.
public abstract partial class BoundPart
{
    public void SetPortrait_Lord(Enum sprite, int imageID) => SetSprite(sprite, PublicUIMethod.GetLordPicName(imageID));

    /// <summary>A lord's face; an outpost has only the sign of its house, by which its guild is known.</summary>
    public void SetPortrait_Lord(Enum sprite, int imageID, long guild)
    {
        if (!PublicMethod.IsEmpireNPC(guild)) SetPortrait_Lord(sprite, imageID);
        else SetSprite(sprite,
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
