# Everything that a new player learns on the way: the first levels, what follows a win, and each new
# kind of piece.

# The first levels.

tutorial FTUE_First_Taps on Board_Load; levels 1
  tap 2,3 "Two or more alike, side by side? Tap them! Five make a <b>rocket</b>." 0,400 530,0
  lift /GameCanvas/HUD/BoardHUD/Info/InfoSheet/InfoBar; message "That's what we still need, and how many taps we've got left." 0,290 530,0

# A player can be quicker than this lesson, and have no star left.
tutorial FTUE_First_Star on Level_Success; level 1
  CheckQuestCompletion QuestIds=[1] DependenciesIncomplete=Star; on Star star; on finished spent
  label star
  lift QuestButton; hand QuestButton; hint "You've won a star! Let's spend it on the village." 0,620 -430,0; opened TaskMananger
  lift QuestList; hand QuestList 290,56 290,130; hint "Each star mends something. Go on, it's yours." 0,620 -430,0; closed TaskMananger
  label spent

# During the first quest.
tutorial FTUE_First_Look on Manual_Trigger
  opened ItemSelectPopup
  hand ItemSelectGrid left 112,40; WaitForItemSelectedEvent
  hand ItemSelectConfirmButton; closed ItemSelectPopup

tutorial FTUE_First_Bomb on Board_Load; levels 2
  tap 3,1 "Seven alike! They make a <b>bomb</b>." 0,523 530,0
  press bomb "Careful, it's loud. Tap!" 0,523 530,0

tutorial FTUE_First_Wheel on Board_Load; levels 3
  tap 4,4 "Nine! That makes something <b>very</b> special." 0,523 640,0
  press wheel "Tap it, and a whole colour goes." 0,523 640,0

tutorial FTUE_First_Combination on Board_Load; levels 5
  tap 4,4 "Two special ones, side by side? They go off together. Tap, and duck!"

# The village.

tutorial FTUE_Change_Look on Level_Success; level 6
  CheckQuestCompletion QuestIds=[1] DependenciesIncomplete=Closed; on Closed cancel
  look R1_Entrance
  wait 1
  curtain
  hold R1_Entrance -1.5,1.6 "Tired of the gate? Hold your finger on it!"

tutorial FTUE_No_Lives on First_Time_No_Lives
  lift /GameCanvas/HUD/MapHUD/Top/Bar/TopLeft/Hearts; message "We're out of lives! They grow back, one by one. Time for a sandwich."

tutorial RefillLivesSequence on Manual_Trigger
  MarkFTUEManuallyTriggered ftueName=RefillLivesSequence
  lift /GameCanvas/HUD/MapHUD/Top/Bar/TopLeft/Hearts; message "Out of lives? I kept a jar of them for a day like this."
  OpenFreeLivesRefillPopup

tutorial FTUE_HFS_Intro on HFS_Intro
  look R1_Fountain; come Hamster_1 Diz
  Hamster_1 excited: Stand still. Eleven thimbles from ear to ear! You may keep them.
  Diz: The ears?
  Hamster_1: The thimbles. I have sewn a whole wardrobe, {name}, and nobody to wear it but me.
  Hamster_1 excited: The raincoat is yours! <b>Hold</b> a finger on me, and I'll put it on.
  curtain
  gift HAMSTER_1_1 1 Lbl_Season_Outfit

tutorial FTUE_ExtraMoves on Manual_Trigger
  OpenUIPopup controllerType=ExtraMovesFTUEPopup
  ExtraMovesFTUEFindObject movesFTUESceneObject=CoinCounter fsmSceneObject=$Coins failEvent=Closed; AddSceneObjectToScrim scrimObject=$Coins; WaitForAnimationTriggerEvent; on Closed cancel
  ExtraMovesFTUEFindObject movesFTUESceneObject=ConfirmButton fsmSceneObject=$PlayOn failEvent=Closed; AddSceneObjectToScrim scrimObject=$PlayOn; hand $PlayOn; closed PreFailPopup; on Closed cancel

# Boosters: three as a gift, one level before the first in which they help; then one use.

tutorial FTUE_Explicit_Single_Breaker on Level_Success; level 8
  message "The neighbours have cleared out a shed. This was in it, and it's for you!"
  gift SINGLE_BREAKER 3
