namespace Server;

/// <summary>Between the words stand {0} who, {1} whom, {2} for whom, {3} a number, {4} the name of something.</summary>
sealed partial class Gossip
{
    static readonly Dictionary<string, string[]> News = new()
    {
        ["errand"] =
        [
            "{0} called on {1}, with greetings from {2}.", "{2} has friends: {0} paid {1} a visit.",
            "{1} had picked on {2}. {0} did not like that.", "{0} asked {1} to say sorry to {2}. The mansion said it first.",
        ],
        ["errand lost"] =
        [
            "{0} came to {1} on behalf of {2}, and left on behalf of {1}.", "{0} had promised {2} the hat of {1}. {1} still wears it.",
        ],
        ["even"] =
        [
            "{0} got even with {1}.", "{0} took it all back from {1}, with interest.", "{0} returned the visit of {1}.",
            "{1} was expecting {0}. Just not through the roof.", "{0} slept over it, got up, and flattened {1}.",
            "{1} has returned what belongs to {0}. And some more.",
        ],
        ["feud"] =
        [
            "{0} and {1} again: round {3} goes to {0}.", "Round {3} between {0} and {1}. {0} won, the neighbours sold seats.",
            "{0} hit back at {1}. That makes {3}, and nobody remembers who began.",
        ],
        ["feud lost"] =
        [
            "{0} wanted revenge. {1} wanted a quiet evening, and got it.", "{1} was waiting for {0}, with the light off.",
            "{0} tried to get even with {1}, and is now two behind.",
        ],
        ["run"] = ["{0} beat {1}, too. That makes {3} in a row.", "{3} raids, {3} wins: ask {1} about {0}."],
        ["run over"] = ["{1} stopped {0} after {3} wins in a row.", "{3} times {0} won. Then came {1}."],
        ["giant"] =
        [
            "{0} beat {1}, {3} levels further up. Nobody is more surprised than {0}.",
            "Nobody had told {0} that {1} is {3} levels stronger.",
        ],
        ["asleep"] =
        [
            "{0} took everything from {1}, who slept through it.", "{1} woke up to a tidy hood: {0} had taken everything.",
            "{0} emptied the tills of {1} without waking the dog.",
        ],
        ["all"] =
        [
            "{0} took everything from {1}.", "{0} left {1} the doormat.",
            "{0} went through the hood of {1} like a hot knife through a taco.", "{1} still has the mailbox. {0} has the rest.",
        ],
        ["fool"] =
        [
            "{0} attacked {1}, {3} levels further up. It was a short evening.", "{0} against {1}: {3} levels apart, two minutes long.",
        ],
        ["held"] =
        [
            "{1} held the line against {0}.", "{0} knocked at the gate of {1}. The gate won.", "{1} did not even get up for {0}.",
            "{0} ran into the fence of {1}. Twice, to be sure.",
        ],
        ["boss"] = ["{0} sent {4} home barefoot.", "{0} showed {4} the door, and then took the door.", "{4} has met {0}. Once was enough."],
        ["mansion"] = ["{0} has a Mansion of level {3}.", "{0} moved into a Mansion of level {3}. The old one is a garage now."],
        ["level"] = ["{0} has reached level {3}."],
        ["peace"] =
        [
            "{0} sent {1} a cake. Their feud is over after {3} rounds.", "After {3} rounds {0} and {1} were seen sharing a pizza.",
        ],
        ["forgiven"] = ["{0} forgave {1}, with a cake.", "{0} had every reason to visit {1}, and brought flowers."],
        ["anew"] =
        [
            "{0} sold everything at level {3}, and begins anew with one taco shop.",
            "{0} gave a hood of level {3} to the seagulls. Day one, taco one.",
        ],
        ["lead"] = ["{0} leads the {4}.", "{0} is first in the {4}. For now, says everybody else."],
        ["cup"] = ["{0} won the {4}!"],
    };

