/*
 * Supplies the texts and emojis from which residents' messages are built. Comment forms a topic
 * such as "won Bully" from the outcome and the writer's nature, and indexes Words directly, so a
 * missing key throws; each nature needs a "won", "lost" and "robbed" list. Its texts go through
 * Fill, which passes writer, opponent, client of an errand, number and thing, in that order.
 * Recruit and Mention instead format with a single value, so only {0} works there, while Greet and
 * Ask return texts unformatted, and a placeholder would show up literally. Face looks up Emojis by
 * the topic's first word and adds nothing if it is absent.
 */
namespace Server;

/// <summary>The texts have the same placeholders as the news.</summary>
sealed partial class Gossip
{
    /// <summary>Messages of residents by topic. Some topics depend on the nature of the writer.</summary>
    static readonly Dictionary<string, string[]> Words = new()
    {
        ["won Bully"] =
        [
            "I asked {1} nicely. Afterwards.", "{1}, your gate was open. It is now.", "Lunch money from {1}. Same time tomorrow?",
            "{1} hit my fist with a whole hood.", "{1} fell over. I was there first.", "{1} said please. I said thank you.",
            "New hat. It used to be {1}'s.",
            "{1} moved aside. Then the house did.", "I borrowed {1}'s patience. It's used up.",
            "Told {1} a joke. Everybody laughed, or else.", "{1} offered me a seat. And the table. And the rest.",
            "I don't knock, {1}. I announce.",
        ],
        ["won Daredevil"] =
        [
            "They said: not {1}. So I went to {1}!", "Jumped {1}'s fence. Both ways!", "{1} has a very big gun. Had.",
            "No plan, no helmet, no {1}!", "{1}: done. What's the next bad idea?", "Raided {1} with my eyes closed. Everything worked!",
            "{1} has a pool. I landed in it on purpose!",
            "Slid down {1}'s roof! Took the roof along!", "{1} asked if I was mad! I asked for the way to the bank!",
            "Three vans to {1}, one back! Full, though!", "{1} had a sign: no jumping! It's a trampoline now!",
            "Drove to {1} without brakes! Saved minutes!",
        ],
        ["won Collector"] =
        [
            "{1} never sorts coins. I couldn't leave them like that.", "Counted what {1} had. Then counted it again at home.",
            "Got the one with the palm tree from {1}. Two more and the set is full.", "{1} had a till I didn't have yet.",
            "From {1}: one till, slightly used, with original dust.",
            "{1} had two of the same. Now we both have one. I have the other, too.",
            "Sorted {1}'s loot by colour. It's all green.",
            "{1}'s cash is in alphabetical order now. At my place.", "Took one of everything from {1}. Then one more, as a spare.",
            "{1} kept it all in one heap. I cried a little.", "Nice piece, {1}'s front door. Goes well with the other nine.",
            "I only came for {1}'s small change. It added up.", "{1} had no catalogue. I wrote one. It says \"sold out\".",
            "Swapped with {1}: all the cash for a button. A good button.",
        ],
        ["won Builder"] =
        [
            "Needed planks. {1} had planks.", "I only wanted to look at {1}'s fence. It's lying down now.",
            "Nice walls, {1}. Wrong place, though.", "{1}, that was not a load-bearing tower. I checked.",
            "{1}, call me about the roof. I know where it is.", "{1} used the wrong screws. It went quickly.",
            "Borrowed a wall from {1}.",
            "{1}'s gate opened inwards. Now it opens everywhere.", "Took {1}'s bricks home. Good bricks. Bad mortar.",
            "Told {1} that the foundation was weak. Then I showed it.", "{1} had a lovely bay window. It's all bay now.",
            "Inspected {1}'s site. It failed. I took the site.",
        ],
        ["won Charmer"] =
        [
            "Sorry about the tower, {1}! Cake to follow.", "{1} was kind enough to let us in. Eventually.",
            "I left {1} a note. And the roof.", "{1} has lovely curtains. I have them now.",
            "{1} and I had a lovely evening. {1} remembers less of it.", "I always knock. {1} was simply out of doors by then.",
            "Flowers for {1}. They grow where the bank was.",
            "{1} insisted that I take the silver. In a way.", "Thank you for having me, {1}. I had everything.",
            "{1} cried when I left. I had left very little.", "My compliments to {1} on the safe. Such a soft click.",
            "I sent {1} a thank-you card. The stamp was {1}'s.",
        ],
        ["lost Bully"] =
        [
            "{1} cheated. With walls.", "I let {1} win. Tell everybody.", "{1} is on my list. The list is in a ditch, with me.",
            "{1} has big friends. They are made of concrete.", "I slipped. On {1}.", "Nobody saw that. {1} saw nothing either.",
        ],
        ["lost Daredevil"] =
        [
            "{1} one, me nil. Great view from up there, though.", "Found all of {1}'s mines. You're welcome.",
            "Again! Tomorrow! With a helmet!", "Flew over {1}'s fence. Not the way I'd planned!",
            "{1} has excellent mines. Ten out of ten!",
        ],
        ["lost Collector"] =
        [
            "Went to {1} with forty men. Came home with a receipt.", "Got a bruise from {1}. Rare, mint condition.",
            "Not a coin from {1}. I checked twice.", "{1} gave me nothing. It's the rarest thing I own.",
            "Three carts, forty bags, one {1}. All empty.",
            "{1} has a fine collection of my men's hats.", "I came home from {1} with a set of dents. All different.",
            "For the album: one boot print, {1}'s, complete.",
        ],
        ["lost Builder"] =
        [
            "Note to self: copy {1}'s fence.", "{1} builds well. I had time to study it from below.",
            "Measured {1}'s gate with my forehead.", "{1}'s towers are two degrees off. They hit me anyway.",
            "Nobody pours concrete like {1}. You can feel it.",
        ],
        ["lost Charmer"] =
        [
            "{1} was not at home to me. Understandable.", "I brought {1} flowers. They had guns.", "{1} said no. So did the turrets.",
            "{1} waved. I think it was a signal.", "I told {1} a joke. The guns didn't get it.",
        ],
        ["robbed Bully"] =
        [
            "{0} is brave while I sleep.", "Whoever sees {0}: I only want to talk.",
            "{0} took my lunch money. I had just taken it myself.", "{0} has my wallet. Inside is my address. See you soon.",
            "I was not home. That is the only reason, {0}.",
        ],
        ["robbed Daredevil"] =
        [
            "{0}! That was fantastic! My turn!", "Lost the whole hood to {0}. I clapped.", "Who needs a roof? Thanks, {0}!",
            "{0} came down the chimney! I had no chimney! Now I do!", "{0}, show me how you did that with the van!",
        ],
        ["robbed Collector"] =
        [
            "{0} took the coin with the hole in it. That one is personal.", "Missing: everything. Last seen with {0}.",
            "{0} took the even ones. Who does that?", "{0} took the whole series. Even the one with the misprint.",
            "I have a list of what {0} has. It's called my inventory.",
        ],
        ["robbed Builder"] =
        [
            "So {0} came through the north gate. There will be no north gate.", "{0} broke fence number 14. I shall miss it.",
            "{0} found the one plank I hadn't nailed down.", "{0} took the door and left the frame. Clean work.",
            "Good news: {0} has cleared the site. Bad news: it was my house.",
        ],
        ["robbed Charmer"] =
        [
            "Dear {0}, you left your hat in my ruins. I've washed it.", "Lost my tower to {0}. At least somebody came to visit.",
            "{0}, next time ring the bell. It's the bit that's still standing.", "{0}, you dropped a glove. And a wall. On the cat.",
            "I am not angry, {0}. The cat is.",
        ],
        ["errand"] =
        [
            "{1}: {2} says hello. I carried the hello.", "Nobody touches {2}. Except the barber.",
            "{2} asked me for a favour. {1} knows which one.", "Did {2} a favour at {1}'s place. The favour took the stairs.",
            "{1} won't bother {2} again before Thursday.", "What {1} did to {2} was rude. What I did was thorough.",
            "{2} doesn't like to complain. I did it for {2}, at {1}'s place.", "{1} owed {2} an apology. I collected it, in cash.",
            "Went to {1} for {2}. Brought back change.", "{1}, this was from {2}. The next one is from me.",
        ],
        ["gifts"] =
        [
            "Crates for the whole mob! Duck when you hear the plane.", "I packed them myself. If one ticks, it's the clock.",
            "Something is falling from the sky for my mob. I mean well.", "Sauce, cash, a sock. Don't ask who the sock is for.",
            "The pilot says he can see your roofs. He means to hit them.",
            "The crates are packed. So is the pilot. He fell asleep in one.", "Look up, everybody! Then step aside!",
            "One crate each. The heavy one is for whoever forgot my birthday.",
            "I wrapped everything in newspaper. Don't read it. We're in it.", "The plane has left. One of its wheels hasn't.",
            "Gifts are on the way. I don't take returns. Nor does the pilot.",
            "Crates today! The customs officer says hello. So does his new watch.",
        ],
        ["thanks"] =
        [
            "Thanks for the crate, {1}! It even landed on the roof I like least.", "{1} sent sauce. {1} may marry into this family.",
            "A crate from {1}! The cat lives in it now.", "{1} remembered my birthday. It's in March, but still.",
            "{1} sent a crate. My neighbour sent the bill for his greenhouse.", "Got the crate, {1}. Was the parachute meant to open?",
            "{1}, it's just what I needed. What is it?",
            "{1}, the crate has arrived. The greenhouse has left.", "Opened {1}'s crate. Closed it again. It had opinions.",
            "{1} thinks of everybody. Today it was my turn.", "I'd put {1}'s crate on the piano, but it's already in it.",
        ],
        ["hat off"] =
        [
            "{1} took everything and closed the gate afterwards. Manners!", "Hats off to {1}. Who has mine anyway.",
            "{1} robbed me so gently that I only noticed on Sunday.",
            "{1} wiped the floor with me. It needed it.", "I've been robbed by amateurs. {1} is not one of them.",
            "{1} left a receipt. That's class.",
        ],
        ["job"] =
        [
            "\"{4}\" is done. Please don't ask about the smell.", "Did \"{4}\" on the way to the barber.",
            "\"{4}\": the van is full, the van is singing.", "\"{4}\" again. The guards know my name. They spell it wrong.",
            "\"{4}\", they said. It will be fun, they said.", "Lost a shoe at \"{4}\". Size 12, says \"left\".",
            "If anybody asks: I was not at \"{4}\".", "\"{4}\": in, out, sandwich.",
            "\"{4}\" took nine minutes. The sandwich took ten.", "Somebody has to do \"{4}\". It was me and a man called Gary.",
            "\"{4}\" went well, apart from the horn.", "Whoever planned \"{4}\" has never met a dog.",
            "After \"{4}\" the van pulls to the left. So do I.", "\"{4}\" is easy money. It's the running that's hard.",
            "Left my lunch at \"{4}\". It's evidence now.",
            "\"{4}\": we left by the front door. We took the door.", "The plan for \"{4}\" fitted on a napkin. So did the pizza.",
            "\"{4}\" is done. The alarm still thinks we're there.", "There's a new poster at \"{4}\". It has my face on it.",
            "\"{4}\": the getaway was fine. The parking wasn't.", "I can't recommend \"{4}\" in slippers.",
            "Took a wrong turn after \"{4}\". Nicest garden I've ever driven through.",
            "I do \"{4}\" so often that I've asked for a locker.", "My crew wanted a break after \"{4}\". I gave them a biscuit.",
            "\"{4}\": two minutes of work, an hour of talking about it.", "The seagull that saw \"{4}\" has been paid.",
            "Somebody had left the lights on at \"{4}\". I took the lights.",
            "\"{4}\" went so smoothly that I checked twice whether it was a trap.",
            "\"{4}\": everybody is home, one of them in a shopping trolley.",
            "After \"{4}\" I need a holiday. Somewhere without \"{4}\".",
        ],
        ["boss"] =
        [
            "{4} asked who I was. I left a card in the rubble.", "{4} is taller on the poster.", "{4} has a soft side. It's the back.",
            "Shook hands with {4}. Kept the ring.",
        ],
        ["boss lost"] =
        [
            "{4} is not in the mood today. Neither am I, now.", "Tea with {4} went badly. For the teapot, too.",
            "{4} remembers my name. That is not good news.",
            "I was at {4}'s place for two minutes. I was upright for one of them.",
        ],
        ["mansion"] =
        [
            "Mansion level {3}! The neighbours miss their view. I have it.", "Level {3}. There's a room just for hats.",
            "Level {3}. The lift plays a song. I can't make it stop.", "The mansion is level {3} now. I still haven't found the kitchen.",
        ],
        ["peace"] = ["Sent {1} a cake. No file in it.", "{1} and I are friends now. We have run out of windows."],
        ["anew"] = ["Sold the lot. One taco shop is enough for anybody.", "Money is heavy. I feel light. Is anybody hiring?"],
        ["cup"] = ["First! Did anybody see that? Anybody?", "The cup leaks. I drink from it anyway."],

        // {0} is the writer's mob code.
        ["recruits"] =
        [
            "My mob is one short. Code {0}. Bring your own bat.", "{0}. We have tacos. That is the whole offer.",
            "Looking for quiet people with loud cars: {0}", "Add me, I'll add you, nobody's counting. {0}",
            "{0} is the code. The password is \"who's asking\".", "New in town, no friends, nice hat. {0}",
            "Whoever types {0} gets a wave from my balcony.", "Two thugs for the price of none: {0} 🤝",
            "My last recruit went for milk in May. {0}", "{0} 📢 I've been told to ask nicely. Please.",
            "Free seat in the getaway car, the middle one: {0}", "Wanted: somebody who can whistle. {0}",
            "We meet on Tuesdays. What for, we decide on Wednesdays. {0}", "Code {0}. No questions. One question: can you drive?",
            "Free tacos for new members. One taco. {0}", "My mob needs a tall person. There's a lamp. {0}",
            "{0}. I can cook, but I'm not allowed to.", "Friends wanted. Experience is a plus. {0}",
            "We have matching jackets. One is left, a small one. {0}", "Join us. The sofa pulls out. {0}",
            "{0}: knock three times, say the code, then run.", "If you can read this, you're qualified: {0}",
            "No entry fee. There's an exit fee. {0}", "My lawyer says I need witnesses. {0} 👀",
        ],

        // For the wall of a player who has typed the writer's mob code, and of a player who has received a crate from the writer.
        ["joined"] =
        [
            "Present. Where do I put the bat?", "You typed my code! Nobody types my code!", "I have a van and half a licence. Hello.",
            "So this is your wall. Load-bearing, I hope.", "My last mob had a slide. I am only saying it once.",
            "Reporting for duty. Can duty start after lunch?", "I'm here for the loyalty. And the tacos. In that order, boss.",
            "Thank you for having me. My mother would like a photo of you.", "Which neighbours don't we like? I can start today.",
            "I brought my own chair.", "Hello boss. I was told not to say \"boss\" in public. Hello.",
            "My references are on the run.", "Is there a uniform? I look good in stripes.",
            "I can drive, swim and keep quiet. Not at the same time.", "Do we have a song? We should have a song.",
            "I told my mother I work in an office. Please wave from an office.", "I don't ask questions. When do we eat?",
            "Somebody said there would be a sofa.", "I can start on Monday. Which Monday, we'll see.",
        ],
        ["crate"] =
        [
            "Did it land? Did it tick?", "The crate is heavy on the left. That is the good side.",
            "If it hit your greenhouse: that was the pilot.", "Please send the crate back. Just the crate. It's borrowed.",
            "There's a sandwich in it. It was fresh when the plane took off.", "I packed it with gloves on. No reason.",
            "The parachute was my curtain. I have a view now.", "Don't shake it. Well, now you know.",
            "I painted a cross on your roof. It helps the pilot.", "If anybody asks: you found it on the beach.",
            "I meant to write a card. This is the card.", "The seagull on top is not part of it.",
            "The plane had room for two crates. Then it had room for one.", "It's not much, but it fell a long way.",
            "Open it outdoors. Behind somebody.", "Customs opened it, looked in, and closed it again quickly.",
            "I aimed for your pool. Do you have a pool?", "Keep the straw. It's good straw.",
            "My keys fell in while I was packing. Keep the rest.", "The lid is at the bottom. I noticed too late.",
            "It isn't stolen. Most of it isn't.", "There was more in it. It's a long flight, and pilots get hungry.",
            "I've written \"fragile\" on it. I meant the street.", "It comes with a free crate.",
        ],

        // For the writer's gang: requests for mercs, and messages about a member, whose name is {0}.
        ["backup"] =
        [
            "Out of mercs. Not out of plans.", "One merc would do. Three would be polite.", "Big evening, small crew. Help?",
            "Has anybody got a Goon to spare? I give them back. Mostly.", "I counted my crew twice. Zero is a round number.",
            "All my beds are made, and there's nobody in them.", "Send somebody who can run. Towards them, I mean.",
            "The plan needs four. I've got me and a dog.", "My crew went out for tacos in somebody else's hood. Who can spare one?",
            "I have the van, the plan and the snacks. I lack the crew.", "Wanted: anybody who can aim.",
            "My last merc has gone into the flower business.", "I promised my hood a parade. So far it's me.",
            "Whoever isn't busy: I know where you could be busy.", "I'd do it alone, but then who tells the story?",
            "One is company. Three would be a raid.", "The other side has a crew. I have a good feeling.",
            "Lend me somebody. I'll bring back what's left.",
        ],
        ["backup came"] = // these texts don't call the merc "he" or "she", because it can be a woman, a man, a dog or a machine
        [
            "{0} sent somebody! The neighbours have closed their shutters.", "Thank you, {0}! Now there are two of us.",
            "{0}, your merc has arrived and found the fridge.", "Backup from {0}! I've moved the sofa to make room.",
            "{0} is a friend. I have it in writing now.",
            "There was a knock at my door, with greetings from {0}. The door was fine before.",
        ],
        ["welcome"] =
        [
            "Everybody, this is {0}. {0}, this is everybody. Hide your sandwiches.", "Welcome, {0}! The sofa is taken. The floor is nice.",
            "{0} is one of us now. Somebody explain the handshake.", "{0} has joined. The quiet part of the evening is over.",
            "Make room for {0}. No, more room. There's luggage.",
        ],

        // Complaints to the developers.
        ["complaints"] =
        [
            "{1}'s fence is broken. I couldn't get through it.", "Please make {1} weaker. Only {1}.",
            "I lost to {1}, and my chair was comfortable. So it's not my fault.", "Your turrets hit too often. The ones that are not mine.",
            "Suggestion: a button that says \"win\". It could be small.", "My forty men went left. {1} was right. Please correct the map.",
            "How do I return a defeat? It's still in its wrapping.", "Three stars would be nicer if I got them.",
            "The seagulls laughed when I lost to {1}. Is that a feature?", "I've found a bug in the game: {1}.",
            "Could the mines tick a little louder? Asking for forty friends.",
            "Dear developers, {1} says you have already picked a side. Please deny it.",
            "Could {1}'s guns take a lunch break? My crew does.", "I was winning until it started.",
            "{1} waved at me during the raid. Is that allowed?", "Please add a back door to {1}'s hood. I'd use it.",
            "The clock was against me. So was {1}.", "Who do I see about {1}?",
            "I pressed the attack button harder, and it made no difference.", "Losing takes three minutes. Could it be quicker?",
            "The ground at {1}'s place is too hard. My men have tested it.", "My dog has seen the replay. He won't look at me.",
            "{1} has more towers than I like. Please count them again.", "My Goons would like to talk to whoever invented fences.",
        ],
    };

