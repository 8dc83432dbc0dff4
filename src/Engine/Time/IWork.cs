namespace Engine;

/// <summary>An operation that a routine can wait for: <c>yield return Wait.For(work);</c></summary>
public interface IWork
{
    bool IsRunning { get; }
}
