# Tower Hill.
region 3

tutorial FTUE_Tower_Hill on Zone_Load; region 3; quests 25
  look R3_Ivy; come Diz Penguin
  glance 24.5,6.5
  Diz: There it stands. It used to shine all the way to... to wherever the sea goes.
  Penguin: One hundred and twelve steps. I delivered here daily. Where have they put the steps?

chapter 5 "A Catastrophe, Darling"; chest HARD_CURRENCY 150 MATCH5_RANDOM_REPLACEMENT UNLIMITED_LIVES 60min

quest 25 "Ivy off the steps" "There were steps here. Quill counted them" stars 2
  look R3_Ivy; come Hamster_1 Diz
  Hamster_1: This isn't ivy. This is knitting with ambition.
  Diz: It's looking at me.
  Hamster_1 determined: Good knitting does. I only ever need one loose end. There. Pull, {name}!
  show R3_Ivy 1
  glance R3_SweetShop
  Diz surprised: Steps! And a shop! And somebody in it is moaning, "Help, darling. When it suits you."
  glance R3_Boulders
  Hamster_1: And those boulders are no hem for a hill. Somebody will trip.

quest 26 "Mend the sweet shop" "Somebody in there is still moaning" stars 2 after 25
  look R3_SweetShop; here Alpaca; come Diz
  Alpaca sad: Don't look at me. I'm fainting. I've been fainting since autumn. Nobody came to catch me.
  Diz: Why didn't you open the door?
  Alpaca: One does not <b>open</b> doors, darling. One is discovered.
  show R3_SweetShop 1
  Alpaca excited: My counter! My jars! My good side! It's both of them.
  Diz: Is there anything left to eat? I'm asking for my stomach.
  Alpaca surprised: One sugared almond. I named it Hope. You've <b>eaten</b> Hope? A catastrophe, darling!
  Alpaca determined: Then I must feed the crowds. There are no crowds? Bring me wheels! I'll go and fetch them.

quest 27 "Roll the boulders away" "They lie right in the view" stars 2 after 25
  look R3_Boulders; here Bear; come Diz
  Bear: You don't push a stone. You lean on it, and think of something heavy.
  Diz: I'm thinking of Rusk's salad.
  Bear surprised: It moved.
  show R3_Boulders 1; rumble
  Bear: They'll like it down there. Stones enjoy a good... zzz.
  glance 29,-6
  Diz surprised: Oh! The sea! I'd forgotten there was so much of it.
  glance 28,-5.2
  Diz: There was a landing stage, {name}. I can see three planks, and a crab who thinks they're his.

quest 28 "A cart for candyfloss" "Meringue is fetching her crowds" stars 2 after 26
  look R3_Cart; come Alpaca RedPanda
  RedPanda: That isn't food. That's a cloud with a stick in it.
  Alpaca: And your rye bread is a brick with a crust on it. I say so with love, darling.
  choose R3_Cart
  Alpaca excited: Roll up! Roll up! Roll... stop rolling! Somebody catch it!
  RedPanda: Got it. Hmph. It's sweet. It's gone. It's like being happy, but on the chin.
  Alpaca surprised: A poet! Under all that flour!
  RedPanda: Say that again and I go home.

quest 29 "Mend the landing stage" "The crab will not move out" stars 3 after 27; parts 29 34
  look R3_Landing 28,-4.9; here Penguin; come Diz
  Penguin: "To the Light Across the Water." I have found the water. That's half the address.
  Diz: You're still carrying that one?
  Penguin: A postman without a letter is only a penguin with a bag.
  show R3_Landing 1
  Diz: It hardly creaks. Rusk creaks more than that.
  Penguin: The crab refuses to leave. I sent him a stiff letter.
  Diz: And?
  Penguin sad: It came back. In two halves.

quest 30 "Sugar for everybody" "Meringue has ironed her apron again" stars 3 after 28 29
  look R3_SweetShop; here Alpaca; come Diz Hamster_1
  Alpaca sad: Nobody will come, darling. It's a catastrophe! What if they <b>do</b> come?
  Hamster_1: Breathe out, madam. Your apron is three thimbles too nervous.
  show R3_SweetShop 2
  Diz: One of each, please.
  Alpaca: Of each what, darling?
  Diz: Of each.
  Alpaca excited: At last! A customer with vision!
  chest
  glance R3_Lookout
  Hamster_1: "Step back and admire it," she says. Step back where? There's a cliff. It wants a railing.
  glance 24.5,6.5
  Diz: The tower is full of cracks, {name}. You can't light a candle that's lying down.

