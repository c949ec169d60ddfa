#include "Scripts/LevelFlow/OutOfMoves/OutofMoveGoalComponentController.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"

REGISTER(OutofMoveGoalComponentController)

void OutofMoveGoalComponentController::Init(Asset<Sprite> sprite, int target) {
  _goalImage->SetSprite(std::move(sprite));
  _countText->SetText(ToText(target));
  _countText->Object()->SetActive(target > 0);
  _checkMark->SetActive(target < 1);
  ComponentController::Init();
}
