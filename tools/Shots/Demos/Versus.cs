using Engine;
using Kiban;

namespace Shots;

/// <summary>Opponents of this machine's real server.</summary>
internal static class Versus
{
    [Demo]
    internal static Task Invasion(App app) => Player.Enter(app, SceneName.INVASION);
}
