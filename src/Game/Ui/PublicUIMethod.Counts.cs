namespace GaleHarbour;

// Sliders that choose a count, from 1 or from 0.
public static partial class PublicUIMethod
{
    public static int SliderCountFrom1(float ratio, int maxCount) => maxCount < 1 ? 0 : (int)MathF.Round((maxCount - 1) * ratio + 1);
    public static int SliderCountFrom0(float ratio, int maxCount) =>
        maxCount < 1 ? 0 : Math.Clamp((int)MathF.Round(maxCount * ratio), 0, maxCount);

    public static float SliderValueFrom1(long count, long maxCount) =>
        count == maxCount ? maxCount > 0 ? 1 : 0 : maxCount < 2 || count <= 0 ? 0 : Math.Clamp((count - 0.5f) / maxCount, 0, 1);

    public static float SliderValueFrom0(long count, long maxCount) =>
        count == maxCount ? Math.Clamp(count, 0, 1) : maxCount < 1 ? 0 : (float)count / maxCount;

    /// <summary>Lowers the limit to what can be paid of one resource, but not below the least count.</summary>
    public static void SliderLimitedCount(long needRes, long haveRes, ref int limiteCount, int minCount)
    {
        if (needRes != 0) limiteCount = (int)Math.Min(limiteCount, Math.Max(haveRes < 1 ? 0 : haveRes / needRes, minCount));
    }

    // The buttons beside a slider: one more, one less.
    public static void SliderButtonPlus1(Slider slider, int maxCount, int CurCount) =>
        slider.Value = SliderCountFrom1(slider.Value, maxCount) / (maxCount - 1f);
    public static void SliderButtonMinus1(Slider slider, int maxCount, int CurCount) =>
        slider.Value = (SliderCountFrom1(slider.Value, maxCount) - 2) / (maxCount - 1f);
    public static void SliderButtonPlus0(Slider slider, int maxCount, int CurCount) => slider.Value = (CurCount + 1f) / maxCount;
    public static void SliderButtonMinus0(Slider slider, int maxCount, int CurCount) => slider.Value = (CurCount - 1f) / maxCount;

    /// <summary>Lets the player drag a slider, or not.</summary>
    public static void SliderStatus(Slider slider, bool isEnable)
    {
        foreach (var collider in slider.Node.AllBelow<Collider>()) collider.Enabled = isEnable;
    }

    /// <summary>Sets a switch that is drawn as a slider, at once or gliding.</summary>
    public static void ToggleSliderButton(ProgressBar? slider, bool bOption, bool bAnimation, float fAniTime = 0.2f)
    {
        if (!Ok(slider)) return;
        Tween.Kill(slider);
        if (bAnimation) Tween.Float(slider.Value, bOption ? 1 : 0, fAniTime, value => slider.Value = value, slider);
        else slider.Value = bOption ? 1 : 0;
    }

    /// <summary>
    /// What there would be, against what there is room for. Of stamina the rest would be lost, of all else there may be more.
    /// </summary>
    public static string UseFormat(NrItemDataInfo item, long gain, out bool isLost)
    {
        isLost = false;
        if (ItemGridItem.StoreOf(item) is not var (held, most)) return "";
        var isOver = most < held + gain;
        isLost = isOver && (eITEM_TYPE)item.itemType is eITEM_TYPE.ITEM_TYPE_POINT or eITEM_TYPE.ITEM_TYPE_SHIP_STAMINA;
        return string.Format(Text(isLost ? "UI_SHOP_USE_REST_IS_LOST"
            : isOver ? "UI_SHOP_USE_RESOURCE_MAX_LIMIT_FORMAT" : "UI_SHOP_USE_RESOURCE_FORMAT"), $"{held + gain:N0}", $"{most:N0}");
    }
}
