using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Sends the player's posts one after the other, even if the window in which they were written has closed.</summary>
public sealed class OutgoingPosts : Service<OutgoingPosts>
{
    /// <summary>Seconds to wait for a post to come back over the socket. After that, it is sent again as a normal request.</summary>
    const float SocketTimeout = 4;

    readonly Queue<(FeedPostWidgetOptions Wall, string Text)> _posts = [];

    /// <summary>Identifies the first post, so that the server can recognise it if it is sent again.</summary>
    string _number = "";

    /// <summary>Not null while the first post is expected to come back over the socket.</summary>
    Routine? _timeout;

    public OutgoingPosts() => SocketController.instance.OnFeedUpdate += OnFeedUpdate;

    /// <summary>Raised when the server has accepted a post.</summary>
    public Signal<FeedPostWidgetOptions> OnAccepted;

    /// <summary>Raised when a post could not be sent. Its text is in <see cref="UnsentPosts"/> again.</summary>
    public Signal<FeedPostWidgetOptions> OnReturned;

    public void Add(FeedPostWidgetOptions wall, string text)
    {
        _posts.Enqueue((wall, text));
        if (_posts.Count == 1) SendFirst();
    }

    void SendFirst()
    {
        _number = ((long)(User.instance.Now() * 1000)).ToString(CultureInfo.InvariantCulture);
        if (!_posts.Peek().Wall.socketPush || !SocketController.instance.IsConnected())
        {
            Request();
            return;
        }
        SocketController.instance.PythonEmit("feed/post", GetFields());
        _timeout = Main.instance!.After(SocketTimeout, () =>
        {
            _timeout = null;
            SocketController.instance.Connect(); // the old connection may be dead even if it seems open
            Request();
        });
    }

    Dictionary<string, string?> GetFields()
    {
        var (wall, text) = _posts.Peek();
        return new() { ["type"] = wall.feedType, ["touid"] = wall.feedId, ["m"] = text, ["no"] = _number };
    }

    void Request() => IO.Api("feed/post", GetFields(), reply =>
    {
        if (reply.IsAccepted)
        {
            var (wall, _) = _posts.Dequeue();
            SocketController.instance.PublishFeedEntry(wall.feedType, wall.feedId, reply.json);
            OnAccepted.Raise(wall);
        }
        else
        {
            Return(reply.isCancelled ? _posts.Count : 1);
            IOErrors.ShowError(reply.json);
        }
        if (_posts.Count > 0) SendFirst();
    }, IORequestOptions.Signed);

    /// <summary>Puts the texts of the first posts back in front of what the player has written since.</summary>
    void Return(int count)
    {
        var returned = Enumerable.Range(0, count).Select(_ => _posts.Dequeue()).ToArray();
        foreach (var (wall, text) in returned.Reverse())
        {
            UnsentPosts.instance[wall.Place] = $"{text} {UnsentPosts.instance[wall.Place]}".Trim();
            OnReturned.Raise(wall);
        }
    }

    void OnFeedUpdate(SocketResponse told)
    {
        if (_timeout is null || $"{told.json["ty"]?.Text}:{told.json["to"]?.Text}" != _posts.Peek().Wall.Place) return;
        if (told.json[ReplySection.Entry]?[EntryField.From]?.Text != User.instance.userId) return;
        _timeout.Stop();
        _timeout = null;
        OnAccepted.Raise(_posts.Dequeue().Wall);
        if (_posts.Count > 0) SendFirst();
    }
}
