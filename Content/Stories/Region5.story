# Sugar Gardens.
region 5

tutorial FTUE_Sugar_Gardens on Zone_Load; region 5; quests 49
  look R5_Weeds; come Diz Hamster_1
  Diz excited: The Sugar Gardens! There's a sign that says so. Somewhere in there.
  Hamster_1: I've lost scarves in tidier drawers.

chapter 9 "Clap, Darling"; chest HARD_CURRENCY 250 MATCHL_RANDOM_REPLACEMENT MATCH5_RANDOM_REPLACEMENT UNLIMITED_LIVES 60min

quest 49 "Dig out the garden" "There must be one under there" stars 3
  look R5_Weeds; come Bear Diz
  Bear: The captain let me steer. I'm told we passed the island twice.
  Diz: Were you asleep?
  Bear: Only on the straight bits.
  show R5_Weeds 1
  Bear: There's a garden under every mess. You dig where your feet are happy.
  glance R5_Glasshouse
  Diz surprised: Ow! Glass! It's everywhere. Except in the windows of that glasshouse.
  glance R5_Hedge
  Bear: Don't look round, {name}. That hedge has just swallowed a bench.

quest 50 "Panes for the glasshouse" "Quill has walked very slowly" stars 3 after 49; parts 50 59
  look R5_Glasshouse; come Hamster_1 Penguin
  Hamster_1: Glass! You can't pin it, you can't tack it, and it won't take a crease. I feel faint.
  Penguin: Forty-eight panes, marked "Fragile". I carried them on my feet, one by one. It runs in the family.
  show R5_Glasshouse 1
  Hamster_1 surprised: But one can see straight in! I'll run up some curtains.
  Penguin: It's a glasshouse.
  Hamster_1: All the more reason.
  glance R5_Swing
  Penguin: My feet would like to sit down, {name}. Somewhere that does the moving for them.

quest 51 "Cut the hedge" "It still looks hungry" stars 3 after 49
  look R5_Hedge; come RedPanda Diz
  RedPanda: Trim the sides, leave the top, and no talking. It's how I have my own done.
  Diz: It does look a bit like you.
  show R5_Hedge 1
  Diz surprised: A bench! And a teapot! And a pair of glasses! This hedge could <b>read</b>!
  RedPanda: Then it can read my lips. Stop growing.
  Diz: I think it's listening.
  glance R5_Pond
  RedPanda: Look there. An empty pond, and some fool of a duck sitting in it. Waiting.
  glance R5_Pond
  RedPanda surprised: Crouton?

quest 52 "Fill the pond" "Somebody is sitting in it already" stars 3 after 51
  look R5_Pond; come RedPanda Bear
  RedPanda: He swam after the boat. Over the <b>sea</b>. For crumbs!
  Bear: I don't think it was for the crumbs, Rusk.
  RedPanda sad: Somebody fill this pond before I say something soft.
  show R5_Pond 1
  RedPanda: There. Swim. I'm not watching.
  Bear: You're waving.
  RedPanda: I'm drying my paw.

quest 53 "A swing in the shade" "Quill has never been off the ground" stars 3 after 50
  look R5_Swing; come Penguin Diz
  Penguin: I've never been on one. There are no addresses up there.
  Diz: You go up, and then you come back.
  Penguin: Like a letter without a stamp.
  choose R5_Swing
  here Penguin at -13,-7.3; Penguin sit
  Penguin excited: I'm flying! A penguin is flying!
  Diz: How is it?
  Penguin: Short! And again! Short! And again!
  Diz: He's been up there since lunch, {name}. Since both lunches.

quest 54 "Sugar lilies" "Meringue has brought a box" stars 3 after 52 53
  look R5_Pond; come Alpaca Diz RedPanda
  Alpaca sad: I have crossed the <b>ocean</b>, darling! Twelve minutes! I said goodbye to everybody twice!
  Diz: What's in the box?
  Alpaca: Sugar lilies, from my grandmother's pond. They only bloom for an audience. Clap, darling! You too, {name}!
  cheer
  show R5_Pond 2
  Alpaca excited: Look at them! Divas, every one. I taught them that.
  RedPanda: The duck is bowing.
  chest
  glance -2.6,1.4
  Alpaca surprised: And now, tea! What's this? The tea house has lost its <b>spout</b>! A catastrophe, darling!
  glance R5_Arbour
  RedPanda: The arbour is lying down, too. Can't blame it. Nobody brought it any roses.

