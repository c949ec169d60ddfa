#include "Scripts/Store/PostLevelWin_PiggyButton.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"

REGISTER(PostLevelWin_PiggyButton)

void PostLevelWin_PiggyButton::Init(Notify<bool>&, Notify<bool>&) {
  if (const auto& piggy = PostLevelWinManager::Instance().PiggyBankInfo)
    _coinToPiggyAmountText->SetText(ToText(piggy->CurrentCoins + piggy->RewardAmount));
}
