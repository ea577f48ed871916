using System.Formats.Nrbf;

namespace Kiban;

/// <summary>
/// The battle's messages that carry a varying number of records, in the published object-graph format (MS-NRBF).
/// Only these three shapes are written and read, and no type named in a message is ever looked up.
/// </summary>
public static class ListMessage
{
    private const int MaxSize = 1 << 20;
    private const int MaxItems = 4096;

    public static byte[] SerializeList(IReadOnlyCollection<byte[]> records) =>
        ObjectGraphWriter.Write((graph, id) => graph.List(id, records));

    /// <summary>Lists by number: an order's key or a side.</summary>
    public static byte[] SerializeLists(IReadOnlyDictionary<int, List<byte[]>> lists) =>
        ObjectGraphWriter.Write((graph, id) => graph.Dictionary(id, lists, GraphType.Int, GraphType.ListOfBytes, graph.Int, graph.ReferToList));

    /// <summary>Named messages within one.</summary>
    public static byte[] SerializeParts(IReadOnlyDictionary<string, byte[]> parts) =>
        ObjectGraphWriter.Write((graph, id) => graph.Dictionary(id, parts, GraphType.Text, GraphType.Bytes, graph.Text, graph.ReferToBytes));

    public static List<byte[]> DeserializeList(byte[] message) => Read(message, List);

    public static Dictionary<int, List<byte[]>> DeserializeLists(byte[] message) =>
        Read(message, root => Dictionary(root, pair => pair.GetInt32("key"), pair => List(Required(pair.GetClassRecord("value")))));

    public static Dictionary<string, byte[]> DeserializeParts(byte[] message) =>
        Read(message, root => Dictionary(root, pair => Required(pair.GetString("key")), pair => Bytes(pair.GetArrayRecord("value"))));

    /// <summary>Whatever is wrong with a message from outside, it ends as one kind of error.</summary>
    private static T Read<T>(byte[] message, Func<ClassRecord, T> read)
    {
        if (message.Length > MaxSize) throw new InvalidDataException("The message is too large.");
        try
        {
            return read(NrbfDecoder.DecodeClassRecord(new MemoryStream(message)));
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            throw new InvalidDataException("The message is no list of records.", e);
        }
    }

    // The published writer pads a list's array beyond its size.
    private static List<byte[]> List(ClassRecord list) =>
        [.. Checked(list.GetArrayRecord("_items")).GetArray(typeof(byte[][])).Cast<ArrayRecord?>().Take(list.GetInt32("_size")).Select(Bytes)];

    private static Dictionary<TKey, TValue> Dictionary<TKey, TValue>(ClassRecord dictionary, Func<ClassRecord, TKey> key, Func<ClassRecord, TValue> value)
        where TKey : notnull =>
        dictionary.GetInt32("HashSize") == 0
            ? []
            : ((SZArrayRecord<SerializationRecord>)Checked(dictionary.GetArrayRecord("KeyValuePairs")))
                .GetArray().Cast<ClassRecord>().ToDictionary(key, value);

    private static byte[] Bytes(ArrayRecord? array) => ((SZArrayRecord<byte>)Required(array)).GetArray();

    private static ArrayRecord Checked(ArrayRecord? array) =>
        Required(array).Lengths is [<= MaxItems] ? array! : throw new InvalidDataException("Too many records.");

    private static T Required<T>(T? value) where T : class => value ?? throw new InvalidDataException("Something is missing.");
}
