using System.Reflection;
using Engine;

namespace Shots;

/// <summary>
/// Marks a method <c>static Task Name(App app)</c> that opens a scene with data of its own, so that it can be looked at without a server.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class DemoAttribute : Attribute;

internal static class Demos
{
    private static readonly Dictionary<string, MethodInfo> All = typeof(Demos).Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Where(method => method.GetCustomAttribute<DemoAttribute>() != null)
        .ToDictionary(method => method.Name, StringComparer.OrdinalIgnoreCase);

    public static IEnumerable<string> Names => All.Keys;

    /// <summary>The scenes that demos open, which can't be opened without them.</summary>
    public static IEnumerable<string> Scenes => typeof(Demos).Assembly.GetTypes().Select(type => type.GetCustomAttribute<SceneAttribute>()?.Name).OfType<string>();

    public static Func<App, Task>? Find(string name) => All.GetValueOrDefault(name)?.CreateDelegate<Func<App, Task>>();
}
