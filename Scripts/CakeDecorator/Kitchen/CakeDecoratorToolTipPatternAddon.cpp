#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorToolTipPatternAddon.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"

REGISTER(CakeDecoratorToolTipPatternAddon)

void CakeDecoratorToolTipPatternAddon::Init(int cakeIndex, int layerIndex, int choiceIndex) {
  SetToolTipEnabled(true);
  _text->SetText(CakeDecoratorEventManager::GetDecorationName(cakeIndex, layerIndex, choiceIndex));
  for (const Ref<Text>& row : {_costText, _purchasedText}) row->Object()->SetActive(false);
}

void CakeDecoratorToolTipPatternAddon::DisplayBottomRow(bool patternIsOwned, int patternPrice) {
  if (patternPrice < 0)
    patternPrice = CakeDecoratorEventManager::DEFAULT_PATTERN_HARD_CURRENCY_PRICE;
  _purchasedText->Object()->SetActive(patternIsOwned);
  _costText->Object()->SetActive(!patternIsOwned);
  _costText->SetText(Format("<sprite=coin> {0}", patternPrice));
}
