using Kiban;
using Model;

namespace Battle;

/// <summary>The messages that mean the same for both sides.</summary>
internal sealed partial class BattleCodec
{
    private const int LongestForecast = 99;

    public static byte[] Random(BattleRandom random) => IndexedRecord.Serialize(new BattleRandomFormat { index = random.Position, array = [.. random.Array] });

    public static BattleRandom ReadRandom(byte[] message)
    {
        var format = Record<BattleRandomFormat>(message);
        try
        {
            return new(format.array, format.index);
        }
        catch (ArgumentException error)
        {
            throw new InvalidDataException(error.Message, error);
        }
    }

    public static byte[] Weather(List<WeatherType> queue) => IndexedRecord.Serialize(new BattleWeatherFormat { weatherQueue = queue });

    public static List<WeatherType> ReadWeatherQueue(byte[] message)
    {
        var queue = Record<BattleWeatherFormat>(message).weatherQueue;
        return queue.Count is > 0 and <= LongestForecast && queue.TrueForAll(Enum.IsDefined) ? queue : throw new InvalidDataException("No such weather.");
    }

    private static T Record<T>(byte[] message) where T : class =>
        IndexedRecord.Deserialize<T>(message) ?? throw new InvalidDataException("Nothing is told.");

    private static List<T> Records<T>(byte[] message) where T : class => ListMessage.DeserializeList(message).ConvertAll(Record<T>);
}
