#include "Scripts/Board/Pieces/Boosters/BoosterDisplayComponent.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"

REGISTER(BoosterDisplayComponent)

void BoosterDisplayComponent::Init(Asset<Sprite> sprite, int count) {
  _item->SetSprite(std::move(sprite));
  _count->SetText("+" + ToText(count));
  ComponentController::Init();
}
