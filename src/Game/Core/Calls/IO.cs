using System.Globalization;

namespace Game;

/// <summary>
/// Sends all requests to the game server and loads all files by address. Files that are already on this device are not requested again.
/// </summary>
public sealed partial class IO : Service<IO>
{
    /// <summary>Last replies to the calls of <see cref="LoadList"/>, by path and parameters.</summary>
    readonly Dictionary<string, IOResponse> _lists = [];

    string _lastApiUrl = "";
    double _lastApiTime;

    /// <summary>Number of the last signed call: its time in milliseconds, or the next free number.</summary>
    long _lastApiNumber;

    /// <summary>
    /// Raised for each reply of the game server before the callback of the call, which therefore finds the player's data up to date.
    /// </summary>
    public Signal<IOResponse> OnIOResponse = new(once: true);

    /// <summary>Path of the last call, for error reports.</summary>
    public static string GetLastApiUrl() => instance._lastApiUrl;

    /// <summary>Calls the game server.</summary>
    /// <param name="requestParams">Common parameters and the signature are added to this dictionary.</param>
    /// <param name="callback">Called once, when the call is complete. If the player has given
    /// up, it is only called with <see cref="IORequestOptions.callbackOnCancel"/>, which all
    /// signed calls use. Never called if the player reloads or logs out instead.</param>
    public static void Api(string path, Dictionary<string, string?>? requestParams = null,
        Action<IOResponse>? callback = null, IORequestOptions? options = null)
    {
        requestParams ??= [];
        options ??= new();
        if (path != ErrorTrace.ReportPath) instance._lastApiUrl = path;
        options.ApiPath = path;
        options.ApiStartTime = App.Current.Clock.RealTime;
        if (options.showErr == -1) options.showErr = 1;
        requestParams["__v"] = __Config.versionCode.ToString(CultureInfo.InvariantCulture);
        if (options.signMode == IORequestOptions.SignMode.Signed) instance.Sign(requestParams);
        Request($"{__Config.apiPath}/api/{path}", requestParams, response =>
        {
            TriggerIOResponseEvent(response);
            callback?.Invoke(response);
        }, options);
    }

    /// <summary>Loads a list that changes slowly, such as a ranking.</summary>
    /// <param name="callback">If the list was loaded before, first receives the previous reply immediately, so that
    /// the player does not have to wait. Then receives the current reply, unless it is an error.</param>
    public static void LoadList(string path, Dictionary<string, string?> requestParams, Action<IOResponse> callback)
    {
        string key = $"{path}?{SerializeUrlParams(requestParams)}";
        var known = instance._lists.GetValueOrDefault(key);
        if (known is not null) callback(known);
        Api(path, requestParams, reply =>
        {
            if (reply.IsAccepted) instance._lists[key] = reply;
            if (reply.IsAccepted || known is null) callback(reply);
        }, IORequestOptions.Signed);
    }

    /// <summary>Forgets the previous replies to calls of <see cref="LoadList"/>, because the list is known to have changed.</summary>
    public static void ForgetLists(string path)
    {
        foreach (string key in instance._lists.Keys.Where(key => key.StartsWith(path + "?", StringComparison.Ordinal)).ToArray())
            instance._lists.Remove(key);
    }

    /// <summary>Raises <see cref="OnIOResponse"/>. Also called for each part of a reply that answers several actions.</summary>
    public static void TriggerIOResponseEvent(IOResponse response)
    {
        if (!response.isCancelled) instance.OnIOResponse.Raise(response);
    }

    /// <summary>Returns the text from which the signature is calculated.</summary>
    public static string SerializeUrlParams(Dictionary<string, string?> requestParams) => CallSignature.TextOf(requestParams);

    /// <summary>Total length in characters.</summary>
    public static long GetRequestParamsLength(IReadOnlyDictionary<string, string?>? requestParams) =>
        requestParams?.Sum(static field => (long)field.Key.Length + (field.Value?.Length ?? 0)) ?? 0;

    void Sign(Dictionary<string, string?> fields)
    {
        var user = User.instance;
        (fields["__u"], fields["__t"], fields["__s"]) = (user.userId, user.config.token, user.session_id);
        if (Login.instance.loginHandler is SimLoginHandler simulation) fields["_s"] = simulation.GetSimulationToken();
        double now = Util.GetCurrentTimeStamp();
        if (_lastApiTime > 0) fields["__tdap"] = (now - _lastApiTime).ToString("G15", CultureInfo.InvariantCulture);
        _lastApiTime = now;
        // The server answers a repeated call with the first answer. This number distinguishes a new call with the same parameters.
        _lastApiNumber = Math.Max(_lastApiNumber + 1, (long)(now * 1000));
        fields["__n"] = _lastApiNumber.ToString(CultureInfo.InvariantCulture);
        fields.Remove(CallSignature.Name);
        fields.Remove(CallSignature.TextName);
        string text = SerializeUrlParams(fields);
        fields[CallSignature.Name] = CallSignature.Sign(text, Launch.instance.CallSecret);
        if (text.Length <= CallSignature.LongestText) fields[CallSignature.TextName] = text;
    }
}
