using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>The session, as the server sees it.</summary>
    public sealed class Config
    {
        /// <summary>Goes with every signed call.</summary>
        public string token { get; private set; } = "";

        public string tokenUID1 { get; private set; } = "";

        /// <summary>Seconds that this device is ahead of the server. Measured once, when the player is loaded.</summary>
        public double serverTimeOffset { get; private set; }

        public void UpdateData(Json data)
        {
            if (data["now"]?.Whole is { } now) serverTimeOffset = Util.GetCurrentTimeStamp() - now;
            token = data[ReplySection.Session]?["t"]?.Text ?? token;
            tokenUID1 = data[ReplySection.Session]?["u1"]?.Text ?? tokenUID1;
        }
    }
}
