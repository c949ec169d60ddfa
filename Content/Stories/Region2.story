# Mill Meadow.
region 2

tutorial FTUE_Mill_Meadow on Zone_Load; region 2; quests 13
  look R2_Logjam; come Diz Penguin
  Diz excited: Mill Meadow! I learned to swim here. And to be fished out.
  Penguin: "To the Stream, Under the Bridge." It has gone out. I shall leave a card.

chapter 3 "One Slow Miller"; chest HARD_CURRENCY 150 MATCH4_RANDOM_REPLACEMENT UNLIMITED_LIVES 60min

quest 13 "Free the stream" "Even the ducks are walking" stars 2
  look R2_Logjam; come Diz Hamster_1
  Hamster_1: Somebody has tied a knot in the whole stream. And not even a bow.
  Diz: Which log do we pull?
  Hamster_1 determined: The one you never pull. It's always that one.
  show R2_Logjam 1; rumble
  Diz excited: It's running! Hello, stream! Hello... was that the bridge?
  glance R2_Bridge
  Hamster_1: It was hanging by a thread. I know a thread when I see one.
  glance R2_DuckHouse
  Diz: And look at the ducks, {name}. All that water, and no home to swim home to.

quest 14 "Planks for the bridge" "Quill has been waiting since breakfast" stars 2 after 13
  look R2_Bridge; come Penguin Diz
  Penguin: "To the Miller, Other Side." I have been standing on this side since breakfast.
  Diz: Can't you fly over?
  Penguin: I'm a penguin. I can wait in nine different ways.
  show R2_Bridge 1
  come Penguin at -8.9,2.8
  Penguin excited: I am across! The post gets through!
  Diz: Quill? The letter is still here.
  Penguin sad: "To the Bridge. Please hold on. I'm coming back."
  glance R2_Thistles
  Diz surprised: Listen, {name}. Those thistles are snoring.

quest 15 "A home for the ducks" "Somebody has been feeding them" stars 2 after 13
  look R2_DuckHouse; come RedPanda Diz
  RedPanda: I do not feed ducks. I have principles.
  Diz: Your pocket is quacking.
  RedPanda: I have principles and a hole in my pocket.
  choose R2_DuckHouse
  Diz excited: They've moved in! The little one looks just like you.
  RedPanda: He does not. He's smiling.
  RedPanda: His name is Crouton. Not a word, {name}.

quest 16 "Cut the thistles" "They snore, and they say please" stars 2 after 14
  look -9,3.2; here Bear at -7.6,5; Bear nap; come Diz Hamster_1
  Bear sleepy: Zzz... more porridge, please... zzz...
  Hamster_1: That's a bear, or a very badly stuffed sofa. Nine thimbles across the yawn!
  show R2_Thistles 1
  Bear sleepy: Good morning. I only sat down for a minute. Is it still Thursday?
  Diz: It has been Thursday a hundred and fifty times, Barley.
  Bear: Then I'd better start the mill. The secret of good flour, you see, is... zzz.
  Diz determined: Quick, {name}! Before he sits down again!

quest 17 "Mend the mill" "The mice have moved out, it was too draughty" stars 2 after 16
  look R2_Mill; here Bear; come RedPanda Diz
  RedPanda: Three winters without flour, Barley! I have baked salad! I have baked <b>soup</b>!
  Bear: How do you bake soup?
  RedPanda: Briefly.
  show R2_Mill 1
  Diz: So what is the secret of good flour?
  Bear: Ah. My grandmother told me. You take the finest... zzz.
  RedPanda: He always stops there. I've been waiting since I was a cub.

quest 18 "Turn the sails" "Everybody has to blow" stars 2 after 15 17
  look R2_Mill; here Bear; come Hamster_1 Diz
  Hamster_1: I've never dressed a building before. It hardly fidgeted.
  Bear: Now we need some wind. Everybody blow.
  Diz: Not me. If I blow, my tail goes out.
  show R2_Mill 2
  Bear excited: There she goes! I only ever sleep well to that sound.
  Hamster_1: You sleep well to <b>every</b> sound.
  chest
  glance R2_Scarecrow
  Hamster_1 surprised: That crow is wearing my buttons! This field wants somebody with manners in it.
  glance R2_Orchard
  Diz sad: I've been round all the apple trees, {name}. Twice. This is serious.

