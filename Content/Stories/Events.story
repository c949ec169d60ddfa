# How live events begin and end. The player can look at any part of the village meanwhile.
event Event_CupcakeRun_Start
  wait 0
  CheckFTUECompletion ftueId=LeagueEventConfig_0_Start incompleteEvent=First; on First first
  RedPanda determined: A fresh tray, {name}! The <b>Cupcake Run</b> is on again.
  Diz excited: Are there samples?
  RedPanda sad: There were.
  wait 0; on finished over
  label first
  RedPanda surprised: {name}. You've won every level there is. I counted. Twice.
  RedPanda determined: So I baked a race. It's called the <b>Cupcake Run</b>.
  Diz excited: We run from cupcake to cupcake?
  RedPanda: You win levels. Levels give <b>trophies</b>. Most trophies, best prize. There's a tray of samples, too.
  RedPanda sad: There was a tray of samples.
  Diz excited: They were very good samples.
  label over

event Event_CupcakeRun_End
  RedPanda determined: Spoons down! The <b>Cupcake Run</b> is over.
  CheckEndOfContentRewards RewardBundleId=$Prize RewardsReceivedEvent=Prize; on Prize prize
  Diz sad: No prize for us. Not even a crumb.
  RedPanda: There's always another tray. Bring your elbows.
  wait 0; on finished bye
  label prize
  RedPanda excited: Here. Wrapped it myself. That's flour, not snow.
  HideDialogPanel waitForPanel=true
  OpenRewardPopup RewardBundleId=$Prize PopupRewardType=Custom CustomTitleKey="Cupcake Run" SkipTweens=true WaitForPopupClose=true; on FAIL claim
  label claim
  ClaimEndOfContentRewards RewardBundleId=$Prize NoRewardsEvent=Gone ClaimFailedEvent=Gone; on Gone bye
  Diz excited: {name}, that smells like winning! Winning smells of vanilla.
  label bye
