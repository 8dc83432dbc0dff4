/*
 * Shows a login row through Show with invented account data; isLong picks the longer name and also
 * marks it as current login.
 */
namespace Game;

sealed class AddLoginItemSample : Sample<AddLoginItemCtrl>
{
    protected override void Fill(AddLoginItemCtrl made, bool isLong)
    {
        User.AccountData account = new();
        account.UpdateData(new() { ["n"] = isLong ? "Maximilian the Unforgettable" : "Vera", ["os"] = "Windows 10.0" });
        made.Show(Login.instance.deviceLoginHandler, account, isCurrent: isLong);
        SetStandaloneWidth(made, 640);
    }
}
