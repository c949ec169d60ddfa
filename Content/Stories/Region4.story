# Harbour.
region 4

chapter 7 "Chapter 7"; chest HARD_CURRENCY 300

quest Map2_Intro "Set sail" "Set sail" stars 1
  look R3_Landing; come Diz
  Diz: Hm.
  Diz: Hm, hm.

quest 37 "Untangle the nets" "Untangle the nets" stars 2 after Map2_Intro
  look R4_Nets; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R4_Nets 1; cheer

quest 38 "Mend the pier" "Mend the pier" stars 3 after Map2_Intro; parts 38 44
  look R4_Pier; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R4_Pier 1; cheer

quest 39 "Mend the boathouse" "Mend the boathouse" stars 3 after 37
  look R4_Boathouse; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R4_Boathouse 1; cheer

quest 40 "A hammock for the captain" "A hammock for the captain" stars 3 after 38
  look R4_Hammock; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R4_Hammock

quest 41 "Drag off the wreck" "Drag off the wreck" stars 3 after 39
  look R4_Wreck; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R4_Wreck 1; cheer

quest 42 "Open the market" "Open the market" stars 3 after 40 41
  look R4_Market; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R4_Market 1; cheer

chapter 8 "Chapter 8"; chest HARD_CURRENCY 300

quest 43 "Colours for the stalls" "Colours for the stalls" stars 3 after 42
  look R4_Stalls; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R4_Stalls

quest 44 "Lights along the pier" "Lights along the pier" stars 3 after 42; parts 38 44
  look R4_Pier; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R4_Pier 2; cheer

quest 45 "Raise the anchor" "Raise the anchor" stars 3 after 43
  look R4_Anchor; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R4_Anchor

quest 46 "A new coat for the ferry" "A new coat for the ferry" stars 3 after 44
  look R4_Boathouse; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R4_Boathouse 2; cheer

quest 47 "Market day" "Market day" stars 3 after 45
  look R4_Market; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  show R4_Market 2; cheer

quest 48 "A kiosk on the quay" "A kiosk on the quay" stars 3 after 46 47
  look R4_Kiosk; come Diz
  Diz: Hm.
  Diz: Hm, hm.
  choose R4_Kiosk
