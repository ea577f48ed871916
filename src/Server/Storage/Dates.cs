using System.Data;
using System.Globalization;
using Dapper;

namespace Server.Storage;

/// <summary>Reads the dates of a row. One that makes no sense was long ago: a wrong byte in it must not shut the player out.</summary>
internal sealed class Dates : SqlMapper.TypeHandler<DateTime>
{
    public override DateTime Parse(object value) =>
        DateTime.TryParse(value as string, CultureInfo.InvariantCulture, out var date) ? date : DateTime.MinValue;

    public override void SetValue(IDbDataParameter parameter, DateTime value) => parameter.Value = value;
}
