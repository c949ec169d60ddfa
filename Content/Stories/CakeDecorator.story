# Teaches Meringue's Kitchen: the first cake on which the player spends sugar, and the way back to
# finished cakes.

tutorial FTUE_CakeDecorator on Manual_Trigger
  ShowCakeDecoratorRulesPopup
  MakeSureEnoughCurrencyForCakeDecorator countLayers=2
  lift CakeDecoratorNoticeIcon; hand CakeDecoratorNoticeIcon; hint "Your wins bring <b>sugar</b>! And I know a kitchen for it." 0,0; opened CakeDecoratorTrackerPopup
  DisableCakeDecoratorCloseButton; hand CakeDecoratorTrackerContinueButton 150,20 170,30; WaitForCakeDecoratorLoad
  SetCakeDecoratorHUDForFTUE; Wait seconds=1.2
  DetermineCompletedCakeDecoratorLayer Layer0=First Layer1=Second Layer2=Known; on First first; on Second second; on Known known
  label first
  lift CakeDecorateButton; hand CakeDecorateButton 165,10; hint "Spend your sugar on the first layer." 0,470 0,330; WaitForDecorateButtonClick
  bright; WaitForCakeDecoratingState Value=true
  WaitForCakeDecoratingState Value=false
  Wait seconds=1.2
  label second
  lift CakeDecorateButton; hand CakeDecorateButton 165,10; hint "There is enough for the next one, too!" 0,470 0,330; WaitForDecorateButtonClick
  bright; WaitForCakeDecoratingState Value=true
  WaitForCakeDecoratingState Value=false
  label known
  SetCakeDecoratorHUDForFTUE

tutorial FTUE_CakeDecorator_WorldMap on Manual_Trigger
  lift MapButton; hand MapButton; hint "Your first cake is finished! The map leads to all your cakes." 0,0; opened WorldMapPopup
  DisableWorldMapButtons; lift MapCakeDecoratorPin; hand MapCakeDecoratorPin; WaitForCakeDecoratorLoad
