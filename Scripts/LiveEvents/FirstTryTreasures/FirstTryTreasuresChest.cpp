#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresChest.h"

#include "Engine/Data/Register.h"
#include "Scripts/Content/ContentSprite.h"

REGISTER(FirstTryTreasuresChest)

void FirstTryTreasuresChest::Init(int chestTierIndex) {
  std::string number = std::to_string(chestTierIndex + 1);
  for (const auto& [part, name] :
       {std::pair(_chestTopOpen, TopOpen), {_chestTopClosed, TopClosed}, {_chestBottom, Bottom}})
    part->SetSprite(ContentSprite(name + number));
}

void FirstTryTreasuresChest::CelebrationEffect() {
  for (const Ref<SceneObject>& effect : _celebrationFx) effect->SetActive(true);
  _animator->SetTrigger("Open");
}
