# Tower Hill.
region 3

chapter 5 "Chapter 5"; chest HARD_CURRENCY 300

quest 25 "Ivy off the steps" "Ivy off the steps" stars 2
  look R3_Ivy; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R3_Ivy 1; cheer

quest 26 "Mend the sweet shop" "Mend the sweet shop" stars 2 after 25
  look R3_SweetShop; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R3_SweetShop 1; cheer

quest 27 "Roll the boulders away" "Roll the boulders away" stars 2 after 25
  look R3_Boulders; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R3_Boulders 1; cheer

quest 28 "A cart for candyfloss" "A cart for candyfloss" stars 2 after 26
  look R3_Cart; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R3_Cart

quest 29 "Mend the landing stage" "Mend the landing stage" stars 3 after 27; parts 29 34
  look R3_Landing; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R3_Landing 1; cheer

quest 30 "Sugar for everybody" "Sugar for everybody" stars 3 after 28 29
  look R3_SweetShop; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R3_SweetShop 2; cheer

chapter 6 "Chapter 6"; chest HARD_CURRENCY 300

quest 31 "A place to look out" "A place to look out" stars 3 after 30
  look R3_Lookout; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R3_Lookout

quest 32 "Scaffold the tower" "Scaffold the tower" stars 3 after 30
  look R3_Tower; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R3_Tower 1; cheer

quest 33 "Flowers up the steps" "Flowers up the steps" stars 3 after 31
  look R3_Steps; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R3_Steps

quest 34 "A boat at the stage" "A boat at the stage" stars 3 after 32; parts 29 34
  look R3_Landing; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R3_Landing 2; cheer

quest 35 "Flags for the feast" "Flags for the feast" stars 3 after 33
  look R3_Flags; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R3_Flags

quest 505 "Light the great candle" "Light the great candle" stars 3 after 34 35
  look R3_Tower; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R3_Tower 2; cheer
