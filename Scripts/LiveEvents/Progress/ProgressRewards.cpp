#include "Scripts/LiveEvents/Progress/ProgressRewards.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/LiveEvents/Progress/ProgressEventConfig.h"

REGISTER(ProgressRewards)

void ProgressRewards::Show(const ProgressEventConfig& event, int won) {
  auto shareOf = [total = event.TotalLevelCount](int level) {
    return total > 0 ? std::clamp(static_cast<float>(level) / total, 0.0f, 1.0f) : 1;
  };
  _fill->SetFillAmount(shareOf(won));
  float length = Get<Rectangle>()->Height();
  for (const ProgressEventReward& reward : event.ProgressRewards)
    AddPresent(reward.LevelProgress, (shareOf(reward.LevelProgress) - 0.5f) * length,
               won >= reward.LevelProgress);
}

void ProgressRewards::AddPresent(int level, float height, bool isWon) {
  Ref<SceneObject> present = Templates::Make(_present, Object());
  if (!present) return;
  present->Get<Rectangle>()->SetAnchoredPosition({0, height});
  present->Find("Count")->Get<Text>()->SetText(ToText(level));
  present->Find("Won")->SetActive(isWon);
}
