# What timed sales add to Bakery Green. The popups of sales play these scenes, and pass them the
# sale and, after a purchase, the number of its bundle (from 0).

tutorial FTUE_Sale on Sale_Popup
  lift SalePanel; message "Every bundle in here makes the village's sugar tree grow." 0,-560 -420,-330

event IAP_REWARD_SEQUENCE with saleId bundle
  look R1_Sugar; here RedPanda at 11.5,-6.7; here Diz at 14.3,-6.9; AddToVariable variable=$bundle number=1
  Diz excited: It's here! It says "plant, water, and do not lick".
  EquipCustomProp itemName=R1_Sugar selectedItemConfig=$bundle SetupAnimation=true
  cheer; CheckSaleCompletion saleId=$saleId SaleIncompleteEvent=More; on More more
  RedPanda sad: All grown. And all I ever grew was <b>salad</b>. It's beautiful, {name}.
  SetVariable variable=$bundle value=0; on finished end
  label more
  RedPanda: Hmph. It wants something. I know that look from my dough.
  label end

event IAP_REWARD_PREVIEW_SEQUENCE with saleId
  look R1_Sugar; here Diz at 14.3,-6.9
  Diz excited: Close your eyes. Now open them. Was I quick?
  look R1_Sugar
  PreviewPropConfiguration propName=R1_Sugar configIdx=3 setupAnimation=true; OpenUIPopup controllerType=IAPPreviewPopup; closed IAPSalePreviewPopup
  curtain
  OpenUIPopup controllerType=IAPSaleUnlockedPopup saleId=$saleId; closed IAPSaleUnlockedPopup
  PreviewPropConfiguration propName=R1_Sugar configIdx=3; OpenUIPopup controllerType=IAPSalePopup saleId=$saleId; WaitForSalePurchaseEvent

event IAP_REWARD_CANDYHEARTS with saleId bundle
  look R1_Sugar; here RedPanda at 11.5,-6.7; here Diz at 14.3,-6.9; AddToVariable variable=$bundle number=1
  Diz excited: A tree for everybody who forgot to say something nice. That's all of us.
  EquipCustomProp itemName=R1_Sugar selectedItemConfig=$bundle SetupAnimation=true
  cheer; CheckSaleCompletion saleId=$saleId SaleIncompleteEvent=More; on More more
  RedPanda sad: Somebody has carved "Crouton" into the bark. It wasn't me.
  SetVariable variable=$bundle value=0; on finished end
  label more
  RedPanda: It gets sweeter when you are kind to it. So do I, they say. Hmph.
  label end

event IAP_REWARD_PREVIEW_CANDYHEARTS with saleId
  look R1_Sugar; here Diz at 14.3,-6.9
  Diz excited: What if hearts grew on trees? One could pick them. One would have to, before I do.
  look R1_Sugar
  PreviewPropConfiguration propName=R1_Sugar configIdx=3 setupAnimation=true; OpenUIPopup controllerType=IAPPreviewPopup; closed IAPSalePreviewPopup
  curtain
  OpenUIPopup controllerType=IAPSaleUnlockedPopup saleId=$saleId; closed IAPSaleUnlockedPopup
  PreviewPropConfiguration propName=R1_Sugar configIdx=3; OpenUIPopup controllerType=IAPSalePopup saleId=$saleId; WaitForSalePurchaseEvent

event IAP_REWARD_POTOFGOLD with saleId bundle
  look R1_Sugar; here RedPanda at 11.5,-6.7; here Diz at 14.3,-6.9; AddToVariable variable=$bundle number=1
  Diz surprised: The rainbow ended right here. In the flower bed. On my snack.
  EquipCustomProp itemName=R1_Sugar selectedItemConfig=$bundle SetupAnimation=true
  cheer; CheckSaleCompletion saleId=$saleId SaleIncompleteEvent=More; on More more
  RedPanda: Gold in the pot, sugar on the tree. And flour in my eyes. It's only flour.
  SetVariable variable=$bundle value=0; on finished end
  label more
  RedPanda: The rainbow has more where that came from. Rainbows are bad at keeping things.
  label end

event IAP_REWARD_PREVIEW_POTOFGOLD with saleId
  look R1_Sugar; here Diz at 14.3,-6.9
  Diz excited: They say that at the end of the rainbow there is a pot. Nobody ever says what grows beside it!
  look R1_Sugar
  PreviewPropConfiguration propName=R1_Sugar configIdx=3 setupAnimation=true; OpenUIPopup controllerType=IAPPreviewPopup; closed IAPSalePreviewPopup
  curtain
  OpenUIPopup controllerType=IAPSaleUnlockedPopup saleId=$saleId; closed IAPSaleUnlockedPopup
  PreviewPropConfiguration propName=R1_Sugar configIdx=3; OpenUIPopup controllerType=IAPSalePopup saleId=$saleId; WaitForSalePurchaseEvent

event IAP_REWARD_SNOWDOWN with saleId bundle
  look R1_Sugar; here RedPanda at 11.5,-6.7; here Diz at 14.3,-6.9; AddToVariable variable=$bundle number=1
  Diz excited: It snowed in the night! But only here, and it tastes of vanilla.
  EquipCustomProp itemName=R1_Sugar selectedItemConfig=$bundle SetupAnimation=true
  cheer; CheckSaleCompletion saleId=$saleId SaleIncompleteEvent=More; on More more
  RedPanda sad: The first winter in years that looks warm. Somebody opened a window. That's why I'm sniffing.
  SetVariable variable=$bundle value=0; on finished end
  label more
  RedPanda: One more good snowfall, and it will reach my chimney.
  label end

event IAP_REWARD_PREVIEW_SNOWDOWN with saleId
  look R1_Sugar; here Diz at 14.3,-6.9
  Diz excited: Imagine the biggest snowball in the world. Now imagine it on a stick, and pink!
  look R1_Sugar
  PreviewPropConfiguration propName=R1_Sugar configIdx=3 setupAnimation=true; OpenUIPopup controllerType=IAPPreviewPopup; closed IAPSalePreviewPopup
  curtain
  OpenUIPopup controllerType=IAPSaleUnlockedPopup saleId=$saleId; closed IAPSaleUnlockedPopup
  PreviewPropConfiguration propName=R1_Sugar configIdx=3; OpenUIPopup controllerType=IAPSalePopup saleId=$saleId; WaitForSalePurchaseEvent

event IAP_REWARD_ROYAL with saleId
  look R1_Crown; here RedPanda at 4,-4.6; here Diz at 1.1,-4.9
  Diz surprised: A cake with a crown! Do we bow, or do we cut it?
  EquipCustomProp itemName=R1_Crown selectedItemConfig=1 SetupAnimation=true
  cheer
  RedPanda: It's made of marble. I bit it. We bow.

event IAP_REWARD_PREVIEW_ROYAL with saleId
  look R1_Crown; here RedPanda at 4,-4.6
  RedPanda: The old kings had a cake that never went stale. It stood here. Picture it.
  look R1_Crown
  PreviewPropConfiguration propName=R1_Crown configIdx=1 setupAnimation=true; OpenUIPopup controllerType=IAPPreviewPopup; closed IAPSalePreviewPopup
