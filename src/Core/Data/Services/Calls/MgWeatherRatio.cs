using Kiban;

namespace Service.Calls;

/// <summary>How the weather changes in each kind of battle.</summary>
public sealed class MgWeatherRatio(Session session)
{
    public Task<List<Model.MgWeatherRatio>> Get(string id) => session.Services.Http.Get<List<Model.MgWeatherRatio>>($"mg_weather/get/{id}");

    public Task<List<Model.MgWeatherRatio>> Invasion() => session.Services.Http.Get<List<Model.MgWeatherRatio>>($"mg_weather/invasion");

    public Task<List<Model.MgWeatherRatio>> Online() => session.Services.Http.Get<List<Model.MgWeatherRatio>>($"mg_weather/online");
}
