namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_WorldList_Get_REQ"/>.</summary>
public sealed class SU_WorldList_Get_ACK
{
    public int count;
    [Length(10400)] public string serverList = "";
}
