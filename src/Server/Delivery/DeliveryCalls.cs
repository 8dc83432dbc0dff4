/*
 * Answers items/get with the text given at construction, under open access.
 */
namespace Server;

sealed class DeliveryCalls(string master) : IFeature
{
    public void AddTo(Dictionary<string, Route> routes) => routes["items/get"] = new(Access.Open, call => call.Text = master);
}
