# Mill Meadow.
region 2

chapter 3 "Chapter 3"; chest HARD_CURRENCY 300

quest 13 "Free the stream" "Free the stream" stars 2
  look R2_Logjam; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R2_Logjam 1; cheer

quest 14 "Planks for the bridge" "Planks for the bridge" stars 2 after 13
  look R2_Bridge; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R2_Bridge 1; cheer

quest 15 "A home for the ducks" "A home for the ducks" stars 2 after 13
  look R2_DuckHouse; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R2_DuckHouse

quest 16 "Cut the thistles" "Cut the thistles" stars 2 after 14
  look R2_Thistles; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R2_Thistles 1; cheer

quest 17 "Mend the mill" "Mend the mill" stars 2 after 16
  look R2_Mill; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R2_Mill 1; cheer

quest 18 "Turn the sails" "Turn the sails" stars 2 after 15 17
  look R2_Mill; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R2_Mill 2; cheer

chapter 4 "Chapter 4"; chest HARD_CURRENCY 300

quest 19 "A scarecrow with manners" "A scarecrow with manners" stars 2 after 18
  look R2_Scarecrow; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R2_Scarecrow

quest 20 "Prune the orchard" "Prune the orchard" stars 2 after 18; parts 20 22
  look R2_Orchard; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R2_Orchard 1; cheer

quest 21 "Hives for the bees" "Hives for the bees" stars 2 after 19
  look R2_Beehives; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R2_Beehives

quest 22 "Apples again" "Apples again" stars 2 after 20; parts 20 22
  look R2_Orchard; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R2_Orchard 2; cheer

quest 23 "Lights on the bridge" "Lights on the bridge" stars 3 after 21
  look R2_Bridge; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R2_Bridge 2; cheer

quest 24 "The first picnic" "The first picnic" stars 3 after 22 23
  look R2_Picnic; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R2_Picnic
