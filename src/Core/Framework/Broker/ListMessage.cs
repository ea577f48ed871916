using System.Formats.Nrbf;

namespace Kiban;

/// <summary>
/// The battle's messages that carry a varying number of records, in the published object-graph format (MS-NRBF).
/// Only these three shapes are written and read, and no type named in a message is ever looked up.
/// </summary>
public static class ListMessage
{
    private const int MaxSize = 1 << 20;

    public static byte[] SerializeList(IReadOnlyCollection<byte[]> records) =>
        ObjectGraphWriter.Write((graph, id) => graph.List(id, records));

    /// <summary>Lists by number: an order's key or a side.</summary>
    public static byte[] SerializeLists(IReadOnlyDictionary<int, List<byte[]>> lists) =>
        ObjectGraphWriter.Write((graph, id) => graph.Dictionary(id, lists, GraphType.Int, GraphType.ListOfBytes, graph.Int, graph.ReferToList));

    /// <summary>Named messages within one.</summary>
    public static byte[] SerializeParts(IReadOnlyDictionary<string, byte[]> parts) =>
        ObjectGraphWriter.Write((graph, id) => graph.Dictionary(id, parts, GraphType.Text, GraphType.Bytes, graph.Text, graph.ReferToBytes));

    public static List<byte[]> DeserializeList(byte[] message) => Read(message, (graph, root) => graph.List(root));

    public static Dictionary<int, List<byte[]>> DeserializeLists(byte[] message) =>
        Read(message, (graph, root) => graph.Dictionary(root, pair => pair.GetInt32("key"), pair => graph.List(pair.GetClassRecord("value"))));

    public static Dictionary<string, byte[]> DeserializeParts(byte[] message) =>
        Read(message, (graph, root) => graph.Dictionary(root, pair => ObjectGraphReader.Required(pair.GetString("key")), pair => graph.Bytes(pair.GetArrayRecord("value"))));

    /// <summary>Whatever is wrong with a message from outside, it ends as one kind of error.</summary>
    private static T Read<T>(byte[] message, Func<ObjectGraphReader, ClassRecord, T> read)
    {
        if (message.Length > MaxSize) throw new InvalidDataException("The message is too large.");
        try
        {
            var graph = new ObjectGraphReader(message);
            return read(graph, graph.Root());
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            throw new InvalidDataException("The message is no list of records.", e);
        }
    }
}
