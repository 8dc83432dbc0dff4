/*
 * Holds the sentences in which the deeds of residents are told, as lists of alternatives under a
 * key for each situation. News covers the events worth a story, and OrdinaryTexts the plain raids,
 * lost boss fights and jobs. Alternatives under one key must suit the same situation, since they
 * differ only in wording. A text may repeat its placeholders, leave some out or use them in any
 * order, but it should only use those that have a meaning for its key.
 */
namespace Server;

/// <summary>
/// Placeholders in the texts: {0} is the resident who acted, {1} the one who was affected,
/// {2} the one on whose behalf it was done, {3} a number, {4} the name of an item.
/// </summary>
sealed partial class Gossip
{
    /// <summary>
    /// In the keys for lost raids, {0} is still the attacker and {1} the defender who won: "run
    /// over" with 6 for {3} reads "{1} stopped {0} after 6 wins in a row". The meaning of {3}
    /// depends on the key. It is the round in "feud", the wins including this raid in "run", the
    /// wins before the defeat in "run over", the difference in levels in "giant" and "fool", and
    /// the level itself in "mansion", "level" and "anew". Only the two errand keys use {2}, and
    /// only "boss", "lead" and "cup" use {4} here.
    /// </summary>
    static readonly Dictionary<string, string[]> News = new()
    {
        ["errand"] =
        [
            "{0} called on {1}, with greetings from {2}.", "{2} has friends: {0} paid {1} a visit.",
            "{1} had picked on {2}. {0} did not like that.", "{0} asked {1} to say sorry to {2}. The mansion said it first.",
            "{0} delivered a message from {2} to {1}. Through four walls.", "Rob {2} and you meet {0}. Ask {1}.",
        ],
        ["errand lost"] =
        [
            "{0} came to {1} on behalf of {2}, and left on behalf of {1}.", "{0} had promised {2} a hat: {1}'s. {1} is still wearing it.",
        ],
        ["even"] =
        [
            "{0} got even with {1}.", "{0} took it all back from {1}, with interest.", "{0} returned {1}'s visit.",
            "{1} was expecting {0}. Just not through the roof.", "{0} slept on it, got up, and flattened {1}.",
            "{1} has given back what belonged to {0}. And then some.", "{1} and {0} are even. The gardener isn't happy with either.",
            "{0} had kept a list. {1} was on it, and now isn't.", "{0} sent {1} the bill. It came to three towers.",
        ],
        ["feud"] =
        [
            "{0} and {1} again: round {3} goes to {0}.", "Round {3}, {0} against {1}. {0} won, and the neighbours sold seats.",
            "{0} hit back at {1}. That makes {3}, and nobody remembers who started it.",
            "It is {0} against {1} again. Round {3}, same street, fewer windows.",
            "{0} won round {3} against {1}. The postman now wears a helmet.",
        ],
        ["feud lost"] =
        [
            "{0} wanted revenge. {1} wanted a quiet evening, and got it.", "{1} was waiting for {0}, with the lights off.",
            "{0} wanted to get even with {1}. It got odd instead.", "Another round. This one went to {1}, and {0} walked home.",
            "{0} came for {1}. {1} had made soup, and a ditch.",
        ],
        ["run"] =
        [
            "{0} beat {1}, too. That makes {3} in a row.", "{3} raids, {3} wins: ask {1} about {0}.",
            "Another one for {0}: {1} was number {3}.", "{0} has won {3} in a row. {1} would like it to be somebody else's turn.",
        ],
        ["run over"] =
        [
            "{1} stopped {0} after {3} wins in a row.", "{0} won {3} times. Then came {1}.",
            "{0} had {3} wins and a song about them. {1} has the song now.",
        ],
        ["giant"] =
        [
            "{0} beat {1}, {3} levels further up. Nobody is more surprised than {0}.",
            "Nobody had told {0} that {1} is {3} levels stronger.",
            "{1} looked down at {0}, {3} levels down, and then up from the floor.", "{0} had no chance against {1}, and took it.",
        ],
        ["asleep"] =
        [
            "{0} took everything from {1}, who slept through it.", "{1} woke up to a tidy hood: {0} had taken everything.",
            "{0} emptied {1}'s tills without waking the dog.", "{1} slept well. {0} worked nights.",
            "{0} was in, out and home again before {1} turned over.", "{1} dreamt of burglars. It was {0}.",
        ],
        ["all"] =
        [
            "{0} took everything from {1}.", "{0} left {1} the doormat.",
            "{0} went through {1}'s hood like a hot knife through a taco.", "{1} still has the mailbox. {0} has the rest.",
            "{1} used to have a hood. {0} has it now.", "{0} came to {1} with one van and left with three.",
            "When {0} had gone, {1}'s hood had an echo.", "{0} asked {1} for everything. That was the polite version.",
        ],
        ["fool"] =
        [
            "{0} attacked {1}, {3} levels further up. It was a short evening.", "{0} against {1}: {3} levels apart, two minutes long.",
            "{0} read {1}'s name, but not the number. {3} levels make a difference.",
            "{0} knocked {3} levels too high. {1} opened.",
        ],
        ["held"] =
        [
            "{1} held the line against {0}.", "{0} knocked at {1}'s gate. The gate won.", "{1} did not even get up for {0}.",
            "{0} ran into {1}'s fence. Twice, to be sure.", "{0} got as far as {1}'s doormat.",
            "{1} against {0}: nothing broken but a promise.", "{0} tested {1}'s fence for free.",
        ],
        ["boss"] =
        [
            "{0} sent {4} home barefoot.", "{0} showed {4} the door, and then took the door.", "{4} has met {0}. Once was enough.",
            "{0} and {4} had words. {0} had more of them.", "{4} lost to {0}, and has asked for the lights to be left off.",
        ],
        ["mansion"] =
        [
            "{0} has a level {3} Mansion now.", "{0} moved into a level {3} Mansion. The old one is a garage now.",
            "{0} has built up to level {3}. The seagulls have complained about the height.",
        ],
        ["level"] = ["{0} has reached level {3}."],
        ["peace"] =
        [
            "{0} sent {1} a cake. Their feud is over after {3} rounds.", "After {3} rounds {0} and {1} were seen sharing a pizza.",
            "{0} and {1} have shaken hands after {3} rounds. Both counted their fingers.",
        ],
        ["forgiven"] =
        [
            "{0} forgave {1}, with a cake.", "{0} had every reason to visit {1}, and brought flowers.",
            "{0} let it go. {1} does not trust the silence.",
        ],
        ["anew"] =
        [
            "{0} sold up at level {3}, and is starting again with one taco shop.",
            "{0} left a level {3} hood to the seagulls. Day one, taco one.",
        ],
        ["lead"] =
        [
            "{0} leads {4}.", "{0} is first in {4}. For now, says everybody else.",
            "{0} has taken the lead in {4}, and won't say where it was.", "Everybody else in {4} is looking at {0}'s back.",
            "{0} is on top of {4}, and waves.", "First place in {4} belongs to {0}. The chair is still warm.",
            "{0} is in front in {4}, and would like it to end now.", "Nobody has more points in {4} than {0}. Somebody is counting again.",
            "{0} has overtaken the rest of {4}. On the left, with a horn.",
            "There is a new number one in {4}: {0}. The old one wants a recount.",
        ],
        ["cup"] = ["{0} won {4}!"],
    };

