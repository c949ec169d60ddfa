# How the player learns of teams, and later sees their own team or the way into one. The team
# service begins these scenes, so each marks itself as begun.

tutorial FTUE_Team_Teaser on Manual_Trigger
  MarkFTUEManuallyTriggered ftueName=FTUE_Team_Teaser; here Penguin Diz
  Penguin excited: A letter, {name}! "To All Who Play Together." I have read it to the ducks already.
  Diz surprised: It's about <b>teams</b>! They give you a heart when you have none!
  Penguin: It also says "in a few levels". So I shall come again, in a few levels.

tutorial FTUE_Team_Intro on Manual_Trigger
  MarkFTUEManuallyTriggered ftueName=FTUE_Team_Intro; CheckUserIsOnTeam IsOnTeam=$IsMember
  SendEvent event=$IsMember; on true member
  here Penguin Diz
  Penguin excited: The letter about <b>teams</b> again! Today it is for you, {name}.
  Diz determined: Let's find one with room for two. I don't take up much. Only at the table.
  curtain
  lift GuildButton; hand GuildButton; hint "Somebody in there has kept a chair free!"; opened GuildManangerPopup
  TeamFTUEWaitForTab tabType=Search failEvent=Over; on Over over
  TeamFTUEFindObject teamFTUETarget=SearchBar fsmTarget=$Search offlineEvent=Over; on Over over
  lift $Search; message "Do you know a team's name? Then look for it here." 0,-140 330,-395; on OFFLINE over
  TeamFtueScrimTeamButtons; message "Or join one of these. They have room, and their players are like you." 0,450 0,180; on OFFLINE over
  wait 0; on finished over
  label member
  here Penguin Diz
  Penguin excited: {name}! A letter from your <b>team</b>! It says "Where are you?"
  Diz surprised: We have a team? Did they say anything about sandwiches?
  curtain
  lift GuildButton; hand GuildButton; hint "Come in, they're all waiting!"; opened GuildManangerPopup
  TeamFTUEWaitForTab tabType=MyTeam failEvent=Over; on Over over
  TeamFTUEFindObject teamFTUETarget=LocalUserTeamPanelEntry fsmTarget=$Row offlineEvent=Over; on Over over
  lift $Row; message "There you are, among your teammates!"; on OFFLINE over
  TeamFTUEFindObject teamFTUETarget=ChatTab fsmTarget=$Chat offlineEvent=Over; on Over over
  lift $Chat; hand $Chat; hint "Say <b>hello</b>! And if you run out of lives, ask for some here."; TeamFTUEWaitForTab tabType=Chat failEvent=Over; on Over over
  label over
