using System.Runtime.CompilerServices;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Engine.Templates;

/// <summary>
/// The declarations of a project, without the bodies of its methods. Two are equal if this makes no difference for any template.
/// </summary>
/// <remarks>
/// PERF: an editor creates a new compilation with each key press. As long as the declarations are the same, no code is generated again.
/// </remarks>
sealed class Declarations(Compilation compilation) : IEquatable<Declarations>
{
    static readonly ConditionalWeakTable<SyntaxTree, Sum> Sums = new();

    readonly Sum[] _files = [.. compilation.SyntaxTrees.Select(static tree => Sums.GetValue(tree, static tree => new(tree)))];

    public Compilation Compilation => compilation;

    public bool Equals(Declarations? other) => other is not null && _files.SequenceEqual(other._files)
        && compilation.ExternalReferences.SequenceEqual(other.Compilation.ExternalReferences);

    public override bool Equals(object? other) => Equals(other as Declarations);

    public override int GetHashCode() => _files.Length;

    /// <summary>Hash of all declarations in a file.</summary>
    sealed class Sum : IEquatable<Sum>
    {
        readonly ulong _sum = 14695981039346656037; // FNV-1a

        public Sum(SyntaxTree tree)
        {
            foreach (var token in tree.GetRoot()
                .DescendantTokens(static node => node is not (BlockSyntax or ArrowExpressionClauseSyntax or EqualsValueClauseSyntax)))
            {
                foreach (char letter in token.Text) _sum = (_sum ^ letter) * 1099511628211;
                _sum = (_sum ^ ' ') * 1099511628211;
            }
        }

        public bool Equals(Sum? other) => other?._sum == _sum;

        public override bool Equals(object? other) => Equals(other as Sum);

        public override int GetHashCode() => _sum.GetHashCode();
    }
}
