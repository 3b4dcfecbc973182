namespace GaleHarbour.Tests;

public class MessageTests
{
    [Fact]
    public void A_message_is_written_as_the_server_expects_it()
    {
        var builder = new FlatBufferBuilder(1);
        builder.Finish(builder.BOOKMARK_INFO(UID: 0x1122334455667788, BookmarkID: 7, BookmarkName: "a", PosX: -1, TargetType: 3).Value);

        byte[] expected =
        [
            0x18, 0, 0, 0,                                     // root: the table stands at 24
            0, 0,                                              // padding
            0x12, 0, 0x18, 0,                                  // the field list has 18 bytes, the table 24
            0x10, 0,                                           // UID at 16
            0x08, 0,                                           // BookmarkID at 8
            0x0c, 0,                                           // BookmarkName at 12
            0, 0,                                              // BookmarkType is 0: absent
            0x0a, 0,                                           // PosX at 10
            0, 0,                                              // PosY absent
            0x07, 0,                                           // TargetType at 7
            0x12, 0, 0, 0,                                     // the field list stands 18 before the table
            0, 0, 0,                                           // padding
            3,                                                 // TargetType
            7, 0,                                              // BookmarkID
            0xff, 0xff,                                        // PosX
            0x0c, 0, 0, 0,                                     // BookmarkName: 12 bytes on
            0x88, 0x77, 0x66, 0x55, 0x44, 0x33, 0x22, 0x11,    // UID
            4, 0, 0, 0, 0x61, 0, 0, 0,                         // the name: 4 bytes, "a" and its end
        ];
        Assert.Equal(expected, builder.SizedByteArray());

        var read = Fb.BOOKMARK_INFO.GetRootAsBOOKMARK_INFO(new ByteBuffer(expected));
        Assert.Equal((0x1122334455667788, 7, "a", 0, -1, 0, 3),
            (read.UID, read.BookmarkID, read.BookmarkName, read.BookmarkType, read.PosX, read.PosY, read.TargetType));
    }
}
