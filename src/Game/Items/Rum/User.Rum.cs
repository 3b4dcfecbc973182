namespace GaleHarbour;

public partial class User
{
    public RumManage RumManage { get; } = new();
}
