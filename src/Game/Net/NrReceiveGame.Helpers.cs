using System.Collections;

namespace GaleHarbour;

// What the handlers of all subjects share.
public sealed partial class NrReceiveGame
{
    /// <summary>Begins most handlers: <c>if (Refused(ack, ack.Result)) return;</c>. A refusal is logged and told to the player.</summary>
    static bool Refused(Table message, int result, ParamDefault? param = null)
    {
        Instance._judged = true;
        if (result == 0) return false;
        LogRefusal(message, result);
        ErrorNetworkHandler.OnError(result, param);
        return true;
    }

    /// <summary>For refusals that the handler itself tells of, or that the player need not hear of.</summary>
    static void LogRefusal(Table message, int result)
    {
        Instance._judged = true;
        Log.Warning($"{message.GetType().Name} refuses: {ErrorNetworkHandler.NameOf(result)}");
    }

    /// <summary>Nothing has changed since the server was last asked; it tells the same again.</summary>
    const int AsBefore = -10;

    /// <summary>Whether an answer refuses; the player hears of it unless its handler has seen to that.</summary>
    internal bool TellRefusal(Table answer)
    {
        if (answer is not IJudgement { Result: not 0 and var result } || result == AsBefore
            && answer is Fb.GS_WATCHTOWER_SEARCH_GET_ACK or Fb.GS_VETERAN_LIST_ACK or Fb.GS_STRONG_LIST_ACK
            || result == R_FAIL_SEARCH_SLEEP_USER && answer is Fb.GS_SEARCHUSER_ACK) return false;   // he is found, but asleep
        return _judged || Refused(answer, result);
    }

    /// <summary>Moves the bars out of the way for a moment; run it on the main object.</summary>
    public static IEnumerator MainUIHideShow()
    {
        PublicUIMethod.MainUI_SetStateHIDE();
        GameCameraController.Instance?.LOCK = true;
        yield return Yielders.GetWaitForSeconds(1);
        GameCameraController.Instance?.LOCK = false;
        PublicUIMethod.MainUI_SetStateSHOW();
    }
}
