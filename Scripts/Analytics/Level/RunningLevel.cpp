#include "Scripts/Analytics/Level/RunningLevel.h"

#include "Engine/Core/Format.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/BoardSessionManager.h"

void RunningLevel::MarkAssisted() {
  for (EventParams* params : {&Level, &Variant}) params->Set({{"assisted", TrueOrFalse(true)}});
}

void RunningLevel::SetMovesMade(const LevelEvent& event) {
  for (EventParams* params : {&Level, &Variant}) params->Set({{"moves_made", event.MovesMade}});
}

void RunningLevel::SetMovesRemaining(const LevelEvent& event) {
  for (EventParams* params : {&Level, &Variant})
    params->Set({{"moves_remaining", event.MovesRemaining}});
}

void RunningLevel::UpdateObjectives() {
  AddObjectives(Level);
  AddObjectives(Variant);
}

void RunningLevel::NameRecords(const std::string& type) {
  Level["level_event_type"] = type;
  Bonus["level_event_type"] = type + "_bonus";
  Variant["level_event_type"] = type + "_variant";
}

void RunningLevel::SetPlayTime() {
  if (const Value* start = Level.Find("start_time_sec"))
    Level["play_time_sec"] = static_cast<float>(Clock::Unscaled() - start->ToReal());
}

void AddObjectives(EventParams& params, const char* prefix) {
  if (!BoardManager::Exists()) return;
  auto session = BoardManager::Instance()->CurrentSession();
  if (!session) return;
  for (int index = 0; const auto& [name, count] : session->TotalTargets())
    params[Format("{0}{1}", prefix, index++)] = count;
}
