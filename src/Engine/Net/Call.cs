namespace Engine;

/// <summary>A web request. Routines can wait for it: <c>yield return call;</c></summary>
public sealed class Call : IWork
{
    readonly Http _http;
    readonly Action<Answer>? _then;
    readonly Action _stop;
    volatile float _progress;
    volatile Answer? _arrived;

    internal Call(Http http, Action<Answer>? then, Action stop) => (_http, _then, _stop) = (http, then, stop);

    public bool IsRunning { get; private set; } = true;

    /// <summary>Progress of the download from 0 to 1. If the response does not state its length, this stays 0 until the end.</summary>
    public float Progress { get => _progress; internal set => _progress = value; }

    /// <summary>Null until the response has arrived, and permanently if the request was cancelled.</summary>
    public Answer? Answer { get; private set; }

    /// <summary>The same response, but also between its arrival and the next frame, and while the game is suspended.</summary>
    public Answer? Arrived { get => _arrived; internal set => _arrived = value; }

    /// <summary>Cancels the request. Its callback is not called any more.</summary>
    public void Cancel()
    {
        if (!IsRunning) return;
        End();
        _stop();
    }

    internal void Finish(Answer answer)
    {
        if (!IsRunning) return;
        End();
        (Answer, Progress) = (answer, 1);
        if (_then is null || Listeners.IsGone(_then)) return;
        try { _then(answer); } catch (Exception error) { Listeners.Report(_then, error); }
    }

    void End()
    {
        IsRunning = false;
        _http.Count--;
    }

    public static implicit operator Wait(Call call) => Wait.For(call);
}
