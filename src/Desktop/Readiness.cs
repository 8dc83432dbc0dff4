using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Game;

namespace Desktop;

/// <summary>
/// PERF: the runtime compiles an operation when it is first called, so each window's first opening would take long enough to be
/// noticed. While the splash is seen a thread of its own does that for all of them.
/// </summary>
static class Readiness
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance
        | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public static void Prepare() => new Thread(static () =>
    {
        foreach (var assembly in new[] { typeof(App).Assembly, typeof(Main).Assembly })
            foreach (var type in assembly.GetTypes()) if (!type.ContainsGenericParameters) Compile(type);
    }) { IsBackground = true, Priority = ThreadPriority.Lowest }.Start();

    static void Compile(Type type)
    {
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
            if (!method.IsAbstract && !method.ContainsGenericParameters && method.MethodImplementationFlags == MethodImplAttributes.IL)
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
