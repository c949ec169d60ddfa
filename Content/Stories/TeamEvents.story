# The team event: how the player learns of it and takes the first order, and how each week begins
# and ends.

event FTUE_Team_Unlock
  MarkFTUEManuallyTriggered ftueName=FTUE_Team_Unlock
  RedPanda surprised: {name}. The bell rang. It was not the door. It was <b>orders</b>.
  Diz excited: People ask for food, and we bring it to them? All of it?
  RedPanda: All of it. Your team has a truck. It doesn't have a spare one.
  curtain
  CheckTeamEventFtueAvailability ftueIncompleteEvent=Teach; on Teach teach; on finished over
  label teach
  MarkFTUEManuallyTriggered ftueName=FTUE_Team_Event
  OpenUIPopup controllerType=AnimatedFTUEPopup; closed AnimatedTeamFTUEPopup
  lift GuildButton; hand GuildButton; hint "The orders hang where your team meets."; opened GuildManangerPopup; on LOST taught
  TeamFTUEFindObject teamFTUETarget=OrdersTab fsmTarget=$Tab offlineEvent=Over; on Over taught
  lift $Tab; hand $Tab; hint "There they are!"; TeamFTUEWaitForTab tabType=Order failEvent=Over; on Over taught; on OFFLINE taught
  TeamFTUEFindObject teamFTUETarget=OrderTag fsmTarget=$Slip offlineEvent=Over; on Over taught
  lift $Slip; hand $Slip; hint "Pick this one. It sounds <b>delicious</b>."; WaitForTeamTaskSelectEvent; on OFFLINE taught; on LOST taught
  TeamFTUEFindObject teamFTUETarget=OrderInfoPanel fsmTarget=$Card offlineEvent=Over; on Over taught
  lift $Card; message "This is what it takes. Say <b>I'll do it!</b>, and everything you win counts for it."; on OFFLINE taught
  label taught
  FinishFTUESequence FtueName=FTUE_Team_Event DontCheckFTUEData=true
  label over
  FinishFTUESequence FtueName=FTUE_Team_Unlock DontCheckFTUEData=true

tutorial FTUE_Team_Derby on Team_Order_Complete
  message "Every order drives your team's truck. At each <b>flag</b>, everybody gets a present!"
  message "You race these teams all week. Finish in front to win a prize, and move up!"

event Event_Team_Intro
  RedPanda determined: New week, new orders. The truck is washed. Mostly.
  Diz excited: I checked the back for crumbs. There aren't any. Now.

event Event_Team_End
  RedPanda determined: I counted up the last <b>Food Truck Derby</b>. I ran out of paws.
  Diz excited: {name}, we were so fast that the cream stood still!
  HideDialogPanel waitForPanel=true
  OpenTeamEventRewardPopup; on FAIL menu
  label menu
  OpenTeamGuildDropDownMenu; on OFFLINE over
  label over

event Event_Team_Start
  RedPanda determined: I counted up the last <b>Food Truck Derby</b>. I ran out of paws.
  Diz: Look which tier that puts us in, {name}!
  HideDialogPanel waitForPanel=true
  OpenTeamGuildDropDownMenu; on OFFLINE over
  label over
