/*
 * Previews a met requirement in the short variant and a longer, unmet one in the long variant, so
 * both styles can be seen.
 */
namespace Game;

sealed class NeedLineSample : Sample<NeedLineCtrl>
{
    protected override void Fill(NeedLineCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 240);
        made.Show(isLong ? "Needs Merc Workshop Level 10" : "Workshop Level 6", isMet: !isLong);
    }
}
