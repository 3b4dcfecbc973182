using System.Reflection;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class RefusalTests
{
    /// <summary>These end the session.</summary>
    static readonly ePACKET_ID[] _last = [ePACKET_ID.GS_LOGIN_ACK, ePACKET_ID.GS_RELOGIN_ACK];

    static readonly int[] _reasons = [.. typeof(eRESULT).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(reason => (int)reason.GetRawConstantValue()!).Where(reason => reason != R_OK)];

    /// <summary>Whoever has much going on could lose much by it.</summary>
    [Theory, InlineData("@Castle > Effects > Harbour protected > Use"), InlineData("@A forest > Gather > Best ships > Set sail")]
    public void An_answer_that_only_says_why_not_changes_nothing(string way)
    {
        using var lord = new GrownLord();
        lord.Wait((server, me) =>
        {
            server.Alliances.Join(server.Alliances.All[0], Person.Of(me));
            User.Instance.assets.Set(eAsset.Honor, 500);
        });
        lord.Follow("@Barracks > Upgrade > Upgrade");
        lord.Follow("@Forge > Forge weapons > Make");
        lord.Follow(way);
        lord.Wait((_, _) => { });

        var (wrong, before) = (new List<string>(), Knowledge.Now());
        foreach (var answer in Enum.GetValues<ePACKET_ID>().Except(_last))
        {
            var name = answer.ToString();
            if (!name.EndsWith("_ACK") && !name.EndsWith("_SET_NFY") || typeof(Messages).GetMethod(name) == null) continue;
            foreach (var reason in _reasons)
            {
                if (Answers.Refusal(answer, reason) is not { } refusal) break;
                var b = new FlatBufferBuilder(64);
                b.Finish(refusal(b));
                NrReceiveGame.Instance.ReceiveGamePacket(new(0, 0, (int)answer, 0, IsFlatBuffer: 1), new(b.SizedByteArray()));
            }
            var after = Knowledge.Now();
            wrong.AddRange(Knowledge.Differences(before, after).Take(5).Select(change => $"{name}: {change}"));
            before = after;
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }
}
