# Lantern Cliffs.
region 6

tutorial FTUE_Lantern_Cliffs on Zone_Load; region 6; quests 61
  look R6_Rocks; come Diz Penguin
  Penguin: We are close. The letter is getting warm. It has a scorched corner, you know.
  Diz excited: Up there, {name}! I can see... rocks. I can only see rocks.

chapter 11 "Dear Light"; chest HARD_CURRENCY 300 X_BREAKER MATCH5_RANDOM_REPLACEMENT UNLIMITED_LIVES 60min

quest 61 "Clear the cliff path" "Quill has written to the rocks" stars 3
  look R6_Rocks; come Penguin Bear
  Penguin: "To the Rocks." I've learned from the last time. It says please.
  Bear: Did it help?
  Penguin: They're thinking about it.
  show R6_Rocks 1; rumble
  Bear: I told them there was room for everybody at the bottom.
  glance R6_Observatory
  Penguin excited: An observatory! With that one could read the addresses on the <b>moon</b>!
  glance R6_Driftwood
  Bear: And look at the beach, {name}. The sea never puts anything away.

quest 62 "Mend the observatory" "Bobbin is worried about the sky" stars 3 after 61; parts 62 66
  look R6_Observatory; come Hamster_1 Diz
  Hamster_1: The sky is full of holes. Little bright ones. Somebody should have said.
  Diz: I think they belong there.
  Hamster_1: That's what Rusk says of his socks.
  show R6_Observatory 1
  glance 29.6,7
  Diz excited: I can see the lighthouse! There's a window. There's somebody in the window!
  glance 29.6,7
  Hamster_1: What are they doing?
  glance 29.6,7
  Diz sad: Waving. At nobody. {name}, we have to <b>run</b>.

quest 63 "Gather driftwood" "Some of it looks familiar" stars 3 after 61
  look R6_Driftwood; here RedPanda at 29.1,-9.2; come Parrot at 25.9,-8.7
  Parrot surprised: I know that plank! That's Meg's back door!
  RedPanda: Ships have back doors?
  Parrot: Four? Only the one.
  show R6_Driftwood 1
  RedPanda: Sorted by size. Then by how much it annoys me.
  Parrot: A bee? Where?
  RedPanda: That makes a fine pile of wood, {name}. I hope nobody goes and makes it cosy.

quest 64 "A fire on the beach" "Somebody has to tell a story" stars 3 after 63
  look R6_Campfire; here Diz at 19.6,-8.5; here RedPanda at 19.3,-10.2; RedPanda sit; come Bear at 22.9,-9.2
  Diz: I'll light it. I always carry a match. It's attached.
  choose R6_Campfire
  Bear: And now somebody tells a story.
  RedPanda: Once there was a baker who had salad for three winters. The end.
  Bear: I liked the middle.
  Diz excited: Barley! You heard the whole story!
  Bear sleepy: It was short. I'm very... zzz.

quest 65 "Follow the signal" "One letter is still in the bag" stars 4 after 62
  look R6_Lighthouse; come Penguin Diz
  SwitchCharacterPortrait character=None index=2
  Penguin: This is it. "To the Light Across the Water." The door is stuck. No letter of mine ends at a <b>door</b>.
  show R6_Lighthouse 1
  here Lemur at 29.6,1; come Lemur at 30.5,.25
  SwitchCharacterPortrait character=Lemur index=2
  aside 24,-5.6 32,4.8
  Lemur excited: Hello! People! With feet! I've a speech ready, it's in nine parts, the first is about the weather, in the beginning it was...
  Penguin: A letter for you. Sign here, please.
  Lemur surprised: For me? It's in jam! "Dear Light. Who are you? I am Diz. Please come to tea. Bring a spoon."
  Diz surprised: That was <b>me</b>?
  Lemur sad: And when is the tea?
  Penguin: Three winters ago. I take full responsibility.
  Lemur excited: I'll get my spoon.
  look 28.4,-1.9 31.8,9.2

quest 66 "Look at the stars" "Ember knows all of them by name" stars 4 after 64 65; parts 62 66
  look R6_Observatory; come Lemur Diz
  Lemur: That one is Gerald. That one is Gerald, too. I ran out of names in the second winter.
  Diz: Did you see our candle go out?
  Lemur sad: I did. I went on blinking. I thought you might be looking for the matches.
  show R6_Observatory 2
  Lemur excited: And then one night, there you were! I said hello so hard that the shutter came off.
  Diz: We saw you, Ember. We came as fast as we could. We stopped for lunch.
  chest
  Lemur: I used to fly kites, so that somebody would look up. Now I know who.
  Diz excited: Then everybody has come over, {name}! That's not a visit. That's a <b>festival</b>.

