using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>The session on the server.</summary>
    public sealed class Config
    {
        /// <summary>Sent with every signed call.</summary>
        public string token { get; private set; } = "";

        public string tokenUID1 { get; private set; } = "";

        /// <summary>
        /// Seconds by which the clock of this device is ahead of the server. Measured once, when the player's data is loaded.
        /// </summary>
        public double serverTimeOffset { get; private set; }

        public void UpdateData(Json data)
        {
            if (data["now"]?.Whole is { } now) serverTimeOffset = Util.GetCurrentTimeStamp() - now;
            token = data[ReplySection.Session]?["t"]?.Text ?? token;
            tokenUID1 = data[ReplySection.Session]?["u1"]?.Text ?? tokenUID1;
        }
    }
}
