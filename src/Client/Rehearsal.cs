using System.Reflection;
using System.Runtime.CompilerServices;

/// <summary>
/// Code is made ready for the machine when it first runs. For a battle that would be in the middle of its displays, each of which would stumble once;
/// so it is done beforehand, beside the first screens.
/// </summary>
internal static class Rehearsal
{
    private static readonly string[] Rooms = ["Battle", "Battle.View", "Engine", "Cards", "Ui"];

    public static void Run()
    {
        foreach (var type in new[] { typeof(Rehearsal), typeof(Battle.Battle) }.SelectMany(known => known.Assembly.GetTypes()))
        {
            if (type.ContainsGenericParameters || !Rooms.Contains(type.Namespace)) continue;
            foreach (var method in type.GetMethods(BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
                if (!method.IsAbstract && !method.ContainsGenericParameters && method.GetMethodBody() != null) RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
