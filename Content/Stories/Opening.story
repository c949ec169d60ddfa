# The opening of the game: two scenes, each with its own characters and picture. Between them Diz
# remembers a cake, which the player decorates.
tutorial FTUE_Map_Intro on Map_Load; level 1
  look R1_Entrance 9.2,-11.5; come Diz at 10.25,-11.4
  Diz excited: Brindlewick! Three winters on the road, and I can smell the buns from... I can't smell any buns.
  Diz sad: And it's so quiet. Nobody hums, nobody hammers. It has been like this since the storm.
  Diz: At the last fair there was cake. And I, Diz, was allowed to choose the icing!
  scene
  CheckCakeDecoratorFeatureEnabled; on SKIP cottage
  FinishQuestSequence DoNotShowMapUI=true; ResetCakeDecorator; MakeSureEnoughCurrencyForCakeDecorator countLayers=3
  StartCakeDecoratorFTUECake
  label cottage
  look R1_Cottage; here Diz at 3.3,.35
  Diz surprised: Who's there? You've got kind eyes. Or is that my tail shining in them? What's your name?
  OpenUIPopup controllerType=PlayerName; closed PlayerName
  Diz excited: {name}! That's a name one can shout over a hedge.
  Diz determined: My tail can light one candle. For a whole village we need <b>stars</b>. I know where to get some. Come on!
  curtain
  TogglePlayButtonArrow Enable=true
