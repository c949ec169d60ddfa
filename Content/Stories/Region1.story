# Bakery Green.
region 1

chapter 1 "Chapter 1"; chest HARD_CURRENCY 300 FREE_REFILL SINGLE_BREAKER

quest 1 "Open the village gate" "Open the village gate" stars 1
  look R1_Entrance; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R1_Entrance

quest 2 "Mend the cottage" "Mend the cottage" stars 1 after 1
  look R1_Cottage; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R1_Cottage 1; cheer

quest 3 "Clear the baker's lane" "Clear the baker's lane" stars 1 after 1
  look R1_Brambles; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R1_Brambles 1; cheer

quest 4 "Patch the bakery" "Patch the bakery" stars 1 after 3
  look R1_Bakery; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R1_Bakery 1; cheer

quest 5 "Wake the fountain" "Wake the fountain" stars 1 after 2
  look R1_Fountain; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R1_Fountain

quest 6 "Light the oven" "Light the oven" stars 1 after 4 5
  look R1_Bakery; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R1_Bakery 2; cheer

chapter 2 "Chapter 2"; chest HARD_CURRENCY 300

quest 7 "Carry off the rubble" "Carry off the rubble" stars 1 after 6
  look R1_Rubble; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R1_Rubble 1; cheer

quest 8 "Plant the flower beds" "Plant the flower beds" stars 1 after 6
  look R1_Garden; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R1_Garden

quest 9 "Mend the post office" "Mend the post office" stars 2 after 7; parts 9 11
  look R1_Post; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R1_Post 1; cheer

quest 10 "Curtains for the cottage" "Curtains for the cottage" stars 2 after 8
  look R1_Cottage; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R1_Cottage 2; cheer

quest 11 "Three winters of mail" "Three winters of mail" stars 2 after 9; parts 9 11
  look R1_Post; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R1_Post 2; cheer

quest 12 "Lamps for the lane" "Lamps for the lane" stars 2 after 10 11
  look R1_Lamps; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R1_Lamps
