namespace GaleHarbour;

// Names of sprites, colours of grades, portraits.
public static partial class PublicUIMethod
{
    public static string GetShipSpriteName(int tier) => $"Ship_{(tier < 21 || PublicMethod.IsUniqueShip(tier) ? tier : tier % 100):d3}";
    public static string GetTierSpriteName(int tier) => $"{tier:d2}";
    public static string GetUnitSpriteName(int tier) => $"Tier_{tier:d3}";
    public static string GetWeaponSpriteName(int tier) => $"forge_Simple_{tier:d3}";
    public static string GetCannonSpriteName(int tier) => $"icon_Canon{tier:d2}";
    public static string GetLordPicName(int id) => $"Lord_pic_{(id < 1 ? 2 : id):d2}";
    public static string GetEmpireMailImage() => "Flag_AmberCoastCompany";
    public static string GetPirateBigImage() => "image_PiratesEnemy";
    public static string GetPirateIconImage() => "icon_NotoriousPirate";
    public static string GetPirateSmallImage() => "PiratesEnemy_pic";
    public static string GetIconName_ShipMateAttribute(eSHIPMATE_ATTRIBUTE attribute) => attribute switch
    {
        eSHIPMATE_ATTRIBUTE.ATTRIBUTE_FIRE => "icon_SailerElemental_Fire",
        eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WATER => "icon_SailerElemental_Water",
        eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WIND => "icon_SailerElemental_wind",
        eSHIPMATE_ATTRIBUTE.ATTRIBUTE_HOLY => "icon_SailerElemental_Light",
        eSHIPMATE_ATTRIBUTE.ATTRIBUTE_DARK => "icon_SailerElemental_Dark",
        _ => "",
    };

    public static Color GetEquipmentGradeColor(int grade) => TableTierColorInfo.Instance.GetColor(grade);
    public static string GetEquipmentGradeColorForText(int grade) => TableTierColorInfo.Instance.GetColorString(grade);
    public static Color GetGrowthPointColor(int point) => GetEquipmentGradeColor(Math.Clamp((point + 4) / 5, 1, 6));

    public static void UpdateGradeColor(int grade, Sprite? gradeSprite)
    {
        if (Ok(gradeSprite)) gradeSprite.Color = GetEquipmentGradeColor(grade);
    }

    /// <summary>How many of a thing there are; a purse or an hourglass counts by what is in it.</summary>
    public static string CountText(int kind, long count) =>
        TableItemInfo.Instance.Get(kind)?.GetItemVolumnText() is not { Length: > 0 } holds
        ? $"x{GetUnitizedString(count)}" : count > 1 ? $"{count} × {holds}" : holds;

    /// <summary>Colours the frame of an item and shows how much one of it holds.</summary>
    public static void UpdateItemGrade(int itemkind, Sprite? gradeSprite, Label? volumeLabel, Sprite? backSprite)
    {
        if (TableItemInfo.Instance.Get(itemkind) is { } row) ShowGrade(row, row.GetItemVolumnText(), gradeSprite, volumeLabel, backSprite);
    }

    public static void UpdateSumItemGrade(int itemkind, Sprite? gradeSprite, Label? volumeLabel, Sprite? backSprite, long VolumeCount)
    {
        if (TableItemInfo.Instance.Get(itemkind) is { } row)
            ShowGrade(row, GetUnitizedString(VolumeCount), gradeSprite, volumeLabel, backSprite);
    }

    static void ShowGrade(NrItemDataInfo row, string volume, Sprite? gradeSprite, Label? volumeLabel, Sprite? backSprite)
    {
        UpdateGradeColor(row.grade, gradeSprite);
        if (Ok(volumeLabel)) volumeLabel.Text = volume;
        if (Ok(backSprite)) backSprite.Node.On = row.itemVolumeIcon != "";
    }

    /// <summary>The frame of a VIP level; a level without one switches the node off.</summary>
    public static void SetVipFrameAndEffect(Node? go, int vipLv)
    {
        if (go == null) return;
        var frame = TableVipInfo.Instance.Get(vipLv)?.VipSpriteName ?? "";
        go.On = frame != "" && go.Get<Sprite>() != null;
        if (go.On) go.Get<Sprite>()!.SpriteName = frame;
    }

    /// <summary>Keeps the glow of a piece of equipment in step with its grade.</summary>
    public static void GetEquipmentEffectAcquire(Node? parent, int grade, ref EQUIPMENT_HIGHTIER_EFFECT? effect)
    {
        var kind = TableTierColorInfo.Instance.GetEffect(grade);
        if (effect != null && effect.effectKind != kind) ReleaseEquipmentEffect(ref effect);
        if (kind == 0 || parent == null) return;
        if (effect == null)
            effect = new() { effectKind = kind, effect = FXManager.Instance.AcquireInstance(kind, parent, manageTimeLife: false) };
        else if (Ok(effect.effect)) PutBelow(effect.effect, parent);
    }

    public static void ReleaseEquipmentEffect(ref EQUIPMENT_HIGHTIER_EFFECT? effect)
    {
        if (effect != null) FXManager.Instance.ReleaseInstance(effect.effectKind, effect.effect);
        effect = null;
    }

    static void PutBelow(Node effect, Node parent)
    {
        effect.SetParent(parent, keepWorld: false);
        (effect.LocalPos, effect.LocalScale) = (default, Vector3.One);
    }

    /// <summary>The border of a chosen navigator, its effect kept under a key.</summary>
    public static void SetShipMateBorderUI(string key, Node objBorder, Node objEffectParent, KIND_OBJ effectKind, bool isShow,
        ref Dictionary<string, Node>? dicObjEffect)
    {
        objBorder.On = isShow;
        dicObjEffect ??= [];
        if (!isShow)
        {
            if (dicObjEffect.Remove(key, out var gone)) FXManager.Instance.ReleaseInstance(effectKind, gone);
        }
        else if (dicObjEffect.TryGetValue(key, out var effect) && Ok(effect))
        {
            if (effect.Parent != objEffectParent) PutBelow(effect, objEffectParent);
        }
        else if (FXManager.Instance.AcquireInstance(effectKind, objEffectParent, manageTimeLife: false) is { } made)
            dicObjEffect[key] = made;
    }

    public static void ReleaseShipMateBorderEffectList(KIND_OBJ effectKind, ref Dictionary<string, Node>? dicObjEffect)
    {
        foreach (var effect in dicObjEffect?.Values ?? Enumerable.Empty<Node>()) FXManager.Instance.ReleaseInstance(effectKind, effect);
        dicObjEffect?.Clear();
    }
}
