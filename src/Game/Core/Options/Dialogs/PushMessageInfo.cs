namespace GaleHarbour;

/// <summary>Whether the player wants one kind of notification, while the choice is open.</summary>
public sealed class PushMessageInfo(PUSHMESSAGE_TYPE type, bool push)
{
    public readonly PUSHMESSAGE_TYPE _type = type;
    public bool _bPush = push;
}