tutorial FTUE_Explicit_Row_Breaker on Level_Success; level 12
  message "Something for stubborn rows. I tried it on my breakfast. It works."
  gift ROW_BREAKER 3
tutorial FTUE_Explicit_Column_Breaker on Level_Success; level 16
  message "Something for stubborn columns. It only knows one way: up."
  gift COLUMN_BREAKER 3
tutorial FTUE_Explicit_X_Breaker on Level_Success; level 18
  message "The train goes across, the balloon goes up. These couldn't decide."
  gift X_BREAKER 3
tutorial FTUE_Explicit_Color_Breaker on Level_Success; level 22
  message "Tired of one colour? I've got something for that."
  gift COLOR_BREAKER 3
tutorial FTUE_Explicit_Pre_Match4_Breaker on Level_Success; level 24
  message "Why wait for a rocket? Take some along."
  gift MATCH4_RANDOM_REPLACEMENT 3
tutorial FTUE_Explicit_Pre_MatchL_Breaker on Level_Success; level 30
  message "Bombs, to take along. I packed them in a sock."
  gift MATCHL_RANDOM_REPLACEMENT 3
tutorial FTUE_Explicit_Pre_Match5_Breaker on Level_Success; level 42
  message "And these are the best of all. No, not sandwiches. Nearly."
  gift MATCH5_RANDOM_REPLACEMENT 3

tutorial FTUE_Collapse_SingleBreakerBooster on Board_Load; levels 9
  booster SINGLE_BREAKER 5,4 "One good knock, on anything you like. Pick it up!" "Now tap what needs it most."
tutorial FTUE_Collapse_RowBreakerBooster on Board_Load; levels 13
  booster ROW_BREAKER 3,4 "This rattles through a whole row. Pick it up!" "Which row? Tap anything in it."
tutorial FTUE_Collapse_ColumnBreakerBooster on Board_Load; levels 17
  booster COLUMN_BREAKER 2,2 "From the bottom to the top, in one go. Pick it up!" "Tap a column."
tutorial FTUE_Collapse_XBreakerBooster on Board_Load; levels 19
  booster X_BREAKER 4,4 "It clears in four directions at once. Pick it up!" "Tap the spot where they should cross."
tutorial FTUE_Collapse_ColorBreakerBooster on Board_Load; levels 23
  booster COLOR_BREAKER 2,7 "One colour, all of it. Pick it up!" "Tap the colour that has to go."

tutorial FTUE_Collapse_PrelevelRocketBooster on Prelevel_Open; level 25
  GetInventoryItemAmount ItemName=MATCH4_RANDOM_REPLACEMENT ItemAmount=$Owned
  SendEvent event=$Owned; on 0 cancel
  lift PrelevelBoosterButton MATCH4_RANDOM_REPLACEMENT; hand PrelevelBoosterButton MATCH4_RANDOM_REPLACEMENT; hint "Take two rockets along! Tap here."; WaitForBoosterEvent eventType=PRELEVEL_BOOSTER_BUTTON_CLICKED boosterType=MATCH4_RANDOM_REPLACEMENT
tutorial FTUE_Collapse_PrelevelLavaCakeBooster on Prelevel_Open; level 31
  GetInventoryItemAmount ItemName=MATCHL_RANDOM_REPLACEMENT ItemAmount=$Owned
  SendEvent event=$Owned; on 0 cancel
  lift PrelevelBoosterButton MATCHL_RANDOM_REPLACEMENT; hand PrelevelBoosterButton MATCHL_RANDOM_REPLACEMENT; hint "A bomb for the road? Tap it."; WaitForBoosterEvent eventType=PRELEVEL_BOOSTER_BUTTON_CLICKED boosterType=MATCHL_RANDOM_REPLACEMENT
tutorial FTUE_Collapse_PrelevelSprinkleBooster on Prelevel_Open; level 43
  GetInventoryItemAmount ItemName=MATCH5_RANDOM_REPLACEMENT ItemAmount=$Owned
  SendEvent event=$Owned; on 0 cancel
  lift PrelevelBoosterButton MATCH5_RANDOM_REPLACEMENT; hand PrelevelBoosterButton MATCH5_RANDOM_REPLACEMENT; hint "Start with a wheel, and a whole colour can go. Tap it."; WaitForBoosterEvent eventType=PRELEVEL_BOOSTER_BUTTON_CLICKED boosterType=MATCH5_RANDOM_REPLACEMENT

