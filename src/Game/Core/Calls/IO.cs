using System.Globalization;

namespace Game;

/// <summary>
/// Everything that the game asks its server for, and every file that it loads by address. What is on this device is not
/// asked for again.
/// </summary>
public sealed partial class IO : Service<IO>
{
    string _lastApiUrl = "";
    double _lastApiTime;

    /// <summary>Of the last call that was signed: its time in milliseconds, or the next that was free.</summary>
    long _lastApiNumber;

    /// <summary>Every reply of the game server, before its caller has it. So a caller finds the player's state up to date.</summary>
    public Signal<IOResponse> OnIOResponse = new(once: true);

    /// <summary>The path of the last call, for the report of an error.</summary>
    public static string GetLastApiUrl() => instance._lastApiUrl;

    /// <summary>Calls the game server.</summary>
    /// <param name="requestParams">Taken over: what every call carries is added, and the signature.</param>
    /// <param name="callback">
    /// Told once, when it is over; that the player has given up only where <see cref="IORequestOptions.callbackOnCancel"/> is set, as for
    /// all signed calls. Never when he chooses to reload or to log out instead.
    /// </param>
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

    /// <summary>Tells everybody who follows the replies. For the parts of a reply that answers many actions at once, too.</summary>
    public static void TriggerIOResponseEvent(IOResponse response)
    {
        if (!response.isCancelled) instance.OnIOResponse.Raise(response);
    }

    /// <summary>The text that is signed.</summary>
    public static string SerializeUrlParams(Dictionary<string, string?> requestParams) => CallSignature.TextOf(requestParams);

    /// <summary>In characters.</summary>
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
        // The server answers a call that it knows with the answer from then. To do the same once more is another call.
        _lastApiNumber = Math.Max(_lastApiNumber + 1, (long)(now * 1000));
        fields["__n"] = _lastApiNumber.ToString(CultureInfo.InvariantCulture);
        fields.Remove(CallSignature.Name);
        fields.Remove(CallSignature.TextName);
        string text = SerializeUrlParams(fields);
        fields[CallSignature.Name] = CallSignature.Sign(text, Launch.instance.CallSecret);
        if (text.Length <= CallSignature.LongestText) fields[CallSignature.TextName] = text;
    }
}
