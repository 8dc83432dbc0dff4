namespace Doors.Phone;

/// <summary>Simulated phone that shows its question in the game's window.</summary>
public sealed class TrackingQuestionStandIn(Mood mood) : ITrackingQuestion
{
    public bool? Answer { get; private set; }

    public void Ask(Action then)
    {
        if (mood == Mood.Stalls) return;
        if (mood == Mood.Refuses) Decide(false); // the phone is set to refuse all apps
        else UIController.instance?.Confirm("Your phone", "May other companies recognise you by what you do in Vornhaven?",
            ["No", "Allow"], answer => Decide(answer == 1));

        void Decide(bool isAllowed)
        {
            Answer = isAllowed;
            then();
        }
    }
}
