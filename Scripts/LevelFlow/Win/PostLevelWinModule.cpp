#include "Scripts/LevelFlow/Win/PostLevelWinModule.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"

REGISTER(PostLevelWinModule)

void PostLevelWinModule::TrySkip() {
  if (!AcceptsSkip()) return;
  IsSkipping.SetValue(true);
  Finish();
}

void PostLevelWinModule::FinishAfter(float delay) {
  if (IsPaused.Value() || !IsActive() || std::exchange(_isFinishing, true)) return;
  _finishing = StartRoutine(&PostLevelWinModule::DelayFinish, delay);
}

Task<> PostLevelWinModule::DelayFinish(float delay) {
  co_await Seconds(delay);
  Complete();
}

void PostLevelWinModule::Complete() {
  if (auto completion = std::exchange(_onCompleteAction, nullptr)) completion();
}

void PostLevelWinModule::PauseAnimation(bool pause) {
  if (pause && std::exchange(_isFinishing, false)) _finishing.Stop();
  IsPaused.SetValue(pause);
  if (_animator) _animator->SetSpeed(pause ? 0 : 1);
}
