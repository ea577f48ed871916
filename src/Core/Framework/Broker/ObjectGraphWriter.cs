namespace Kiban;

/// <summary>How a class that is written names the type of one of its members.</summary>
internal sealed record GraphType(byte Kind, string Name, byte? Primitive = null)
{
    private const string Library = "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";

    public static readonly GraphType Int = new(0, "System.Int32", 8);
    public static readonly GraphType Text = new(1, "System.String");
    public static readonly GraphType Bytes = new(7, "System.Byte[]", 2);
    public static readonly GraphType ListOfBytes = Generic("List", Bytes);

    public bool IsClass => Kind == 3;

    public static GraphType Class(string name) => new(3, name);

    public static GraphType Generic(string name, params GraphType[] arguments) =>
        Class($"System.Collections.Generic.{name}`{arguments.Length}[{string.Join(",", arguments.Select(type => $"[{type.Name}, {Library}]"))}]");
}

/// <summary>Writes one object and then, in turn, all that it refers to.</summary>
internal sealed class ObjectGraphWriter
{
    private const byte Header = 0, ClassRecord = 4, TextRecord = 6, ArrayRecord = 7, Reference = 9, End = 11, PrimitiveArray = 15;
    private const byte OneDimension = 0, ArrayOfArrays = 1;

    private readonly MemoryStream _bytes = new();
    private readonly BinaryWriter _out;
    private readonly Queue<Action> _referredTo = new();
    private int _lastId;

    private ObjectGraphWriter() => _out = new BinaryWriter(_bytes);

    public static byte[] Write(Action<ObjectGraphWriter, int> root)
    {
        var graph = new ObjectGraphWriter();
        graph._out.Write(Header);
        foreach (var field in (int[])[1, -1, 1, 0]) graph.Int(field);
        root(graph, ++graph._lastId);
        while (graph._referredTo.TryDequeue(out var write)) write();
        graph._out.Write(End);
        return graph._bytes.ToArray();
    }

    public void Int(int value) => _out.Write(value);

    public void Text(string value)
    {
        _out.Write(TextRecord);
        Int(++_lastId);
        _out.Write(value);
    }

    public void ReferToBytes(byte[] bytes) => Refer(id =>
    {
        _out.Write(PrimitiveArray);
        Int(id);
        Int(bytes.Length);
        _out.Write(GraphType.Bytes.Primitive!.Value);
        _out.Write(bytes);
    });

    public void ReferToList(IReadOnlyCollection<byte[]> list) => Refer(id => List(id, list));

    public void List(int id, IReadOnlyCollection<byte[]> list)
    {
        Class(id, GraphType.ListOfBytes, ("_items", GraphType.Class("System.Byte[][]")), ("_size", GraphType.Int), ("_version", GraphType.Int));
        Refer(items => Array(items, ArrayOfArrays, GraphType.Bytes, list, ReferToBytes));
        Int(list.Count);
        Int(0);
    }

    public void Dictionary<TKey, TValue>(
        int id, IReadOnlyDictionary<TKey, TValue> entries, GraphType key, GraphType value, Action<TKey> writeKey, Action<TValue> writeValue)
    {
        var comparer = GraphType.Generic("GenericEqualityComparer", key);
        var pair = GraphType.Generic("KeyValuePair", key, value);
        Class(id, GraphType.Generic("Dictionary", key, value),
            ("Version", GraphType.Int), ("Comparer", comparer), ("HashSize", GraphType.Int), ("KeyValuePairs", GraphType.Class(pair.Name + "[]")));
        Int(0);
        Refer(it => Class(it, comparer));
        Int(entries.Count);
        Refer(pairs => Array(pairs, OneDimension, pair, entries, entry =>
        {
            Class(++_lastId, pair, ("key", key), ("value", value));
            writeKey(entry.Key);
            writeValue(entry.Value);
        }));
    }

    private void Refer(Action<int> write)
    {
        var id = ++_lastId;
        _out.Write(Reference);
        Int(id);
        _referredTo.Enqueue(() => write(id));
    }

    private void Class(int id, GraphType type, params (string Name, GraphType Type)[] members)
    {
        _out.Write(ClassRecord);
        Int(id);
        _out.Write(type.Name);
        Int(members.Length);
        foreach (var member in members) _out.Write(member.Name);
        foreach (var member in members) _out.Write(member.Type.Kind);
        foreach (var member in members) Details(member.Type);
    }

    private void Array<T>(int id, byte shape, GraphType type, IReadOnlyCollection<T> items, Action<T> write)
    {
        _out.Write(ArrayRecord);
        Int(id);
        _out.Write(shape);
        Int(1);
        Int(items.Count);
        _out.Write(type.Kind);
        Details(type);
        foreach (var item in items) write(item);
    }

    private void Details(GraphType type)
    {
        if (type.Primitive is { } primitive) _out.Write(primitive);
        else if (type.IsClass) _out.Write(type.Name);
    }
}
