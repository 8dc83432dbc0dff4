/*
 * With Mood.Stalls the caller hears nothing, with Mood.Refuses it hears false, and otherwise it
 * hears true before the dialog opens, whatever the player then answers.
 */
namespace Doors.Reviews;

/// <summary>Simulated review dialog. The answer is ignored.</summary>
public sealed class ReviewStandIn(Mood mood) : IStoreReviews
{
    public bool IsGone => false;

    public void RequestReview(Action<bool> callback)
    {
        if (mood == Mood.Stalls) return;
        callback(mood != Mood.Refuses);
        if (mood == Mood.Refuses) return;
        string[] answers = ["Not Now", "Five Stars"];
        UIController.instance?.Confirm("Enjoying Vornhaven?", "Give it some stars in the shop.", answers, static _ => { });
    }
}
