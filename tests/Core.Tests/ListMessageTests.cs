using Kiban;

namespace Core.Tests;

public class ListMessageTests
{
    private const byte Reference = 9;
    private const int FirstList = 5; // the id of the first list in a message of lists

    private static readonly byte[][] Records = [[1, 2], [], [3]];

    // Written by the published formatter: {[1, 2], []} in a list with room for four.
    private const string PublishedList =
        "0001000000FFFFFFFF010000000000000004010000007F53797374656D2E436F6C6C656374696F6E732E47656E657269632E4C69737460315B5B53797374656D2E427974655B5D2C" +
        "206D73636F726C69622C2056657273696F6E3D342E302E302E302C2043756C747572653D6E65757472616C2C205075626C69634B6579546F6B656E3D623737613563353631393334" +
        "653038395D5D03000000065F6974656D73055F73697A65085F76657273696F6E0300000F53797374656D2E427974655B5D5B5D080809020000000200000002000000070200000001" +
        "01000000040000000702090300000009040000000A0A0F03000000020000000201020F0400000000000000020B";

    [Fact]
    public void Each_shape_comes_back_in_its_order()
    {
        Assert.Equal(Records, ListMessage.DeserializeList(ListMessage.SerializeList(Records)));
        Assert.Empty(ListMessage.DeserializeList(ListMessage.SerializeList([])));

        var lists = new Dictionary<int, List<byte[]>> { [7] = [.. Records], [-3] = [], [0] = [[9]] };
        Assert.Equal(lists, ListMessage.DeserializeLists(ListMessage.SerializeLists(lists)));
        Assert.Empty(ListMessage.DeserializeLists(ListMessage.SerializeLists(new Dictionary<int, List<byte[]>>())));

        var parts = new Dictionary<string, byte[]> { ["reservedBusyo"] = ListMessage.SerializeLists(lists), ["characters"] = [] };
        Assert.Equal(parts, ListMessage.DeserializeParts(ListMessage.SerializeParts(parts)));
    }

    [Fact]
    public void The_bytes_are_those_of_the_published_format()
    {
        Assert.Equal(Records[..2], ListMessage.DeserializeList(Convert.FromHexString(PublishedList)));

        // What we write lacks the room and counts no changes.
        var own = PublishedList.Replace("020000000200000002000000070200000001010000000400", "020000000200000000000000070200000001010000000200").Replace("0A0A0F03", "0F03");
        Assert.Equal(own, Convert.ToHexString(ListMessage.SerializeList(Records[..2])));
    }

    [Fact]
    public void A_message_of_another_shape_is_refused()
    {
        var parts = ListMessage.SerializeParts(new Dictionary<string, byte[]> { ["a"] = [] });
        Assert.Throws<InvalidDataException>(() => ListMessage.DeserializeList(parts));
        Assert.Throws<InvalidDataException>(() => ListMessage.DeserializeLists(parts));
        Assert.Throws<InvalidDataException>(() => ListMessage.DeserializeParts([]));
        Assert.Throws<InvalidDataException>(() => ListMessage.DeserializeList(new byte[2 << 20]));
    }

    [Fact]
    public void One_list_is_not_read_a_hundred_times()
    {
        var lists = Enumerable.Range(0, 100).ToDictionary(key => key, key => key == 0 ? Enumerable.Repeat(Array.Empty<byte>(), 2000).ToList() : []);
        var message = ListMessage.SerializeLists(lists);
        for (var key = 1; key < 100; key++)
        {
            // In place of a list of its own each key refers to that of key 0.
            var value = message.AsSpan().IndexOf([.. BitConverter.GetBytes(key), Reference, .. BitConverter.GetBytes(FirstList + 2 * key)]);
            BitConverter.GetBytes(FirstList).CopyTo(message, value + 5);
        }
        Assert.Throws<InvalidDataException>(() => ListMessage.DeserializeLists(message));
    }

    [Fact]
    public void Damaged_messages_give_one_kind_of_error_and_no_large_allocation()
    {
        var random = new Random(1);
        byte[][] sound =
        [
            ListMessage.SerializeList(Records),
            ListMessage.SerializeLists(new Dictionary<int, List<byte[]>> { [1] = [.. Records], [2] = [] }),
            ListMessage.SerializeParts(new Dictionary<string, byte[]> { ["a"] = [1], ["b"] = [] }),
        ];
        var before = GC.GetTotalAllocatedBytes();
        const int Rounds = 5000;
        for (var i = 0; i < Rounds; i++)
        {
            var bytes = sound[i % 3].ToArray();
            for (var damage = random.Next(1, 4); damage > 0; damage--)
                bytes[random.Next(bytes.Length)] = (byte)(random.Next(2) == 0 ? 255 : random.Next(256));
            try
            {
                _ = (i % 3) switch
                {
                    0 => ListMessage.DeserializeList(bytes).Count,
                    1 => ListMessage.DeserializeLists(bytes).Count,
                    _ => ListMessage.DeserializeParts(bytes).Count,
                };
            }
            catch (InvalidDataException)
            {
            }
        }
        Assert.InRange((GC.GetTotalAllocatedBytes() - before) / Rounds, 0, 200_000);
    }
}
