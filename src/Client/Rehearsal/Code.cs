using System.Reflection;
using System.Runtime.CompilerServices;

namespace Rehearsal;

/// <summary>Has all that a battle may call made ready for the machine: also what happens in few of them.</summary>
internal static class Code
{
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly string[] Rooms = ["Battle", "Battle.View", "Engine", "Cards", "Ui"];

    // The runtime's own names for what it makes of an async method. Should they change, this part of the work is done later, as always.
    private static readonly Type? NoResult = typeof(Task).Assembly.GetType("System.Threading.Tasks.VoidTaskResult");
    private static readonly Type? Starter = typeof(Task).Assembly.GetType("System.Runtime.CompilerServices.AsyncMethodBuilderCore");
    private static readonly Type? Box = typeof(AsyncTaskMethodBuilder<>).GetNestedType("AsyncStateMachineBox`1", Own);

    public static void Prepare()
    {
        foreach (var type in new[] { typeof(Code), typeof(global::Battle.Battle) }.SelectMany(known => known.Assembly.GetTypes()))
        {
            if (type.ContainsGenericParameters || !Rooms.Contains(type.Namespace)) continue;
            Prepare(type);
            if (type.IsValueType && type.IsAssignableTo(typeof(IAsyncStateMachine))) PrepareAwaits(type);
        }
    }

    private static void Prepare(Type type)
    {
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
            if (!method.IsAbstract && !method.ContainsGenericParameters && method.GetMethodBody() != null) Prepare(method, type);
    }

    /// <summary>Each async method needs a good dozen others, which the runtime makes for it alone.</summary>
    private static void PrepareAwaits(Type machine)
    {
        var fields = machine.GetFields(Own);
        var awaiters = fields.Where(field => field.Name.StartsWith("<>u__", StringComparison.Ordinal)).Select(field => field.FieldType).Distinct().ToArray();
        var builder = fields.First(field => field.Name == "<>t__builder").FieldType;
        var result = builder == typeof(AsyncTaskMethodBuilder) ? NoResult : builder.Name == typeof(AsyncTaskMethodBuilder<>).Name ? builder.GetGenericArguments()[0] : null;
        if (result == null || Box == null || Starter == null) return;

        Prepare(Box.MakeGenericType(result, machine));
        foreach (var owner in new[] { Starter, builder, typeof(AsyncTaskMethodBuilder<>).MakeGenericType(result) }.Distinct())
            foreach (var method in owner.GetMethods(Own))
                if (method.Name is "Start" or "GetStateMachineBox") Prepare(method.MakeGenericMethod(machine), owner, machine);
                else if (method.Name == "AwaitUnsafeOnCompleted" && method.GetGenericArguments().Length == 2)
                    foreach (var awaiter in awaiters) Prepare(method.MakeGenericMethod(awaiter, machine), owner, awaiter, machine);
    }

    private static void Prepare(MethodBase method, Type owner, params Type[] arguments)
    {
        // The runtime leaves out a virtual method that nobody has asked for by its address.
        if (method.IsVirtual) method.MethodHandle.GetFunctionPointer();
        RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. owner.GetGenericArguments().Concat(arguments).Select(type => type.TypeHandle)]);
    }
}
