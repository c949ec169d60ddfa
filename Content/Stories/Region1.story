# Bakery Green.
region 1

chapter 1 "The Smell of Nothing"; chest HARD_CURRENCY 100 FREE_REFILL UNLIMITED_LIVES 30min

quest 1 "Open the village gate" "It has been shut for three winters" stars 1
  look R1_Entrance 9.2,-11.5; here Diz at 10.25,-11.4
  Diz: A proper homecoming needs a proper gate. This one only opens for beetles.
  Diz excited: You've brought a star, {name}! I've brought a tail. Between us we can light <b>anything</b>.
  TriggerFtueSequence ftueName=FTUE_First_Look
  choose R1_Entrance
  Diz excited: Welcome to Brindlewick! Mind the step. Mind the hole. Mind everything, really.
  glance R1_Cottage
  Diz sad: That's my cottage. It used to have more roof.
  glance R1_Brambles
  Diz surprised: And behind those brambles... can you smell it? Somebody is baking. Badly.

quest 2 "Mend the cottage" "It rains indoors, mostly on the pillow" stars 1 after 1
  look R1_Cottage; here Diz at 3.3,.35
  Diz: It rained on my pillow, so I moved the pillow. Then it rained on my sandwich.
  Diz determined: I can lose a pillow.
  show R1_Cottage 1
  Diz excited: Dry! All of it! And look, here's the sandwich I left on the shelf. From before the storm.
  Diz surprised: It moved.
  glance R1_Fountain
  Diz: We'll let it have the shelf. Listen, {name}. It's so quiet. The fountain used to sing me to sleep.

quest 3 "Clear the baker's lane" "The brambles are grumbling" stars 1 after 1
  look R1_Brambles; here RedPanda at 5.6,.75; come Diz
  Diz: Hello? Is anybody in there?
  RedPanda: No.
  Diz: Oh. Will you be back soon?
  RedPanda: No.
  show R1_Brambles 1
  RedPanda surprised: My brambles! Do you know how long it takes to let yourself go like that?
  Diz excited: Rusk! You're still here!
  RedPanda sad: I'm not crying. It's flour. Three winters, and not one knock on the door.
  glance R1_Bakery
  RedPanda: There isn't a door. Since you're here, you can hold up the ceiling.

quest 4 "Patch the bakery" "The roof has more sky than roof" stars 1 after 3
  look R1_Bakery; here RedPanda; come Diz
  RedPanda sad: Three winters without a fire. I have been baking <b>salad</b>.
  Diz surprised: What does baked salad taste of?
  RedPanda: Regret.
  Diz determined: Stand back, {name}. And hold my scarf.
  show R1_Bakery 1
  RedPanda: Hmph. The roof is straight. Now the baker looks crooked.
  RedPanda: One thing is still cold in here. Two, if you count me. See to the oven first.

quest 5 "Wake the fountain" "It gurgled once, on a Tuesday" stars 1 after 2
  look R1_Fountain; come Diz
  Diz: Shh. It's asleep. You wake it with a coin and a wish.
  Diz sad: I threw in my last coin. It was chocolate. I dived in after it.
  choose R1_Fountain
  Diz excited: It's singing! It has forgotten the words, but so have I.
  Diz: I wished for breakfast, {name}. It's being very slow about it.

quest 6 "Light the oven" "Rusk has the dough, Diz has the match" stars 1 after 4 5
  look R1_Bakery; here RedPanda; come Diz
  RedPanda: The wood is dry. The dough is up. The baker is down. Somebody light this thing before I feel something.
  Diz determined: One star, one tail, one oven. Nobody sneeze.
  show R1_Bakery 2 LANTERN
  Diz surprised: It's warm! And it smells of... of...
  RedPanda sad: Home.
  Diz: I was going to say buns.
  RedPanda: Have one. Have six. One is in your mouth already.
  chest
  glance R1_Rubble
  RedPanda: Quiet! Do you hear that? Somebody under that rubble is reading out addresses.
  glance R1_Garden
  RedPanda: And Diz has planted a bun in my flower bed. Tell him, {name}. He listens to you.

