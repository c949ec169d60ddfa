# The season pass: how a season begins and ends, and the outfit that Bobbin sews for it.

event Event_BakingPass_Intro
  CheckForActiveEvent liveopsEvent=SeasonPassEvent liveopsEventEnded=Over; wait 0.2; on Over over
  OpenUIPopup controllerType=BakingPassSeasonIntroPopup; closed BakingPassSeasonIntroPopup
  TriggerFtueSequence ftueName=FTUE_BakingPass_Intro
  label over

tutorial FTUE_BakingPass_Intro on Baking_Pass_Intro
  OpenUIPopup controllerType=BakingPassMainPopup
  BakingPassFTUEFindObject bakingpassFTUEObject=ProgressBar FoundObject=$Meter
  lift $Meter; message "Each level you win brings <b>badges</b>. The fuller the bar, the nearer the next prize!"
  BakingPassFTUEFindObject bakingpassFTUEObject=ChasePrize FoundObject=$Outfit
  BakingPassFTUEScrollToLevel ScrollToObject=$Outfit duration=1.5
  lift $Outfit; message "At the very end of the <b>Golden Pass</b> waits something that Bobbin has sewn. He measured twice." 0,0 -330,-60
  label prize
  BakingPassFTUEFindObject bakingpassFTUEObject=FirstFreePrize FoundObject=$Prize
  BakingPassFTUEScrollToLevel ScrollToObject=$Prize duration=1; BakingPassTrackTurned TurnedEvent=Turned; on Turned turned
  lift $Prize; hand $Prize; hint "And the first prize is yours already. Take it!" 0,0 120,0; BakingPassWaitTapClaim LevelToWaitFor=0; BakingPassTrackTurned TurnedEvent=Turned; on Turned turned
  wait 0; on finished claimed
  label turned
  drop $Prize; wait 0.5
  wait 0; on finished prize
  label claimed

event Event_BakingPass_End
  RedPanda determined: Aprons off! This season of the <b>Baking Pass</b> is over.
  BakingPassAllAvailablePrizesClaimed AllClaimed=$AllClaimed
  SendEvent event=$AllClaimed; on true claimed
  Diz surprised: {name}, there are still prizes on your track. They are getting cold!
  label claimed
  HideDialogPanel waitForPanel=true
  OpenUIPopup controllerType=BakingPassMainPopup; closed BakingPassMainPopup

event BakingPass_ChasePrize
  BakingPassGetString ChasePrizeNameLocKey=true OutString=$Outfit; GetCharacter characterName=Hamster_1 characterObject=$Bobbin
  EnableQuestCamera targets=[$Bobbin]
  Hamster_1 excited: Two thousand stitches, and only one of them was my thumb!
  HideDialogPanel waitForPanel=true
  BakingPassChasePrizeCount ChasePrizeKey=$Outfit FirstTimeReward=First DuplicatedReward=Again CoinsReward=Coins; on First first; on Again again; on Coins coins
  label first
  OpenBakingPassRewardPopup PopupRewardType=Custom CustomTitleKey=Lbl_Season_Outfit
  OpenCharacterSelectionPopup Character=$Bobbin Outfit=$Outfit WaitForPopupClose=true
  Hamster_1: Turn around once. Slowly. Oh, I am <b>good</b>.
  wait 0; on finished end
  label again
  Hamster_1 sad: But you've got this one already, {name}. To the last thimble.
  Hamster_1: Choose another. I never throw anything away.
  HideDialogPanel waitForPanel=true
  OpenChasePrizeSelectPopup WaitForPopupClose=true
  Hamster_1: It's all in my wardrobe now. <b>Hold</b> a finger on me, and I'll put it on!
  wait 0; on finished end
  label coins
  Hamster_1 sad: But you've got this one already, {name}. You've got every stitch I ever sewed!
  Hamster_1: Then take what the cloth would have cost. I insist.
  HideDialogPanel waitForPanel=true
  OpenRewardPopup RewardBundleId=SEASON_OUTFIT_COINS PopupRewardType=Custom CustomTitleKey=SEASON_PASS_499 SkipTweens=true WaitForPopupClose=true
  label end
  EnableQuestCamera enabled=false
