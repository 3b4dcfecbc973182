namespace GaleHarbour;

public sealed class GridItem_TradeCityLog : Row<TradeCityLog>
{
    public enum Components { Label_Time_01, Label_TradeCityLog_01, Sprite_Log_image_01 }

    protected override void Show(TradeCityLog log)
    {
        SetText(Components.Label_Time_01, PublicUIMethod.GetAge(log.At));
        SetText(Components.Label_TradeCityLog_01, log.Told);
        SetSprite(Components.Sprite_Log_image_01, log.What == TradeCityLog.TradeCityLogCommandType.CommandType_ChangeTax ? "coin" : "flag");
    }
}
