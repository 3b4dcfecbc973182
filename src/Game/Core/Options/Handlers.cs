namespace GaleHarbour;

// The server's copy of the options.
public sealed partial class NrReceiveGame
{
    const string NightAgreement = "night_push_agreement";

    void GS_OPTION_GET_ACK(Fb.GS_OPTION_GET_ACK ack)
    {
        if (ack.Result != 0) return;
        var options = OptionManager.Instance;
        options.Init();
        // 1 or 2 when the player was asked about messages at night before the server could be told.
        var night = Prefs.GetInt(NightAgreement, 0);
        if (ack.LanguageType < 0) options.TakeDefaults(night == 1);
        else
        {
            options.TakePush([.. ack.PushOption.Select(option => option != 0)]);
            if (night > 0) options.SetIsRecvPushMessage((int)PUSHMESSAGE_TYPE.PUSH_NIGHT, night == 1);
            Language.Instance.SetLanguageByGsOptionGetAck(ack);
            options.OptionFixedUI = OptionManager.Switch(ack.UIFixed == 1);
            options.OptionOpenPrivacy = OptionManager.Switch(ack.OpenPrivacy == 1);
            options.OptionVideoRecUI = OptionManager.Switch(ack.VideoRecUI == 1);
            if (Kestro.User.LocalUser is { UserKey: > 0 and var key })
                WebHandler.RequestSetAlarm($"{key}", options.GetIsRecvPushMessage((int)PUSHMESSAGE_TYPE.PUSH_ADVERTISE));
        }
        if (night > 0)
        {
            Prefs.Delete(NightAgreement);
            Prefs.Flush();
        }
        if (night > 0 || ack.LanguageType < 0) options.SendDataToServer(night > 0, false);
    }

    void GS_OPTION_UPDATE_ACK(Fb.GS_OPTION_UPDATE_ACK ack) { }
}
