namespace GaleHarbour.Server;

/// <summary>Which tutorials the player has seen.</summary>
public sealed partial class Session
{
    void GS_TUTORIAL_SET_REQ(Fb.GS_TUTORIAL_SET_REQ request)
    {
        var (kind, status) = (request.Kind, request.Status);
        Me.Tutorials[kind] = status;
        Send(b => b.GS_TUTORIAL_SET_NFY(0, kind, status));
    }

    void GS_TUTORIAL_UPDATE_REQ(Fb.GS_TUTORIAL_UPDATE_REQ request)
    {
        var (kind, status) = (request.Kind, request.Status);
        Me.Tutorials[kind] = status;
        Send(b => b.GS_TUTORIAL_UPDATE_NFY(0, kind, status));
    }
}
