# Harbour.
region 4

tutorial FTUE_Harbour on Zone_Load; region 4; quests 37 38
  look R4_Nets; come Parrot Diz
  Diz: Tallow Island! And not a soul to be seen!
  Parrot surprised: A sole? Where? Get the net!
  Diz: That <b>is</b> the net. All of it. In one knot.
  glance 7,-11
  Diz: And the pier is mostly gaps, {name}. I think we parked on a gap.

chapter 7 "Land Ahoy! A Boy?"; chest HARD_CURRENCY 200 ROW_BREAKER MATCH5_RANDOM_REPLACEMENT UNLIMITED_LIVES 60min

quest Map2_Intro "Set sail" "Somebody across the water is blinking" stars 1; icon r4_ferry
  look R3_Landing 27.4,-10.1; already R3_Landing 3; here Parrot Penguin; come Diz
  aside 24,-12.95 32,-2.65
  Parrot excited: Land! Land at last! Three winters I've sailed in circles. No light, no land. And then: a candle!
  Diz: Hello! Who are you?
  Parrot: Hoary shoe? No, thank you, I have two. Captain Echo, of the ferry!
  Penguin: I have a letter for the other side. When do you sail?
  Parrot: A snail? Certainly. If he pays.
  Penguin sad: There's one seat. Go first, Diz. I'll finish my round. Somebody has written to the trout again.
  Diz excited: Then it's you and me, {name}. Have you got the map? I packed the sandwiches. We have no sandwiches.
  HideDialogPanel; EnableMapUI Enable=true
  lift MapButton; hand MapButton; opened WorldMapPopup
  drop MapButton; WaitForAnimationTriggerEvent
  hand Map2Pin; closed WorldMapPopup
  curtain
  RecalculateHighestAvailableMap
  wait 3
  RefreshRegionSectors regionId=4 refreshMap=true

quest 37 "Untangle the nets" "Nobody remembers tying them" stars 2 after Map2_Intro
  look R4_Nets; come Parrot Diz
  Diz: I'll take this end, and you take the other.
  Parrot: My brother? I haven't got a brother.
  show R4_Nets 1
  Diz: There was a boot in it. And a kettle. And you, Captain, towards the end.
  Parrot: A friend? Who, me?
  Diz: Yes. You.
  Parrot surprised: Well, I never. I must tell my brother.
  glance R4_Boathouse
  Diz surprised: {name}, the boathouse just sat down. I think the net was holding it up.

quest 38 "Mend the pier" "The captain knows how it is done" stars 3 after Map2_Intro; parts 38 44
  look R4_Pier 7,-13.5; here Parrot at 7.2,-7.7; come Diz at 9,-7.6
  Parrot: It's quite simple. You tie the boat to the pier, and off you sail.
  Diz: And the pier comes with you?
  Parrot: With me, yes. Twice round the island.
  show R4_Pier 1
  glance 7,-11
  Diz excited: Look, Captain! It stays!
  Parrot: Days? I've been at sea for days and days. The ground's too still. It makes me seasick.
  Diz: He's swaying, {name}. We'd better hang him up somewhere until he stops.

quest 39 "Mend the boathouse" "It would like to stand up again" stars 3 after 37
  look R4_Boathouse; come Parrot Diz
  Diz: What do you keep in there?
  Parrot: A bear? No, no. Two oars and a draught.
  Diz: I know a bear. You'd like him. He's mostly asleep.
  Parrot surprised: A sheep?
  show R4_Boathouse 1
  glance R4_Wreck
  Diz: Captain? There's a whole ship lying on the beach. Did you know?
  glance R4_Wreck
  Parrot sad: I know. I parked it.

quest 40 "A hammock for the captain" "He will not stop swaying" stars 3 after 38
  look R4_Hammock; here Parrot; come Hamster_1
  Hamster_1: I came over on the noon boat. There was one seat free, in the captain's hat.
  Parrot: A cat? On my boat?
  Hamster_1 determined: Lie down, Captain. Nine thimbles long, three wide, and one over for the dreams.
  choose R4_Hammock
  here Parrot at 2.4,-6.85
  Parrot nap
  Parrot sleepy: It rocks like home. It creaks like home. Where's the drip?
  Hamster_1: I can sew you a drip.
  Parrot sleepy: A trip? Tomorrow. First thing tomo... zzz.
  Hamster_1: He snores in knots.

quest 41 "Drag off the wreck" "The captain knows her well" stars 3 after 39
  look R4_Wreck; here Parrot at 11.4,-7.1; come Diz at 15.15,-8.3
  Parrot sad: I steered her home by the great candle. And one night there was no candle.
  Diz sad: That was me. I'm so sorry.
  Parrot: Morrie? No, no. Meg. Her name was Meg.
  Parrot: And it was nobody's fault. She found the beach all by herself. Clever girl.
  show R4_Wreck 1; rumble
  Diz: What becomes of her now?
  Parrot excited: A cow? No! She's gone into flowers. And her planks are going into business.

