#include <stdexcept>

#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakTrack.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Tools/look/Visit.h"

namespace {

/// Sets how far the player has come in the family's running event.
template <class Family>
void SetLevel(int level) {
  auto event = PlayerEventManager::Get<Family>()->CurrentEvent();
  if (!event) throw std::runtime_error("No such event is on");
  PlayerEventData::GetEventData(event->Id, true).maxEventLevel = level;
  ThePlayer().SavePlayerData();
}

void ShowTrack(Visit&, Arguments words) {
  Ref<HotStreakEventManager> streak = PlayerEventManager::Get<HotStreakEventManager>();
  streak->SetPreviousTier(words[0].Whole());
  streak->InitEventComponent(GameCanvas::Instance()->Object(), [](Ref<HotStreakTrack> track) {
    if (track) track->Init();
  });
}

const Words levelEventWords(
    "Events that count won levels, while they are on",
    {
        {"tier NUMBER", "the player's in the hot streak",
         [](Visit&, Arguments a) { SetLevel<HotStreakEventManager>(a[0].Whole()); }},
        {"progress LEVELS", "so many are won in the progress event",
         [](Visit&, Arguments a) { SetLevel<ProgressEventManager>(a[0].Whole()); }},
        {"show streak-track TIER", "the hot streak's track, on the way up from that tier",
         ShowTrack},
    });

}  // namespace
