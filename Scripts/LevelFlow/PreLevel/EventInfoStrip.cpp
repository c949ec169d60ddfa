#include "Scripts/LevelFlow/PreLevel/EventInfoStrip.h"

#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"

namespace {

template <class Family>
void AddInfoOf(const Ref<SceneObject>& strip, InfoEventHandler* handler) {
  if (Ref<Family> family = PlayerEventManager::Get<Family>()) family->InitEventInfo(strip, handler);
}

/// A ladder's mode holds none of these.
constexpr struct {
  MetaGameMode mode;
  void (*addInfo)(const Ref<SceneObject>& strip, InfoEventHandler* handler);
} Families[] = {
    {MetaGameMode::HOT_STREAK, AddInfoOf<HotStreakEventManager>},
    {MetaGameMode::PROGRESS, AddInfoOf<ProgressEventManager>},
    {MetaGameMode::FTT, AddInfoOf<FirstTryTreasuresEventManager>},
    {MetaGameMode::TE, AddInfoOf<TeamEventManager>},
};

}  // namespace

void EventInfoStrip::Fill(const Ref<SceneObject>& strip, MetaGameMode mode,
                          InfoEventHandler* handler) {
  for (const auto& family : Families) {
    if (HasAny(mode, family.mode)) family.addInfo(strip, handler);
  }
}