chapter 12 "A Thousand Lanterns"; chest HARD_CURRENCY 500 COLOR_BREAKER MATCH5_RANDOM_REPLACEMENT HAMSTER_1_6

quest 67 "Kites over the cliffs" "Ember has kept a very long string" stars 4 after 66
  look R6_Kites; here Lemur; come Hamster_1 at 27.8,-7.2
  Lemur: I wrote on the string, "I'm over here." In very small letters. It's a long string.
  Hamster_1 surprised: Nine hundred thimbles of small letters? We must have tea.
  choose R6_Kites
  aside 25,-9.2 32,-4.8
  Lemur excited: It's up! Hello! Hello, everybody who can see a kite!
  Hamster_1: I'm standing next to you.
  Lemur: I know. Isn't it <b>wonderful</b>?
  glance R6_Arch
  Hamster_1: A whole beach of shells, {name}, and not one of them threaded. It keeps me awake.

quest 68 "Build the stage" "Meringue has a few small wishes" stars 4 after 66
  look R6_Stage; come Alpaca Bear
  Alpaca: Higher! Wider! Nearer to the audience! Further from the audience!
  Bear: It's wood, Meringue. It's doing its best.
  show R6_Stage 1
  Alpaca sad: It's just as I always dreamed. I can't possibly stand on it.
  Bear: Why not?
  Alpaca sad: What if nobody claps?
  Bear: I'll sit in front. If I nod, I'm agreeing.

quest 69 "An arch of shells" "You can hear the sea in them. Also beside them" stars 4 after 67
  look R6_Arch; here Parrot; come Diz
  Diz: If you hold one to your ear, you can hear the sea.
  Parrot: The tea? I can't hear any tea.
  choose R6_Arch
  Parrot: So that I know where to land. Nobody ever built me anything to steer for.
  Diz: Welcome home, Captain.
  Parrot: Home, Captain.
  Parrot surprised: That was it, wasn't it? I got it <b>right</b>!
  Diz: Don't tell Ember, {name}, but Quill is writing lanterns. A thousand of them. He has cramp in both flippers.

quest 70 "Curtain up" "Meringue has gone very quiet" stars 4 after 68
  look R6_Stage; here Alpaca; here Bear at 23.1,-2; here RedPanda at 25.8,-1.6; come Hamster_1 at 24.5,-2.1; Bear sit
  Hamster_1: One curtain. Four thousand stitches, and a scrap of everybody. I never made anything so big.
  Alpaca sad: I've forgotten my words. I've forgotten my face! Is it this one?
  RedPanda: It's that one. It always was. Get on with it.
  show R6_Stage 2; here Alpaca at 24.4,1.75
  Alpaca: Good evening.
  cheer
  Alpaca surprised: They're clapping. I only said good evening!
  RedPanda: You said it very well.
  Alpaca excited: Not a catastrophe, darling! A <b>triumph</b>! I shall be unbearable for weeks!

quest 71 "A thousand lanterns" "The wind is just right" stars 5 after 69
  look 24.2,-3.4; come Penguin Lemur Diz
  Penguin: A thousand lanterns, and each has an address. "To Whoever Is Still Out There."
  Lemur sad: I'd have liked to get one of those.
  Penguin: Yours is number one.
  choose R6_Lanterns
  Lemur surprised: So that's what a light looks like from the other side.
  Diz: Like somebody left the door open.
  Lemur: I had a speech for this, {name}. I can't find the beginning.

quest 72 "The festival of lights" "Everybody is here" stars 5 after 70 71
  look R6_Lighthouse; come Diz Bear RedPanda Lemur Penguin Hamster_1 Alpaca; come Parrot at 27.6,.7
  Diz: Everybody's here. You do it, {name}. This time I'll hold <b>your</b> scarf.
  show R6_Lighthouse 2 LANTERN
  aside 24,-5.6 32,4.8
  Lemur: Hello.
  Penguin surprised: My bag. It's empty.
  Hamster_1: I've measured us twice. We fit.
  Bear: The secret of good flour is who you bake it for.
  RedPanda sad: It isn't flour. It never was. Is everybody happy now?
  Alpaca: Everybody, darling.
  Parrot: Darling.
  Diz: Is there cake?
  look 28.4,-1.9 31.8,9.2
