using System.Formats.Nrbf;

namespace Kiban;

/// <summary>
/// Reads what <see cref="ObjectGraphWriter"/> writes. A message may refer to one of its lists many times over;
/// but no honest one holds more than its own bytes, so that is all that is ever read from it.
/// </summary>
internal sealed class ObjectGraphReader(byte[] message)
{
    private int _left = message.Length;

    public ClassRecord Root() => NrbfDecoder.DecodeClassRecord(new MemoryStream(message));

    // The published writer pads a list's array beyond its size.
    public List<byte[]> List(ClassRecord? list) =>
        [.. Spend(Required(list).GetArrayRecord("_items")).GetArray(typeof(byte[][])).Cast<ArrayRecord?>().Take(list!.GetInt32("_size")).Select(Bytes)];

    public Dictionary<TKey, TValue> Dictionary<TKey, TValue>(ClassRecord dictionary, Func<ClassRecord, TKey> key, Func<ClassRecord, TValue> value)
        where TKey : notnull =>
        dictionary.GetInt32("HashSize") == 0
            ? []
            : ((SZArrayRecord<SerializationRecord>)Spend(dictionary.GetArrayRecord("KeyValuePairs"))).GetArray().Cast<ClassRecord>().ToDictionary(key, value);

    public byte[] Bytes(ArrayRecord? array) => ((SZArrayRecord<byte>)Spend(array)).GetArray();

    public static T Required<T>(T? value) where T : class => value ?? throw new InvalidDataException("Something is missing.");

    private ArrayRecord Spend(ArrayRecord? array) =>
        Required(array).Lengths is [var length] && (_left -= length) >= 0 ? array! : throw new InvalidDataException("The message says too much.");
}
