namespace Doors.Phone;

/// <summary>Asks in the game's window what the phone would ask in its own.</summary>
public sealed class TrackingQuestionStandIn(Mood mood) : ITrackingQuestion
{
    public bool? Answer { get; private set; }

    public void Ask(Action then)
    {
        if (mood == Mood.Stalls) return;
        if (mood == Mood.Refuses) Decide(false); // his phone says no to everybody
        else UIController.instance?.Confirm("Your phone", "May other companies recognise you by what you do in Vornhaven?",
            ["No", "Allow"], answer => Decide(answer == 1));

        void Decide(bool isAllowed)
        {
            Answer = isAllowed;
            then();
        }
    }
}
