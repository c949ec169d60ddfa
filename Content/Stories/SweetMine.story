# Ten floors of the sweet mine. Kit presses the buttons of the lift, and Vez carries the lanterns.
event Event_SinglePlayerTenLayer_Intro
  Kit excited: {name}! There's a hole under the hill! I fell in. It's full of <b>sweets</b>!
  Vez: It is a <b>mine</b>, Kit. It has a lift. You pressed all the buttons.
  Kit determined: Both of them! Down is the good one.
  Vez sad: I carry the <b>lanterns</b>. This morning there were four.
  curtain
  GetHUDNoticeByType notice=$Notice noticeType=TenLayerLadderEvent
  AddFTUEArrow rootObject=$Notice anchor=[0.5,0.5] skipArrowDestroy=true

# The view comes up from the depth, and the lift goes down to the first floor.
event Event_SinglePlayerTenLayer_Start
  SetupQuestSequence characterNames=[Kit,Vez]; SendTenLayerAnimationEvent animType=Camera yOffset=-26 duration=0
  wait 0.8
  SendTenLayerAnimationEvent animType=Camera yOffset=0 duration=5; wait 5.2
  Kit excited: Ten floors, {name}! You win a level, and I press <b>down</b>!
  Vez determined: A lost level costs a <b>lantern</b>. This is Gertrude. That is Bert, and this is Little Bert.
  Kit: And when they're all broken?
  Vez surprised: Then it is dark, Kit. And the lift shoots up, with us in it.
  Kit excited: Shoots!
  HideDialogPanel waitForPanel=true
  sound MINESHAFT_MOVE; SendTenLayerAnimationEvent yOffset=0 duration=3 curveType=1; wait 3.2

# New lanterns come after the last one was lost.
event Event_SinglePlayerTenLayer_Restart
  Vez excited: New lanterns! This is Gertrude the Second.
  Kit determined: From the top, {name}. I mean, from the bottom of the top.
  HideDialogPanel waitForPanel=true
  sound MINESHAFT_MOVE; SendTenLayerAnimationEvent yOffset=0 duration=3 curveType=1; wait 3.2

event Event_SinglePlayerTenLayer_End
  Kit surprised: The button's stopped working! I pressed it eleven times.
  Vez excited: That was the last floor, Kit. Look down.
  HideDialogPanel waitForPanel=true
  SendTenLayerAnimationEvent animType=Camera yOffset=-4 duration=1.6; wait 3
  SendTenLayerAnimationEvent animType=Camera yOffset=0 duration=1.2; wait 1.3
  OpenTenLayerEventRewardPopup PopupRewardType=Custom SkipTweens=true CustomTitleKey=Reward_Event_Ten_Layer_Milestone; on FAIL up
  label up
  Kit: The mine has a great big heart! And it's made of sugar!
  Vez: And a lantern is still burning, {name}. I did not expect that. I had brought a hanky.
  Kit excited: Now <b>up</b>! That's the other good one!