quest 42 "Open the market" "The noon boat smells of bread" stars 3 after 40 41
  look R4_Market; here Parrot; come RedPanda Diz
  RedPanda sad: I've been seasick since the landing stage. The one on the <b>other</b> side. Before we left.
  Diz excited: Rusk! You came!
  RedPanda: Somebody has to feed you. I set out with forty loaves. The captain said there was a toll.
  Parrot: A roll? Ten rolls. Very good they were.
  show R4_Market 1
  RedPanda: A roof, a counter, and sea air. My crusts will go soft. Like me. Nobody heard that.
  chest
  glance R4_Stalls
  Diz: It's a bit brown, isn't it, {name}? Even the gulls look sorry for us.

chapter 8 "Market Day"; chest HARD_CURRENCY 200 UNLIMITED_LIVES 60min MATCH5_RANDOM_REPLACEMENT HAMSTER_1_4

quest 43 "Colours for the stalls" "Brown is a colour, but only just" stars 3 after 42
  look R4_Stalls; come Hamster_1 RedPanda
  Hamster_1: Hold this. And this. And your breath.
  RedPanda: I'm a baker. I'm not a clothes horse.
  choose R4_Stalls
  RedPanda: It's too cheerful. Now people will expect <b>me</b> to be cheerful.
  Hamster_1: I'll sew you a sign. "The baker is happy on the inside."
  RedPanda surprised: Who told you?
  glance R4_Anchor
  Hamster_1: There's one rope left over, {name}. It goes into the ground, and something heavy has the other end.

quest 44 "Lights along the pier" "Quill has crossed the sea for this" stars 3 after 42; parts 38 44
  look R4_Pier 7,-13.5; here Diz at 9,-7.6; come Penguin at 7.2,-7.7
  Penguin: I have crossed the water. I was brave, then I was ill, and then I was brave again.
  Diz: There's nobody here for your letter. Only us, and a crab.
  Penguin: He says he knows mine. The address says "light". So first of all, some light.
  show R4_Pier 2 LANTERN
  glance 29.6,5
  Penguin surprised: There! High up, behind the gardens! It blinked back!
  glance 29.6,5
  Diz: That's a long way off.
  Penguin determined: I am three winters late. I will not be three winters and a <b>day</b>.

quest 45 "Raise the anchor" "All hands to the rope" stars 3 after 43
  look R4_Anchor; come Parrot Diz
  Parrot determined: Heave!
  Diz: Ho!
  Parrot: No? What do you mean, no? Heave!
  choose R4_Anchor
  Diz: It's bigger than me! What was it holding?
  Parrot: The island.
  Diz surprised: {name}? Are we moving?
  Parrot: Moving? I've only just moved in!

quest 46 "A new coat for the boat" "Bobbin has brought the big scissors" stars 3 after 44
  look R4_Boathouse; here Parrot at 1.5,-.1; here Diz at 4.6,-.4; come Hamster_1 at 3,-.8
  Hamster_1: One coat for a boat. Does she want sleeves?
  Parrot: She leaves at noon, sharp.
  Diz: A coat of <b>paint</b>, Bobbin.
  Hamster_1 sad: I've cut the buttonholes.
  show R4_Boathouse 2
  glance R4_Boathouse
  Parrot sad: Look at her. All she ever wore was weather.
  glance R4_Boathouse
  Diz: What will you call her?
  glance R4_Boathouse
  Parrot excited: Her? Yes. That's a good name. Her.

quest 47 "Market day" "Rusk has been up since three" stars 3 after 45
  look R4_Market; here RedPanda; come Diz Penguin
  RedPanda: I baked for sixty. Nobody will come. What are you two doing there?
  Diz: Queueing.
  show R4_Market 2
  Penguin: "To the Baker. The Same Again, Please." Eleven of those. This one's from a gull. It's only a footprint.
  RedPanda surprised: All gone. I even sold the salad.
  Diz surprised: Who buys your <b>salad</b>?
  RedPanda sad: A snail. He came back for more, {name}. I have a regular.

quest 48 "A kiosk on the quay" "The captain has printed something" stars 3 after 46 47
  look R4_Kiosk; here Parrot at 12.9,-5.6; here RedPanda at 14.8,-6.7; here Penguin at 15.8,-6.9; here Diz at 13.8,-6.6
  Parrot excited: Tickets! Get your tickets!
  Diz: Where to?
  Parrot: Two? Two it is.
  choose R4_Kiosk
  Parrot: In three winters I had one passenger, and he was a barnacle. Today I had <b>nine</b>!
  RedPanda: Six. You counted the snail, the gull, and me twice.
  glance 29.6,5
  Penguin: It blinked again last night, behind the gardens. Long, short, long.
  Diz determined: Then that's the way we're going, {name}. Straight after lunch. And a little before tea.
