using System.Reflection;
using Google.FlatBuffers;
using PROTOCOL.GAME.ID;

namespace PROTOCOL.FLATBUFFERS;

/// <summary>Which message answers a request, and how it says no.</summary>
public static class Answers
{
    /// <returns>Nothing when nobody waits for an answer.</returns>
    public static ePACKET_ID? To(ePACKET_ID request) =>
        Maker(request)?.ReturnType is { IsGenericType: true } made && made.GetGenericTypeDefinition() == typeof(Request<,>)
            ? Enum.Parse<ePACKET_ID>(made.GenericTypeArguments[1].Name) : null;

    /// <summary>Writes an answer that holds nothing but why the request is refused.</summary>
    /// <returns>Nothing when such an answer has no place for it.</returns>
    public static Func<FlatBufferBuilder, int>? Refusal(ePACKET_ID answer, int result)
    {
        var place = Array.FindIndex(Maker(answer)!.GetParameters()[1..],
            field => field.Name == nameof(IJudgement.Result) && field.ParameterType == typeof(int));
        return place < 0 ? null : b =>
        {
            b.StartTable(place + 1);
            b.AddInt(place, result, 0);
            return b.EndTable();
        };
    }

    static MethodInfo? Maker(ePACKET_ID message) => typeof(Messages).GetMethod(message.ToString());
}