    /// <summary>
    /// Face compares the picked emoji with this constant and, on a match, repeats it once per star
    /// of the deed: a "won Bully" message about a raid with 3 stars can end in a space and three
    /// stars. It belongs in the "won" list because that topic is only chosen when Stars is above 0.
    /// In the "lost" list, the count would be 0 and the message would end in a bare space.
    /// </summary>
    const string Star = "⭐";

    /// <summary>Emojis by the first word of the topic.</summary>
    static readonly Dictionary<string, string[]> Emojis = new()
    {
        ["won"] = ["😎", "💪", "🔥", "👊", "🤑", "💥", Star],
        ["lost"] = ["😅", "🤕", "🙈", "🫠", "😑"],
        ["robbed"] = ["😤", "😭", "🙃", "🤬", "🥲"],
        ["errand"] = ["🤝", "👋", "😇"],
        ["gifts"] = ["🎁", "✈️"],
        ["thanks"] = ["🎁", "🥰", "🙏"],
        ["hat"] = ["🫡", "👏"],
        ["job"] = ["💰", "🚨", "🤫", "😬"],
        ["boss"] = ["💣", "😏"],
        ["mansion"] = ["🏡", "🥳"],
        ["peace"] = ["🤗", "🍕"],
        ["cup"] = ["🏆", "🥇"],
    };
}
