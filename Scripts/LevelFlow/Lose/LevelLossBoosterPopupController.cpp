#include "Scripts/LevelFlow/Lose/LevelLossBoosterPopupController.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Content/ContentSprite.h"

REGISTER(LevelLossBoosterPopupController)

void LevelLossBoosterPopupController::Init(BoosterType booster, std::function<void(bool)> onClose) {
  _icon->SetSprite(ContentSprite(ToText(booster)));
  _description->SetTerm(Format("BOOSTER_DESC_{0}", booster));
  _onClose = std::move(onClose);
  PopupController::Init();
}

void LevelLossBoosterPopupController::Answer(bool isWanted) {
  if (auto onClose = std::exchange(_onClose, nullptr)) onClose(isWanted);
  ClosePopup();
}