chapter 6 "The Great Candle"; chest HARD_CURRENCY 200 COLOR_BREAKER UNLIMITED_LIVES 60min HAMSTER_1_3

quest 31 "A place to look out" "So far one can only fall out" stars 3 after 30
  look R3_Lookout; come Penguin Diz
  Penguin: I look out for dogs, puddles and wrong numbers. Never for pleasure.
  choose R3_Lookout
  Diz excited: You can see everybody from here! Rusk is sweeping. He's <b>dancing</b> with the broom!
  Penguin: He will deny it in writing.
  Diz: And the sea just goes on. Do you think there's somebody at the other end?
  Penguin determined: There must be. I have their post.
  glance R3_Steps
  Diz: Only the steps look sad from up here, {name}. Grey, grey, grey, beetle, grey.

quest 32 "Scaffold the tower" "Sixty-one thimbles round the waist" stars 3 after 30
  look R3_Tower; here Hamster_1; come Bear Diz
  Hamster_1: I need every peg in the village, and Rusk's washing line. He needn't know.
  Bear: I'll hold the ladder. I'm good at not moving.
  show R3_Tower 1
  aside 24,5.5 25,12.5
  Diz sad: I was up there when the storm came. I was to hold the door shut. I was small, and it was a very big wind.
  Diz sad: One spark jumped onto my tail. So I ran, before that went out too. I ran rather far.
  Bear: Then you never lost the candle, Diz. You <b>carried</b> it.
  Hamster_1 sad: I had something funny to say. It has slipped off the needle.

quest 33 "Flowers up the steps" "Meringue has no way to make an entrance" stars 3 after 31
  look R3_Ivy 24.5,2.6; here Alpaca at 24.5,2; come Bear at 25.4,-1.2
  Alpaca: I can't come down bare steps, darling. I've been up here since Monday.
  Bear: I could carry you.
  Alpaca surprised: Nobody has ever offered. Ask me again when more people are looking.
  choose R3_Steps
  Alpaca excited: Now! Watch! I descend!
  come Alpaca at 23,.6
  Alpaca sit
  Bear: She's sitting in a flower pot, {name}. I think it's part of it.
  Alpaca: A catastrophe, darling! But so <b>fragrant</b>. Hang out some flags, and I'll do it again.

quest 34 "A boat at the stage" "Somebody is hammering in the bakery" stars 3 after 32; parts 29 34
  look R3_Landing 28,-4.9; here Penguin at 29,-5.1; come RedPanda
  Penguin: I threw the letter into the sea. It came back with the tide. Not enough stamps.
  RedPanda: I've made you something. It isn't a present.
  show R3_Landing 2; here Penguin at 29.5,-6.7
  aside 24,-11.3 25,-2.3
  RedPanda: It floats. It doesn't need a name, and I haven't called it Crouton the Second.
  Penguin determined: I shall row over and find the address!
  RedPanda: You're facing the wrong way. And you're still tied up.
  Penguin: I had noticed. I was enjoying the speed.
  RedPanda: Nobody rows out without a light to come home to. That's not me being kind. That's how boats work.

quest 35 "Flags for the feast" "Everybody has given a scrap" stars 3 after 33
  look R3_Flags; come Hamster_1 Alpaca Diz
  Hamster_1: Everybody gave a scrap. Rusk's apron, Quill's scarf, a corner of Barley's blanket. He was still in it.
  choose R3_Flags
  Alpaca: And which bit is mine, darling?
  Hamster_1: The bit that flaps when there's no wind.
  Alpaca: How well you know me.
  Diz: There's a funny feeling in my tail, {name}. It isn't hunger. I checked.

quest 505 "Light the great candle" "Everybody is holding their breath" stars 3 after 34 35
  look R3_Tower; here Penguin at 22.8,2.6; here RedPanda at 23.8,2.4; here Bear at 25.6,2.6; come Diz at 24.7,2.1
  Diz sad: What if it takes my flame, and there's none left for me?
  RedPanda: Then you can sleep by my oven. I never said that.
  Diz determined: Hold my paw, {name}. One. Two.
  look 24.5,7.5
  show R3_Tower 2 LANTERN
  aside 24,6.5 25,13.8
  Diz surprised: It's burning! And so am I! There was enough for <b>both</b>!
  Bear: It's like that with fire. You give it away, and then there's more.
  glance 30.5,-4.7
  Penguin surprised: Quiet! Look there, across the water. Somebody is blinking. Long, short, long.
  glance 30.5,-4.7
  Penguin determined: That's not a star. That's an address.
  look 23.2,-.2 25.6,13.8
