# The feast: a cake grows by a layer with each won level, and falls with a lost one. Meringue builds
# it, whichever cake it is; Diz waits for a slice.
event Event_SinglePlayer_Intro
  Alpaca excited: Darlings! There will be a <b>feast</b>! There will be lanterns, and a cake of <b>five layers</b>!
  Diz excited: And who eats the five layers?
  Alpaca: Whoever {name} brings that far. Win a level, win a layer.
  Diz surprised: And if a level is lost?
  Alpaca sad: We do not speak of that, darling. We sweep.

event Event_SinglePlayer_Start
  Alpaca determined: Here it will stand, {name}. <b>Five levels</b> in a row, and it is finished.
  Diz excited: I brought a fork.
  Alpaca: One lost level, and everything slides. Breathe calmly, darling. Away from the cake.
  Diz sad: I brought a broom, too.

event Event_SinglePlayer_Fail
  WaitForMapIsReady
  wait 2.2
  Alpaca surprised: A catastrophe, darling! The whole cake!
  Diz sad: Floor cake. It's still cake.
  Alpaca determined: We begin again. From the <b>first layer</b>.

event Event_SinglePlayer_End
  wait 3.2
  Alpaca excited: Five layers! And they stand! {name}, hold me, they are applauding!
  Diz excited: That's me. I'm clapping for the cake.
  GetLadderRewardId RewardBundleId=$Prize
  HideDialogPanel waitForPanel=true
  OpenRewardPopup RewardBundleId=$Prize PopupRewardType=Custom CustomTitleKey="Cake Party" SkipTweens=true WaitForPopupClose=true; on FAIL bye
  label bye
  Diz: Nobody's cut it yet. I'm only saying.
  curtain
  LoadLadderEventSector enable=false
