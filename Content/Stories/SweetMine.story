# How the ten layers of the sweet mine begin and end.
event Event_SinglePlayerTenLayer_Intro
  Diz excited: {name}! There is a mine, and it is made of sweets!

event Event_SinglePlayerTenLayer_Start
  Diz excited: Ten floors down. I can smell the caramel.

event Event_SinglePlayerTenLayer_End
  Diz excited: {name}, you have reached the bottom!
