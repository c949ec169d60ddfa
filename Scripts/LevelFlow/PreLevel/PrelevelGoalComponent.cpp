#include "Scripts/LevelFlow/PreLevel/PrelevelGoalComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"

REGISTER(PrelevelGoalComponent)

void PrelevelGoalComponent::Init(Asset<Sprite> sprite, const std::string& count) {
  ComponentController::Init();
  _goalImage->SetEnabled(static_cast<bool>(sprite));
  _goalImage->SetSprite(std::move(sprite));
  _goalText->SetText(count);
}
