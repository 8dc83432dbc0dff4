using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Game;

namespace Desktop;

/// <summary>
/// PERF: the runtime compiles a method when it is first called, which would noticeably delay the first
/// opening of each window. A background thread compiles all methods during the splash screen instead.
/// </summary>
static class MethodPrecompiler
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
