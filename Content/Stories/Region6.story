# Lantern Cliffs.
region 6

chapter 11 "Chapter 11"; chest HARD_CURRENCY 300

quest 61 "Clear the cliff path" "Clear the cliff path" stars 3
  look R6_Rocks; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R6_Rocks 1; cheer

quest 62 "Mend the observatory" "Mend the observatory" stars 3 after 61; parts 62 66
  look R6_Observatory; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R6_Observatory 1; cheer

quest 63 "Gather driftwood" "Gather driftwood" stars 3 after 61
  look R6_Driftwood; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R6_Driftwood 1; cheer

quest 64 "A fire on the beach" "A fire on the beach" stars 3 after 63
  look R6_Campfire; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R6_Campfire

quest 65 "Follow the signal" "Follow the signal" stars 4 after 62
  look R6_Lighthouse; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R6_Lighthouse 1; cheer

quest 66 "Look at the stars" "Look at the stars" stars 4 after 64 65; parts 62 66
  look R6_Observatory; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R6_Observatory 2; cheer

chapter 12 "Chapter 12"; chest HARD_CURRENCY 300

quest 67 "Kites over the cliffs" "Kites over the cliffs" stars 4 after 66
  look R6_Kites; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R6_Kites

quest 68 "Build the stage" "Build the stage" stars 4 after 66
  look R6_Stage; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R6_Stage 1; cheer

quest 69 "An arch of shells" "An arch of shells" stars 4 after 67
  look R6_Arch; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R6_Arch

quest 70 "Curtain up" "Curtain up" stars 4 after 68
  look R6_Stage; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R6_Stage 2; cheer

quest 71 "A thousand lanterns" "A thousand lanterns" stars 5 after 69
  look R6_Lanterns; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R6_Lanterns

quest 72 "The festival of lights" "The festival of lights" stars 5 after 70 71
  look R6_Lighthouse; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R6_Lighthouse 2; cheer
