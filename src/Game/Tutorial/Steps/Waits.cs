using System.Collections;

namespace GaleHarbour;

/// <summary>Waits until the server has taken an order of that kind; it may refuse.</summary>
public sealed class TutorialStep_WaitForWork(eCOMMAND_TYPE order) : TutorialStep(TutorialStep_Type.WAITFORWORK)
{
    const float Patience = 5;

    protected override IEnumerator Play()
    {
        yield return Wait.Sec(Patience);
        Manager.BreakOff($"No {order} has begun");
    }

    protected override bool Matches(string value1, string value2) => Is(value1, (int)order);
}

/// <summary>What the player has ordered is done at once, this one time.</summary>
public sealed class TutorialStep_ReqWorkComplete(eCOMMAND_TYPE order) : TutorialStep(TutorialStep_Type.REQ_WORK_COMPLETE)
{
    protected override IEnumerator Play()
    {
        if (Territory.Instance.Works.GetWorkInfoFromCommandType(order) is { } work)
            SendBytes(b => b.GS_TUTORIAL_WORK_COMPLETE_REQ(work.IDX, Parent.Kind));
        Report();
        yield break;
    }
}

/// <summary>Waits for an answer of the server, but not for ever; then something follows.</summary>
public sealed class TutorialStep_WaitForReceive(ePACKET_ID answer, Action then) : TutorialStep(TutorialStep_Type.WAIT_RECIEVE)
{
    const float Patience = 3;

    protected override IEnumerator Play()
    {
        yield return Wait.Sec(Patience);
        Report(answer.ToString());
    }

    protected override bool Matches(string value1, string value2)
    {
        if (value1 != answer.ToString()) return false;
        then();
        return true;
    }
}

/// <summary>Leaves the player alone until something is so.</summary>
public sealed class TutorialStep_WaitForComplete(Func<bool> isSo) : TutorialStep(TutorialStep_Type.COMPLETE_CHECKER)
{
    protected override IEnumerator Play()
    {
        while (!isSo()) yield return null;
        Report();
    }
}