# One sentence for each new kind of piece.

lesson k "Cakes don't match. Clear something beside them, and they crumble."
lesson @ "He wants to go home! Clear what's under him, and down he goes."
lesson wrapper "Something sticky lies under here. Clear the piece on top."
lesson m "Bonbons crumble like cakes, but they fall."
lesson m2 "Sandwich cookies take two knocks, one for each biscuit."
lesson hidden "There's a hole in the biscuit. Pieces fall right past it."
lesson portal "What falls in here comes out over there. I've stopped asking why."
lesson cage "Locked! A rocket or a bomb will open the cage."
lesson rock "Rock candy breaks beside its own colour, or when a rocket hits it."
lesson macarons "Clear a group that hugs the cart. Longer hug, more macarons."
lesson honey "Honey creeps. Clear some with every tap, or there will be more."
lesson gift "A present! Three knocks, and it jumps open."
lesson climber "This one goes up, a step for each tap. So leave what he stands on!"
lesson light "Knock, and a light goes on. When all are lit, they burst."
lesson donut "A doughnut wants its own colour cleared beside it. Rockets aren't so fussy."
lesson wheel "Clear each of its colours beside it. A full wheel sweeps the board."
lesson butter "Each knock takes a slice. Who brought bread?"
lesson jaw "Tap it like any other. But after each tap it changes its mind."
lesson oven "Knock until it's hot, and it bakes us bombs. Finally, a proper recipe."
lesson endless "This bag never gets empty. Knock as often as you like!"
lesson frost "Brr! Each knock thaws it a little. There's something in there."
lesson berry "A berry in the ice! Thaw it out, and it's ours."
lesson waffle "Each knock pulls the waffles one step back into their iron."
lesson plus "Break it, and we get more taps."
lesson egg "Three knocks, and they hatch. The little ones know where to go."
lesson souffle "Hit it twice running, or it sinks. Don't shout, either."
lesson fountain "Every third knock, it pours out chocolate. I may need a moment."
lesson choc "Chocolate! Clear something beside it."
lesson fan "After each tap, the fan blows its row one step on."
lesson dual "Two halves, two colours. Clear both beside it."
lesson jar "Clear its colour anywhere, and the jar fills up. Mind the lid!"
lesson hive "You can't break a hive. Keep its honey small instead."
lesson onoff "Open, shut, open. It only breaks while it's open."
lesson popper "Knock on the machine, and popcorn hops out. Then knock on that, too."
lesson house "Knock three times, and somebody comes out. It's only polite."
lesson scoop "The first knock gives it a colour. After that it wants no other."
lesson chain "Hit any one flower four times, and the whole chain goes."
lesson metal "Groups can't dent metal. A rocket can."
lesson slab "It breaks into bars, and bars break into squares. Then comes the good part."
lesson shake "The first knock picks the flavour. Two more of it fire the straw!"
lesson sponge "Pieces fall through a sponge. Clear a group beside it to wring it out."
lesson giant "He's heavy. Bring him to the ground, and he takes off through everything above."
lesson truffles "Two knocks open the box. The bonbon inside takes one more."
lesson dye "Three knocks, and it paints all around it. Not me, please."
lesson quad "Knock on each burner twice. When all four are lit, duck!"
lesson smoothie "Every second knock, it pours three more of its own colour."
lesson gelato "It wants the colour that it shows just now. It's a fussy pudding."
lesson case "Five knocks break the glass, and out comes what's behind it."
lesson bonus "Whatever stops in here becomes something special."
lesson key "Knock one loose, and it flies into its case."
lesson box "The case wants four cupcakes of one kind."
lesson dial "Three groups of its own colour beside it, and off it goes."
lesson jawmaker "Every third knock, three jawbreakers roll out."
lesson rollegg "It rolls down with the others, and hatches at the fourth knock."
lesson wheel6 "This wheel wants one colour more. I counted twice."
lesson bigwheel "The big one! It wants each of its colours twice."
