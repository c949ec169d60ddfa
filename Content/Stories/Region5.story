# Sugar Gardens.
region 5

chapter 9 "Chapter 9"; chest HARD_CURRENCY 300

quest 49 "Dig out the path" "Dig out the path" stars 3
  look R5_Weeds; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R5_Weeds 1; cheer

quest 50 "Panes for the glasshouse" "Panes for the glasshouse" stars 3 after 49; parts 50 59
  look R5_Glasshouse; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R5_Glasshouse 1; cheer

quest 51 "Cut the hedge" "Cut the hedge" stars 3 after 49
  look R5_Hedge; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R5_Hedge 1; cheer

quest 52 "Fill the pond" "Fill the pond" stars 3 after 51
  look R5_Pond; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R5_Pond 1; cheer

quest 53 "A swing in the shade" "A swing in the shade" stars 3 after 50
  look R5_Swing; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R5_Swing

quest 54 "Sugar lilies" "Sugar lilies" stars 3 after 52 53
  look R5_Pond; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R5_Pond 2; cheer

chapter 10 "Chapter 10"; chest HARD_CURRENCY 300

quest 55 "Mend the tea house" "Mend the tea house" stars 3 after 54
  look R5_TeaHouse; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R5_TeaHouse 1; cheer

quest 56 "Roses for the arbour" "Roses for the arbour" stars 3 after 54
  look R5_Arbour; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R5_Arbour

quest 57 "Tea at last" "Tea at last" stars 4 after 55
  look R5_TeaHouse; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R5_TeaHouse 2; cheer

quest 58 "Somebody in stone" "Somebody in stone" stars 4 after 56
  look R5_Statue; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R5_Statue

quest 59 "Oranges under glass" "Oranges under glass" stars 4 after 58; parts 50 59
  look R5_Glasshouse; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R5_Glasshouse 2; cheer

quest 60 "The midsummer beds" "The midsummer beds" stars 4 after 57 59
  look R5_Beds; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R5_Beds
