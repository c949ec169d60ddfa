# How the game begins.
tutorial FTUE_Map_Intro on Map_Load level 1
  look R1_Entrance; come Diz
  Diz excited: Home!
  scene
  look R1_Cottage; come Diz
  Diz: Who are you?
  OpenUIPopup controllerType=PlayerName; closed PlayerName
  curtain
  lift PlayButton; hand PlayButton; hint "Tap to play." 0,300; WaitForPopupEvent eventType=OpenPopup popupType=FTUEPopup

lesson honey "Honey creeps on if you leave it alone. Match beside it!"
