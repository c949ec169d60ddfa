# Introduces the events that count won levels. Both looks of a family share one scene, so nobody
# names pancakes or cookies.
event Event_HotStreak_Intro
  RedPanda determined: {name}. I feed people who <b>win</b>. One after another. No gaps.
  Diz excited: And what do they get?
  RedPanda: <b>Boosters</b>. The more wins in a row, the more on the plate.
  Diz: And if we lose one?
  RedPanda: Then I clear the table.
  Diz surprised: All of it? Can I at least lick the plate?

event Event_Progress_Intro
  RedPanda determined: {name}. I'm making something. It has <b>twelve parts</b>, and not one of them is sensible.
  Diz excited: Can we help?
  RedPanda: For every level that you <b>win</b>, I add a part. And some <b>prizes</b> may have dropped in.
  Diz surprised: By accident?
  RedPanda: I had flour in my eyes.