    /// <summary>Texts for ordinary deeds, by their kind and result. Only used by <see cref="Detail"/>.</summary>
    static readonly Dictionary<string, string[]> OrdinaryTexts = new()
    {
        ["Raid won"] =
        [
            "{0} filled a van at {1}'s place.", "{0} dropped in on {1}, and did not leave empty-handed.",
            "{0} helped {1} tidy up.", "{1} is missing a few things. {0} has found them.",
            "{0} came, saw, and carried. {1} kept the rest.", "{0} borrowed some cash from {1}. For good.",
        ],
        ["Boss lost"] =
        [
            "{4} is still standing. {0} is not.", "{0} wanted a word with {4}, and got several.",
            "{0} left {4}'s place by the window. It was shut.",
            "{4} has kept {0}'s hat as a souvenir.", "{0} has seen {4} from below.",
        ],
        ["Job lost"] = // successful: jobs bring no stars
        [
            "{0} has done \"{4}\". The guards are still looking for their keys.", "{0} was seen near \"{4}\", with a van and a smile.",
            "\"{4}\": done, says {0}.", "{0} finished \"{4}\" between two sandwiches.",
            "{0} can do \"{4}\" blindfolded. That is how it looked, too.", "\"{4}\" is short of a few boxes. {0} is not.",
            "{0} walked into \"{4}\", and drove out.", "Nobody saw {0} at \"{4}\". Forty people swear to it.",
            "\"{4}\" was locked. {0} was not impressed.", "{0} calls \"{4}\" exercise.",
            "{0} came home from \"{4}\" with the boxes and somebody's bicycle.", "{0} did \"{4}\", and left a tip.",
            "The alarm at \"{4}\" has met {0}, and has asked for a day off.", "Somebody did \"{4}\". {0} has a new watch.",
        ],
    };
}
