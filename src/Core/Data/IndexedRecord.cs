/*
 * Turns records into bytes and back by way of one Value for each type, which Value.Of picks,
 * builds on first use and keeps. A RecordValue holds one Field for each indexed property, and each
 * Field passes its value on to the Value of the property's type, so nested records and lists
 * recurse. Writing goes through a BinaryWriter whose stream must be seekable, because a record's
 * header is filled in after its fields. Reading goes through a RecordReader, passed by reference
 * so that every Value leaves it just behind what it has read.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Model;

/// <summary>Gives a property its place in the byte form of its record. A place once given never changes.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class IndexAttribute(int index) : Attribute
{
    public int Index => index;
}

/// <summary>
/// The byte form of the records kept in local files and sent between two battling players:
/// size, last index, one offset for each <see cref="IndexAttribute">index</see>, then the values.
/// An unknown or missing field is no error, so older and newer versions read each other.
/// </summary>
public static class IndexedRecord
{
    public static byte[] Serialize<T>(T? record) where T : class
    {
        using var bytes = new MemoryStream(256);
        using var writer = new BinaryWriter(bytes);
        // A null record comes out as the four bytes of -1.
        Value.Of<T?>().Write(writer, record);
        return bytes.ToArray();
    }

    /// <summary>Reads the record at the start of the bytes; null when it is the null record.</summary>
    /// <exception cref="InvalidDataException">The bytes hold no such record.</exception>
    public static T? Deserialize<T>(ReadOnlySpan<byte> bytes) where T : class
    {
        var reader = new RecordReader(bytes);
        return Value.Of<T?>().Read(ref reader);
    }
}

/// <summary>A record: finds each field by its offset, and keeps a field's own default where a value is absent or null.</summary>
internal sealed class RecordValue<T> : Value<T?> where T : class
{
    /// <summary>
    /// A field's place in this array is its index in the byte form.
    /// </summary>
    private readonly Field<T>[] _fields;
    private readonly Func<T> _create;

    public RecordValue()
    {
        var indexed = typeof(T).GetProperties()
            .Select(property => (Property: property, property.GetCustomAttribute<IndexAttribute>()?.Index))
            .Where(field => field.Index is not null)
            .OrderBy(field => field.Index)
            .ToArray();
        if (indexed.Length == 0) throw new InvalidDataException($"Formatter not found, {typeof(T).FullName}");
        // After sorting, each index must equal its place: 0, 1, 3 fails at place 2, and so does 0,
        // 1, 1. The reader relies on this when it pairs offsets with fields by position.
        if (indexed.Where((field, place) => field.Index != place).Any()) throw new InvalidDataException($"{typeof(T).FullName} has a gap or a double in its indexes.");
        // Each Field asks for the Value of its own type here, so a record type can't contain
        // itself, not even through a list: its Value would be needed while it is still being
        // built.
        _fields = [.. indexed.Select(field => Field<T>.Of(field.Property))];
        // Needs a public constructor without parameters. It runs the property initialisers, which
        // supply the defaults for absent fields.
        _create = Activator.CreateInstance<T>;
    }

    /// <summary>
    /// DeckData with number 3 and taisyo "GW-42" has a header of four ints, 16 bytes. The number
    /// lies at 16, the text at 20 with 4 bytes of length and 5 of letters, so the header reads 29,
    /// 1, 16, 20.
    /// </summary>
    public override void Write(BinaryWriter writer, T? record)
    {
        if (record is null)
        {
            writer.Write(-1);
            return;
        }
        var bytes = writer.BaseStream;
        var start = bytes.Position;
        Span<int> header = stackalloc int[2 + _fields.Length];
        // Leaves room for the header, since the offsets are known only once the fields before them
        // have been written.
        bytes.Position = start + header.Length * sizeof(int);
        for (var i = 0; i < _fields.Length; i++)
        {
            // Offsets count from this record's start and not from the stream's, so a nested record
            // reads the same wherever it lies.
            header[2 + i] = (int)(bytes.Position - start);
            _fields[i].Write(writer, record);
        }
        var end = bytes.Position;
        header[0] = (int)(end - start);
        header[1] = _fields.Length - 1;
        bytes.Position = start;
        foreach (var number in header) writer.Write(number);
        // Back behind the last field; otherwise the next value would overwrite this record.
        bytes.Position = end;
    }

    public override T? Read(ref RecordReader reader)
    {
        // Only looks at the size, because the size counts its own four bytes and Take below must
        // include them.
        var size = reader.Peek();
        if (size == -1)
        {
            reader.Take(sizeof(int));
            return null;
        }
        // Offsets count from the record's first byte and may not leave it, so no forged one reaches further than its sender paid for.
        var record = new RecordReader(reader.Take(size));
        record.Take(sizeof(int));
        // The header holds the last index, so the count is one more. Adding a long keeps the
        // largest int from overflowing, here and in the header size.
        var count = record.Number<int>() + 1L;
        var header = (2 + count) * sizeof(int);
        if (count < 0 || header > size) throw new InvalidDataException("Damaged record header.");
        var result = _create();
        // Reads only the fields that both sides know. Further fields of a newer record are
        // skipped, as Take has already moved past the whole record; fields that an older one lacks
        // keep their defaults.
        for (var i = 0; i < Math.Min(count, _fields.Length); i++)
        {
            var offset = record.Number<int>();
            // Zero marks an absent field; no real value can start there, since the header does.
            if (offset == 0) continue;
            if (offset < header || offset > size) throw new InvalidDataException("Damaged record offset.");
            // A reader of its own for each value, so that this one stays in the list of offsets.
            var value = record.From(offset);
            _fields[i].Read(ref value, result);
        }
        return result;
    }
}

/// <summary>One field of a record, read and written without boxing.</summary>
internal abstract class Field<TRecord>
{
    /// <summary>
    /// Reflection closes the generic type once for each property; later reads and writes go through
    /// the delegates that the Field keeps.
    /// </summary>
    public static Field<TRecord> Of(PropertyInfo property) =>
        (Field<TRecord>)Activator.CreateInstance(typeof(Field<,>).MakeGenericType(typeof(TRecord), property.PropertyType), property)!;

    public abstract void Write(BinaryWriter writer, TRecord record);

    public abstract void Read(ref RecordReader reader, TRecord record);
}

internal sealed class Field<TRecord, TValue>(PropertyInfo property) : Field<TRecord>
{
    /// <summary>
    /// The delegates take the record as their first argument, so one Field serves all records of
    /// the type. The property needs both a getter and a setter.
    /// </summary>
    private readonly Func<TRecord, TValue> _get = property.GetMethod!.CreateDelegate<Func<TRecord, TValue>>();
    private readonly Action<TRecord, TValue> _set = property.SetMethod!.CreateDelegate<Action<TRecord, TValue>>();
    private readonly Value<TValue> _value = Value.Of<TValue>();

    public override void Write(BinaryWriter writer, TRecord record) => _value.Write(writer, _get(record));

    public override void Read(ref RecordReader reader, TRecord record)
    {
        // A null text, list or record is not assigned: a property that starts as "" stays "" even
        // if the sender wrote null.
        if (_value.Read(ref reader) is { } value) _set(record, value);
    }
}

/// <summary>The bytes of one type of value.</summary>
internal abstract class Value<T>
{
    /// <summary>The fewest bytes that a value takes: a list can't claim more elements than its bytes could hold.</summary>
    public virtual int Smallest => sizeof(int);

    public abstract void Write(BinaryWriter writer, T value);

    public abstract T Read(ref RecordReader reader);
}

internal static class Value
{
    public static Value<T> Of<T>() => Known<T>.Value.Value;

    /// <summary>
    /// The order counts: bool is a primitive too and must be caught before the numbers, and
    /// DateTime would otherwise be taken for a record. Whatever matches nothing is treated as a
    /// record, which has to be a class with indexed properties.
    /// </summary>
    private static object Create(Type type)
    {
        if (type == typeof(string)) return new TextValue();
        if (type == typeof(bool)) return new BoolValue();
        if (type == typeof(DateTime)) return new TimeValue();
        if (type.IsPrimitive || type.IsEnum) return Make(typeof(NumberValue<>), type);
        if (type.IsArray) return Make(typeof(ArrayValue<>), type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)) return Make(typeof(ListValue<>), type.GenericTypeArguments[0]);
        return Make(typeof(RecordValue<>), type);
    }

    /// <summary>
    /// Without DoNotWrapExceptions, the InvalidDataException from RecordValue's constructor would
    /// arrive inside a TargetInvocationException.
    /// </summary>
    private static object Make(Type value, Type of) =>
        Activator.CreateInstance(value.MakeGenericType(of), BindingFlags.DoNotWrapExceptions | BindingFlags.Public | BindingFlags.Instance, null, null, null)!;

    private static class Known<T>
    {
        // Lazy, so that a type without a layout is reported as such and not as a failed type initialiser.
        public static readonly Lazy<Value<T>> Value = new(() => (Value<T>)Create(typeof(T)));
    }
}

/// <summary>
/// Copies the number's memory as it is, in the machine's byte order. An enum takes the size of its
/// underlying type, so changing that type changes the byte form.
/// </summary>
internal sealed class NumberValue<T> : Value<T> where T : unmanaged
{
    public override int Smallest => Unsafe.SizeOf<T>();

    public override void Write(BinaryWriter writer, T value) =>
        writer.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    public override T Read(ref RecordReader reader) => reader.Number<T>();
}

internal sealed class BoolValue : Value<bool>
{
    public override int Smallest => 1;

    public override void Write(BinaryWriter writer, bool value) => writer.Write(value);

    /// <summary>
    /// Any byte but zero counts as true.
    /// </summary>
    public override bool Read(ref RecordReader reader) => reader.Take(1)[0] != 0;
}

internal sealed class TextValue : Value<string?>
{
    public override void Write(BinaryWriter writer, string? value)
    {
        if (value is null)
        {
            writer.Write(-1);
            return;
        }
        // The length counts UTF-8 bytes, not characters: "大将" is written as 6 and six bytes. An
        // empty text has length 0, which keeps it apart from null.
        var bytes = Encoding.UTF8.GetBytes(value);
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }

    public override string? Read(ref RecordReader reader)
    {
        var length = reader.Number<int>();
        return length == -1 ? null : Encoding.UTF8.GetString(reader.Take(length));
    }
}

/// <summary>
/// A moment as whole seconds since the Unix epoch in 8 bytes, then the nanoseconds within that
/// second in 4.
/// </summary>
internal sealed class TimeValue : Value<DateTime>
{
    private const int NanosecondsPerTick = 100;

    public override int Smallest => sizeof(long) + sizeof(int);

    public override void Write(BinaryWriter writer, DateTime value)
    {
        // ToUniversalTime takes a time of unspecified kind for local time.
        var (seconds, ticks) = Math.DivRem((value.ToUniversalTime() - DateTime.UnixEpoch).Ticks, TimeSpan.TicksPerSecond);
        // DivRem rounds towards zero, but the nanoseconds must not be negative. Half a second
        // before the epoch gives 0 and -5000000 ticks, which becomes -1 second and 5000000 ticks,
        // or 500000000 nanoseconds.
        if (ticks < 0) (seconds, ticks) = (seconds - 1, ticks + TimeSpan.TicksPerSecond);
        writer.Write(seconds);
        writer.Write((int)ticks * NanosecondsPerTick);
    }

    public override DateTime Read(ref RecordReader reader)
    {
        var (seconds, nanos) = (reader.Number<long>(), reader.Number<int>());
        // Within these bounds the sum below can't leave the range of DateTime.
        var (first, last) = (DateTimeOffset.MinValue.ToUnixTimeSeconds(), DateTimeOffset.MaxValue.ToUnixTimeSeconds());
        if (seconds < first || seconds > last || nanos is < 0 or > 999_999_999)
            throw new InvalidDataException($"Timestamp contains invalid values: Seconds={seconds}; Nanos={nanos}");
        // The result is in UTC, whatever kind was written; a remainder below 100 nanoseconds is
        // dropped.
        return DateTime.UnixEpoch.AddTicks(seconds * TimeSpan.TicksPerSecond + nanos / NanosecondsPerTick);
    }
}

/// <summary>
/// An array has the same bytes as a list, so a property may change from one to the other.
/// </summary>
internal sealed class ArrayValue<T> : Value<T[]?>
{
    private readonly ListValue<T> _list = new();

    public override void Write(BinaryWriter writer, T[]? value) => _list.Write(writer, value);

    public override T[]? Read(ref RecordReader reader) => _list.Read(ref reader)?.ToArray();
}

internal sealed class ListValue<T> : Value<List<T>?>
{
    private const int MaxLength = 64 * 1024 * 1024;
    private readonly Value<T> _element = Value.Of<T>();

    /// <summary>
    /// The cast picks the overload below; without it this method would call itself.
    /// </summary>
    public override void Write(BinaryWriter writer, List<T>? value) => Write(writer, (IReadOnlyCollection<T>?)value);

    public void Write(BinaryWriter writer, IReadOnlyCollection<T>? value)
    {
        // Null is -1 and an empty list 0; the elements follow without offsets.
        writer.Write(value?.Count ?? -1);
        foreach (var element in value ?? []) _element.Write(writer, element);
    }

    public override List<T>? Read(ref RecordReader reader)
    {
        var count = reader.Number<int>();
        if (count == -1) return null;
        if (count > MaxLength)
            throw new InvalidDataException($"Reached maximum length:{MaxLength} so ensure MaximumLengthOfDeserialize or handle alternate strategy.");
        // Checked before the list is allocated: with 8 bytes left, a list of ints may claim two
        // elements at most.
        if (count < 0 || count > reader.Left / _element.Smallest) throw new InvalidDataException("A list is longer than its bytes.");
        var list = new List<T>(count);
        // Null texts and records can be written into a list, but reading refuses them.
        for (var i = 0; i < count; i++)
            list.Add(_element.Read(ref reader) ?? throw new InvalidDataException("A list holds nothing at a place."));
        return list;
    }
}

/// <summary>Walks through bytes that came from outside; never past their end.</summary>
internal ref struct RecordReader(ReadOnlySpan<byte> bytes)
{
    private readonly ReadOnlySpan<byte> _bytes = bytes;
    private int _position;

    public readonly int Left => _bytes.Length - _position;

    /// <summary>
    /// The new reader starts at zero and ends where this one ends; moving it doesn't move this one.
    /// </summary>
    public readonly RecordReader From(int position) => new(_bytes[position..]);

    public readonly int Peek()
    {
        // Numbers advance the copy only, so the same bytes can be read again.
        var copy = this;
        return copy.Number<int>();
    }

    /// <summary>
    /// The one place that moves the position. Comparing with Left, and not adding first, keeps a
    /// huge count from overflowing.
    /// </summary>
    public ReadOnlySpan<byte> Take(int count)
    {
        if (count < 0 || count > Left) throw new InvalidDataException("The data ends early.");
        _position += count;
        return _bytes.Slice(_position - count, count);
    }

    public T Number<T>() where T : unmanaged =>
        MemoryMarshal.Read<T>(Take(Unsafe.SizeOf<T>()));
}