chapter 10 "Somebody in Stone"; chest HARD_CURRENCY 250 COLOR_BREAKER MATCH5_RANDOM_REPLACEMENT HAMSTER_1_5

quest 55 "Mend the tea house" "The spout has come off" stars 3 after 54
  look R5_TeaHouse; here Alpaca at -1.35,-1.85; Alpaca sit; come Bear at -3.7,-.5
  Bear: A house like a teapot. Who builds a thing like that?
  Alpaca: My grandmother, darling. She was thirsty.
  show R5_TeaHouse 1
  Bear: Mind the third step. It's asleep. I know how it feels.
  Alpaca: All that work, and not one word of complaint! How do you <b>bear</b> it, darling?
  Bear: Every morning I put on my fur, and there I am.
  Alpaca surprised: Was that a joke? Barley made a joke! Somebody write it down!

quest 56 "Roses for the arbour" "Lovely, from a distance" stars 3 after 54
  look R5_Arbour; here Hamster_1; come Diz
  Hamster_1: Roses bring their own needles. I've always felt they understood me.
  Diz: Ow!
  Hamster_1: They're only measuring you.
  choose R5_Arbour
  Diz: Now it needs two who sit in it and hold hands.
  Hamster_1: Rusk and Crouton?
  Diz: Neither of them would ever admit it.
  glance R5_Statue
  Diz: There's a stone over there with nobody on it, {name}. I stood on it for a bit. I got hungry.

quest 57 "Tea at last" "Rusk has promised biscuits" stars 4 after 55
  look R5_TeaHouse; here Alpaca at -3.5,.1; here Diz at -1.35,-1.85; Diz sit; come RedPanda at -3.5,-1.9
  Alpaca: One pot, nine cups. There's sugar in the tea, darling, and a little sugar in the sugar.
  RedPanda: I brought biscuits. They're hard. They've been through a lot.
  show R5_TeaHouse 2
  Diz: When I was small, I invited somebody to tea. I never heard back.
  RedPanda: Who?
  Diz: I don't remember. I only remember the jam.
  Alpaca sad: An invitation without an answer! It's the saddest thing I ever heard. Pass the biscuits.

quest 58 "Somebody in stone" "The plinth is still free" stars 4 after 56
  look R5_Statue; come Alpaca Penguin
  Alpaca: A statue! I wonder of whom. I merely wonder, darling. From my good side.
  Penguin: It should be somebody who can stand still. Barley.
  Alpaca: Let {name} decide. I shan't say a word. I shall only <b>breathe</b>.
  choose R5_Statue
  Alpaca surprised: The nose! So true to life! Whose is it?
  Penguin: It has post already. "To the Statue. When May I Sit?"
  Alpaca: From whom?
  Penguin: A pigeon.

quest 59 "Oranges under glass" "Barley has found a pip" stars 4 after 58; parts 50 59
  look R5_Glasshouse; come Bear RedPanda
  Bear: You put in a pip, and you say good night to it. There's no more to oranges.
  RedPanda: How long does it take?
  Bear: I don't know. I always say good night, too.
  show R5_Glasshouse 2
  RedPanda surprised: Orange cake. I haven't made orange cake since... Hmph. The glass is steaming up.
  Bear: I think it's you, Rusk.
  RedPanda sad: I <b>know</b> it's me.

quest 60 "The midsummer beds" "Bobbin was up all night for them" stars 4 after 57 59
  look R5_Beds; come Hamster_1 Bear Alpaca Penguin
  Hamster_1: They asked for beds, so I sewed eleven pillows. It seems they meant flowers.
  Bear: I'd like one with a pillow.
  choose R5_Beds
  Alpaca: The lanterns are lit, the air is sugar. I feel a speech coming on.
  Bear sleepy: Lovely... zzz.
  Alpaca: My best audience. He never walks out.
  glance 29.6,5
  Penguin surprised: Shh! Up on the cliffs! It isn't blinking, {name}. It's <b>spelling</b>. H. E. L. L.
  glance 29.6,5
  Hamster_1: O.
  glance 29.6,5
  Penguin sad: O. It says hello. How long has it been saying hello?