    /// <summary>What people write themselves, some of it by their nature.</summary>
    static readonly Dictionary<string, string[]> Words = new()
    {
        ["won Bully"] =
        [
            "I asked {1} nicely. Afterwards.", "{1}, your gate was open. It is now.", "Lunch money from {1}. Same time tomorrow?",
            "{1} hit my fist with a whole hood.",
        ],
        ["won Daredevil"] =
        [
            "They said: not {1}. So I went to {1}!", "Jumped the fence of {1}. Both ways!", "{1} has a very big gun. Had.",
            "No plan, no helmet, no {1}!",
        ],
        ["won Collector"] =
        [
            "{1} keeps the coins unsorted. I could not leave them like that.", "Counted what {1} had. Then I counted it at home.",
            "Got the one with the palm tree from {1}. Two more and the set is full.", "{1} had a till that I did not have yet.",
        ],
        ["won Builder"] =
        [
            "Needed planks. {1} had planks.", "I only wanted to look at the fence of {1}. It is lying down now.",
            "Nice walls, {1}. Wrong place, though.", "{1}, that was not a load-bearing tower. I checked.",
        ],
        ["won Charmer"] =
        [
            "Sorry about the tower, {1}! Cake follows.", "{1} was so kind to let us in. Eventually.", "I left {1} a note. And the roof.",
            "{1} has lovely curtains. I have them now.",
        ],
        ["lost Bully"] =
        [
            "{1} cheated. With walls.", "I let {1} win. Tell everybody.", "{1} is on my list. The list is in a ditch, with me.",
        ],
        ["lost Daredevil"] =
        [
            "{1} one, me nil. Great view from up there, though.", "Found all the mines of {1}. You are welcome.",
            "Again! Tomorrow! With a helmet!",
        ],
        ["lost Collector"] =
        [
            "Went to {1} with forty men. Came home with a receipt.", "From {1} I have one bruise. Rare, mint condition.",
            "Not a coin from {1}. I checked twice.",
        ],
        ["lost Builder"] =
        [
            "Note to self: copy the fence of {1}.", "{1} builds well. I had time to study it from below.",
            "Measured the gate of {1} with my forehead.",
        ],
        ["lost Charmer"] =
        [
            "{1} was not at home to me. Understandable.", "I brought {1} flowers. They had guns.", "{1} said no. So did the turrets.",
        ],
        ["robbed Bully"] =
        [
            "{0} is brave while I sleep.", "Whoever sees {0}: I only want to talk.",
            "{0} took my lunch money. I had just taken it myself.",
        ],
        ["robbed Daredevil"] =
        [
            "{0}! That was fantastic! My turn!", "Lost the whole hood to {0}. I clapped.", "Who needs a roof? Thanks, {0}!",
        ],
        ["robbed Collector"] =
        [
            "{0} took the coin with the hole in it. That one is personal.", "Missing since last night: everything. Ask {0}.",
            "{0} took the even ones. Who does that?",
        ],
        ["robbed Builder"] =
        [
            "So {0} came through the north gate. There will be no north gate.", "{0} broke fence number 14. I shall miss it.",
            "{0} found the one plank I had not nailed.",
        ],
        ["robbed Charmer"] =
        [
            "Dear {0}, you forgot your hat in my ruins. It is washed.", "Lost my tower to {0}. At least somebody came to visit.",
            "{0}, next time ring the bell. It is the button that still stands.",
        ],
        ["errand"] =
        [
            "{1}: {2} says hello. I carried the hello.", "Nobody touches {2}. Except the barber.",
            "{2} asked me for a favour. {1} knows which one.",
        ],
        ["gifts"] = ["Crates for the whole mob! Duck when you hear the plane.", "I packed them myself. If one ticks, it is the clock."],
        ["thanks"] =
        [
            "Thanks for the crate, {1}! It even landed on the roof I like least.", "{1} sent sauce. {1} may marry into this family.",
            "A crate from {1}! The cat already lives in it.", "{1} remembered my birthday. It is in March, but still.",
        ],
        ["hat off"] = ["{1} took everything and closed the gate behind. Manners!", "Hat off to {1}. Who has it anyway."],
        ["job"] =
        [
            "\"{4}\" is done. Please don't ask about the smell.", "Did \"{4}\" on the way to the barber.",
            "\"{4}\": the van is full, the van is singing.", "\"{4}\" again. The guards know my name. They spell it wrong.",
            "\"{4}\", they said. It will be fun, they said.", "Lost a shoe at \"{4}\". Size 12, says \"left\".",
            "If anybody asks: I was not at \"{4}\".",
        ],
        ["boss"] = ["{4} asked who I was. I left a card in the rubble.", "{4} is taller on the poster."],
        ["boss lost"] = ["{4} is not in the mood today. Neither am I, now.", "Tea with {4} went badly. For the teapot, too."],
        ["mansion"] = ["Mansion level {3}! The neighbours miss their view. I have it.", "Level {3}. There is a room only for hats."],
        ["peace"] = ["Sent {1} a cake. No file in it.", "{1} and I are friends now. We have run out of windows."],
        ["anew"] = ["Sold the lot. One taco shop is enough for anybody.", "Money is heavy. I feel light. Is anybody hiring?"],
        ["cup"] = ["First! Did anybody see that? Anybody?", "The cup leaks. I drink from it anyway."],
    };
}