chapter 4 "Forks for Everybody"; chest HARD_CURRENCY 150 UNLIMITED_LIVES 30min HAMSTER_1_2

quest 19 "A scarecrow with manners" "The crows found the last one rude" stars 2 after 18
  look R2_Scarecrow; come Hamster_1 Diz
  Hamster_1: The old one shouted at the crows. They stayed to complain.
  Diz: So this one has to be polite.
  Hamster_1 determined: Straw in, shoulders back, and a collar. Nobody is rude in a collar.
  choose R2_Scarecrow
  Diz excited: They're bowing! They're leaving! They're bringing back your buttons!
  Hamster_1 surprised: There are two too many. I've been tipped.
  Diz: And there's a bee on his shoulder, sighing. I think she's looking for a room.

quest 20 "Prune the orchard" "The apple trees need a haircut" stars 2 after 18; parts 20 22
  look -4.6,-9.2; come Bear Diz
  Bear: You cut a twig, and you say sorry. Snip, sorry. Snip, sorry.
  Diz: Does the tree mind?
  Bear: No. I do.
  look -4.3,-11
  show R2_Orchard 1
  Bear: There. Now they can see each other. Trees like company. They just never ask.
  Diz: And when do we get apples?
  Bear: You only have to be patient and... zzz.
  Diz sad: I am patient, {name}. It's my stomach that isn't.

quest 21 "Hives for the bees" "Quill has a letter for the Queen" stars 2 after 19
  look R2_Beehives; come Penguin Diz
  Penguin: "To the Queen, Third Poppy from the Left." She has moved. For the four hundredth time today.
  Diz: Do bees sign for their post?
  Penguin: Once each.
  choose R2_Beehives
  Penguin excited: A door! With a number on it! Your Majesty, I could weep.
  Diz excited: She gave me honey, {name}! I only gave her a bow.
  glance R2_Bridge
  Penguin: Now for the bridge. I don't care for it at night. Yesterday I handed a parcel to a trout.

quest 22 "Apples again" "Diz has offered to count them" stars 2 after 20; parts 20 22
  look -4.6,-9.2; here Bear; come Diz RedPanda
  RedPanda: I smelled blossom. I came as fast as my dignity allows.
  look -4.3,-11
  show R2_Orchard 2
  Diz excited: Apples! One, two, mmf, four...
  RedPanda: You're not counting. You're eating.
  Diz: I'm counting from the inside.
  RedPanda sad: My grandmother's pie. I still know it by heart. This flour gets into everything.
  Bear: It was my grandmother's flour. And the secret was... zzz.

quest 23 "Lights on the bridge" "The trout has complained" stars 3 after 21
  look R2_Bridge; come Penguin Diz
  Penguin: Last night I met another postman. Under the bridge. Upside down. He was late, too.
  Diz determined: Hold the lantern, {name}. I'll hold my breath.
  show R2_Bridge 2 LANTERN
  Penguin surprised: Now I can read it! "To the Trout." So it <b>was</b> for him.
  Diz: One light in the square, one on the bridge. From up on the hill we must look like somebody waking up.

quest 24 "The first picnic" "Rusk has lost count of the forks" stars 3 after 22 23
  look R2_Picnic; here RedPanda Bear; come Diz Hamster_1
  RedPanda: I made a pie. I made another, in case anybody likes the first.
  Bear: I brought a blanket. I'm in it.
  choose R2_Picnic
  RedPanda sad: For three winters I laid the table for one. How many forks is this?
  Bear: All of them, Rusk.
  Diz sad: That was my stomach. Sorry. It has been polite for as long as it could.
  Hamster_1: Crumbs off your chins, everybody. From here you used to see the great candle.
  Diz sad: And it used to see us.