chapter 2 "Three Winters Late"; chest HARD_CURRENCY 150 FREE_REFILL UNLIMITED_LIVES 60min

quest 7 "Carry off the rubble" "It does not answer letters" stars 1 after 6
  look R1_Rubble; here Penguin at 11.6,.75; come Diz
  Penguin: "To the Pile of Stones, Outside My Door." Dear Pile. This is my third letter.
  Diz: Perhaps it can't read.
  Penguin: That's no excuse. It could ask somebody.
  show R1_Rubble 1
  Penguin surprised: It has moved! Without leaving an address!
  Diz excited: Quill! Have you been in there all this time?
  Penguin determined: A postman goes home when his bag is empty. It is not empty.
  glance R1_Post
  Penguin sad: Neither is the floor. Nor, since the roof came in, the roof.

quest 8 "Plant the flower beds" "The bun is not coming up" stars 1 after 6
  look R1_Garden; come Diz RedPanda
  Diz: A bun tree takes patience.
  RedPanda: It takes a cold heart to bury a warm bun. Dig it up.
  choose R1_Garden
  RedPanda: Flowers. Fine. You can't butter them.
  RedPanda surprised: That one nodded at me.
  RedPanda: I nodded back. Tell nobody, {name}.
  glance R1_Cottage
  Diz: I could see them from my bed, if the beetles hadn't eaten the curtains. Well. Now I can't see anything else.

quest 9 "Mend the post office" "Weather keeps coming in without a stamp" stars 2 after 7; parts 9 11
  look R1_Post; here Penguin; come Diz
  Penguin: Three winters of snow came in by that hole. It wasn't even addressed to us.
  Diz: What did you do with it?
  Penguin: Returned it to sender.
  show R1_Post 1
  Penguin excited: A counter! A bell! A queue!
  Diz: I'm not a queue. I'm just standing here.
  Penguin: That's what everybody in a queue says. Next, please!

quest 10 "Curtains for the cottage" "Diz has been up in the loft" stars 2 after 8
  look R1_Cottage; here Hamster_1 at 3.5,.75; Hamster_1 nap; come Diz at 2,.75
  Diz: I found some curtains in the loft. They're soft, they're warm, and they snore.
  Hamster_1 idle
  Hamster_1 sleepy: Who's pulling at my hem? I only took a nap. And then it took me.
  Diz surprised: Bobbin! You've been folded up since the storm!
  Hamster_1 determined: Stand still. Ears: two thimbles. Tail: on fire. I shall need the other tape.
  show R1_Cottage 2
  Hamster_1: I've left a little over at the bottom, for when the cottage grows.
  glance R1_Lamps
  Diz: Now I can draw them back at night and see... nothing at all. There isn't one lamp lit in the lane, {name}.

quest 11 "Three winters of mail" "The bag is nearly empty" stars 2 after 9; parts 9 11
  look R1_Post; here Penguin; come RedPanda Diz
  Penguin: "To the Baker, Warm Side of the Square." Three winters late. I take full responsibility.
  RedPanda sad: It's a bill for flour. Somebody thought of me.
  show R1_Post 2
  Penguin: One is left. "To the Light Across the Water." It's written in jam.
  Diz: There's no light across the water. And who writes in <b>jam</b>?
  RedPanda: I can think of somebody.
  glance R1_Lamps
  Penguin determined: An address is a promise with a stamp on it. I'll find the place. If I can find the lane. I bowed to a lamp post last night.

quest 12 "Lamps for the lane" "It gets dark very early here" stars 2 after 10 11
  look 8,-7.4; here Penguin at 6.1,-8.1; come Diz Hamster_1 RedPanda
  Penguin: I said good evening to this one three times. I thought it was the mayor.
  Hamster_1: The mayor is three thimbles shorter. And better lit.
  choose R1_Lamps
  RedPanda: Look at that. You can see the whole square. It wants sweeping.
  Diz: That's our first lantern, {name}. Now I'm not the last candle on the cake any more.
  RedPanda: Don't say cake.
  Diz sad: I said cake. Now I can't think of anything else.
