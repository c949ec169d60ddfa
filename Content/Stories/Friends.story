# The presents that friends bring to the village: how the player learns of them, and gets them.

tutorial FTUE_ViralFeature on Map_Load; level 15
  CheckForPopups controllerType=TaskPanel onPopupEvent=Open; on Open page
  lift QuestButton; hand QuestButton; hint "I've pinned something to the notice board. Upside down, I think." 0,300; opened TaskMananger
  lift FriendTab; hand FriendTab; hint "Here are your <b>friends</b>!" 0,-100; WaitForTaskTabEvent
  label page
  wait 0.7
  lift JoyTag; message "That's me, your first friend! Send me a <b>life</b> once a day, and I'll send one back." 0,-420 0,-330
  lift InviteButton; message "The more friends you have, the more <b>presents</b> they bring the village!" 0,-420 0,-330

# The friends page begins this scene when there are enough friends.
event FriendReward
  GetNextVanityRewardQuest nextQuestId=$Quest nextRewardName=$Present skipEvent=None; on None none
  CheckSectorIsLoaded SectorName=MapScene_Sector_00 SectorLoadedEvent=Home; on Home home
  Diz excited: {name}! Our friends have left something for us in <b>Bakery Green</b>! Quill wrapped it. All of it.
  HideDialogPanel waitForPanel=true
  SendEvent event=$Present; on V1_PLANTS plants_parcel; on V1_GARDEN garden_parcel; on V1_TREES trees_parcel; on V1_FOUNTAIN fountain_parcel
  SetVariable variable=$Parcel value=V1_BENCH_1_BUNDLE; on finished parcel
  label plants_parcel
  SetVariable variable=$Parcel value=V1_PLANTS_1_BUNDLE; on finished parcel
  label garden_parcel
  SetVariable variable=$Parcel value=V1_GARDEN_1_BUNDLE; on finished parcel
  label trees_parcel
  SetVariable variable=$Parcel value=V1_TREES_1_BUNDLE; on finished parcel
  label fountain_parcel
  SetVariable variable=$Parcel value=V1_FOUNTAIN_1_BUNDLE; on finished parcel
  label parcel
  OpenRewardPopup RewardBundleId=$Parcel PopupRewardType=CustomNoSecondLine CustomTitleKey=Ttl_Present SkipTweens=true WaitForPopupClose=true; on FAIL unwrapped
  label unwrapped
  ReportQuestComplete questId=$Quest questItem=$Present selectedItemConfig=1
  Diz: Want a different one? Hold your finger on it when we're home.
  scene
  FinishQuestSequence; on finished over

  label home
  SendEvent event=$Present; on V1_PLANTS plants; on V1_GARDEN garden; on V1_TREES trees; on V1_FOUNTAIN fountain
  look V1_BENCH; come Diz
  Diz excited: {name}! You've made a friend, and friends sit down together. I've measured it: one of me, one of you.
  wait 0; on finished choose
  scene
  label plants
  look V1_PLANTS; come Diz
  Diz surprised: Four of us already! They all asked what to bring. I said "something green". Nobody brought soup.
  wait 0; on finished choose
  scene
  label garden
  look V1_GARDEN; come Diz
  Diz excited: Six friends, twelve hands, one spade! They've been digging all morning. I was in charge of the hole.
  wait 0; on finished choose
  scene
  label trees
  look V1_TREES; come Diz
  Diz: Nine friends need shade, {name}. So they carried some here. It's heavier than it looks.
  wait 0; on finished choose
  scene
  label fountain
  look V1_FOUNTAIN; come Diz
  Diz surprised: Twelve! I've run out of fingers, so I'm using yours. They'd like everybody to hear water when they come in.

  label choose
  HideDialogPanel waitForPanel=true
  SelectQuestItem questItem=$Present selectedItemConfig=$Look
  ReportQuestComplete questId=$Quest questItem=$Present selectedItemConfig=$Look
  cheer
  Diz excited: I'll tell everybody we had help. That's the best part.
  scene
  label none
  FinishQuestSequence
  label over

# For players who registered before the game was out.
tutorial FTUE_PreReg on Manual_Trigger
  CheckSectorIsLoaded SectorName=MapScene_Sector_00 SectorLoadedEvent=Home; on Home home
  OpenRewardPopup RewardBundleId=R1_ENTRANCE_5_BUNDLE PopupRewardType=CustomNoSecondLine CustomTitleKey=Ttl_Present SkipTweens=true WaitForPopupClose=true; on FAIL shown
  label shown
  FinishQuestSequence; on finished end
  label home
  look R1_Entrance 9.2,-11.5; come Diz at 10.25,-11.4
  Diz excited: {name}, you wrote to us before we even had a gate! Quill kept the letter.
  Diz determined: So this one is <b>yours</b>. Stand back. It's still a little sticky.
  HideDialogPanel waitForPanel=true
  EquipCustomProp itemName=R1_Entrance selectedItemConfig=5 SetupAnimation=true; sound HAMMERING
  wait 1.5
  cheer
  Diz: Nobody else has ever had a gate like that. Not even me, and I asked.
