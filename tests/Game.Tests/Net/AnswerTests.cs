using System.Reflection;

namespace GaleHarbour.Tests;

public class AnswerTests
{
    /// <summary>These end the session, or only tell something.</summary>
    static readonly HashSet<string> _notAsked =
        ["GS_LOGIN_REQ", "GS_RELOGIN_REQ", "GS_DISCONNECT_REQ", "GS_OUTMEMBER_SET_REQ", "GS_CHAR_DELETE_REQ", "GS_MARKET_INFO_REQ"];

    /// <summary>What another message answers than the one with its name.</summary>
    static readonly Dictionary<string, Type> _others = new()
    {
        ["GS_FIELD_COMMAND_TRADE_REQ"] = typeof(Fb.GS_FIELD_COMMAND_ACK),
        ["GS_FIELD_COMMAND_CHALLENGE_REQ"] = typeof(Fb.GS_FIELD_COMMAND_ACK),
        ["GS_FIELD_COMMAND_RALLY_REQ"] = typeof(Fb.GS_FIELD_COMMAND_ACK),
        ["GS_WORK_FIELD_ACCELERATION_REQ"] = typeof(Fb.GS_FIELD_COMMAND_ACK),
        ["GS_WORK_FIELD_RETURN_REQ"] = typeof(Fb.GS_FIELD_COMMAND_ACK),
        ["GS_WORK_HOSPITAL_SET_REQ"] = typeof(Fb.GS_COMMAND_ACK),
        ["GS_WORK_POWCAMP_SET_REQ"] = typeof(Fb.GS_COMMAND_ACK),
        ["GS_QUEST_REWARD_GET_REQ"] = typeof(Fb.GS_QUEST_REWARD_SET_NFY),
        ["GS_QUEST_DAILY_REWARD_GET_REQ"] = typeof(Fb.GS_QUEST_DAILY_REWARD_SET_NFY),
        ["GS_STORY_STEP_COMPLETE_REQ"] = typeof(Fb.GS_STORY_PROGRESS_NFY),
        ["GS_TRADE_ITEM_BUY_REQ"] = typeof(Fb.GS_TRADE_FAIL_ACK),
        ["GS_TRADE_ITEM_SELL_REQ"] = typeof(Fb.GS_TRADE_FAIL_ACK),
    };

    [Fact]
    public void Whoever_asks_for_what_does_not_exist_hears_an_answer()
    {
        using var client = new TestClient();
        client.Expect("GS_EMPIRE_EVENT_REWARD_ACK Result");
        client.EnterPort("ann");
        var questions = typeof(Messages).GetMethods().Where(maker => maker.ReturnType is { IsGenericType: true } made
            && made.GetGenericTypeDefinition() == typeof(Request<,>)
            && made.GenericTypeArguments.All(type => type.IsAssignableTo(typeof(IMessage)))
            && !_notAsked.Contains(maker.Name)).ToArray();
        Assert.True(questions.Length > 350);
        var ask = GetType().GetMethod(nameof(IsAnswered), BindingFlags.Static | BindingFlags.NonPublic)!;
        Assert.Empty(questions.Where(maker => !(bool)ask.MakeGenericMethod([.. maker.ReturnType.GenericTypeArguments,
            _others.GetValueOrDefault(maker.Name, maker.ReturnType.GenericTypeArguments[1])]).Invoke(null, [client, maker])!)
            .Select(maker => maker.Name));
        Assert.DoesNotContain(client.Logged, line => line.Contains("was not handled to the end"));
    }

    [Fact]
    public void A_lesson_that_is_done_stays_done()
    {
        const int lesson = (int)eTUTORIAL_TYPE.SHIP_MATE_INVITE, none = 777;
        using var client = new TestClient();
        client.EnterPort("ann");
        var me = client.Server.State.Players[0];
        foreach (var status in (byte[])[1, 0])
        {
            SendBytes(b => b.GS_TUTORIAL_UPDATE_REQ(Kind: lesson, Status: status));
            SendBytes(b => b.GS_TUTORIAL_SET_REQ(Kind: none, Status: status));
            client.Run(0.2f);
        }
        Assert.Equal((1, false), (me.Tutorials[lesson], me.Tutorials.ContainsKey(none)));
    }

    static bool IsAnswered<TRequest, TAnswer, TOther>(TestClient client, MethodInfo maker)
        where TRequest : Table, IMessage where TAnswer : Table, IMessage where TOther : Table, IMessage
    {
        var isAnswered = false;
        Questions.Ask<TRequest, TAnswer, TOther>(b => (Request<TRequest, TAnswer>)Strange(b, maker),
            _ => isAnswered = true, _ => isAnswered = true, () => isAnswered = true);
        for (var frame = 0; frame < 5 && !isAnswered; frame++) client.Run(1 / 30f);
        return isAnswered && client.Server.Sessions[0].Asked.Contains(TRequest.Id);
    }

    /// <summary>A record in which every number, name and list leads to nothing.</summary>
    static object Strange(FlatBufferBuilder b, MethodInfo maker) =>
        maker.Invoke(null, [b, .. maker.GetParameters()[1..].Select(field => Strange(b, field.ParameterType))])!;

    static object Strange(FlatBufferBuilder b, Type type)
    {
        const int Nothing = 111;
        if (type == typeof(string)) return "nobody";
        if (type == typeof(bool)) return true;
        if (type.IsPrimitive) return Convert.ChangeType(Nothing, type);
        if (type == typeof(SITEM?)) return new SITEM(Nothing, Nothing, Nothing);
        var inner = type.GenericTypeArguments[0];
        if (type.GetGenericTypeDefinition() == typeof(Offset<>)) return Strange(b, typeof(Messages).GetMethod(inner.Name)!);
        var list = Array.CreateInstance(inner, 1);
        list.SetValue(Strange(b, inner), 0);
        return list;
    }
}
