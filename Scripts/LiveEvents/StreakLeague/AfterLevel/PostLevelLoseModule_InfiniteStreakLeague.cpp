#include "Scripts/LiveEvents/StreakLeague/AfterLevel/PostLevelLoseModule_InfiniteStreakLeague.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/AfterLevel/InfiniteStreakLeagueScoreCounter.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/UI/Tweens/TweenHelpers.h"

REGISTER(PostLevelLoseModule_InfiniteStreakLeague)

int PostLevelLoseModule_InfiniteStreakLeague::MachineIndex() const {
  auto league = PlayerEventManager::Get<InfiniteStreakLeagueEventManager>();
  return std::min(static_cast<int>(_machineUpgrades.size()) - 1, league->MachineIndex(0));
}

bool PostLevelLoseModule_InfiniteStreakLeague::CanRunModule() const {
  auto league = PlayerEventManager::Get<InfiniteStreakLeagueEventManager>();
  return league && league->CurrentEvent() && league->CurrentEvent()->IsRunning() &&
         league->IsLossDue() && !league->HasShownPostLevelLose && MachineIndex() > 0;
}

void PostLevelLoseModule_InfiniteStreakLeague::Run() {
  auto league = PlayerEventManager::Get<InfiniteStreakLeagueEventManager>();
  league->HasShownPostLevelLose = true;
  _scoreCounter->Init(league->GetPendingScore());
  _animator->Play(Format("Machine_{0}", MachineIndex()));
  StartRoutine(&PostLevelLoseModule_InfiniteStreakLeague::Downgrade);
}

Task<> PostLevelLoseModule_InfiniteStreakLeague::Downgrade() {
  constexpr double SecondsOfOldMachine = 1;
  constexpr float SecondsOfDraining = 1;
  const Vector3 OneDown{0, -1, 0};
  co_await Seconds(SecondsOfOldMachine);
  _animator->SetTrigger("Run");
  AudioManager::TryPlaySound(AudioIdentifier::BEAN_MACHINE_DOWNGRADE);
  TweenHelpers::FadeInAndOutDirectional(_downgradeArrow, OneDown, 0.5f, 0.2f, 0.5f);
  _scoreCounter->TweenScore(0, SecondsOfDraining);
}

void PostLevelLoseModule_InfiniteStreakLeague::StateBehaviorOnEnter(const std::string& stateName,
                                                                    Animator&) {
  constexpr float SecondsOfFading = 0.25f;
  if (stateName == "Finished")
    TweenHelpers::FadeOut(Object(), SecondsOfFading, 0, Bind([this] { Finish(); }));
}

void PostLevelLoseModule_InfiniteStreakLeague::SetMachineSprite(int index) {
  if (index >= 0 && index < static_cast<int>(_machineUpgrades.size()))
    _machineIcon->SetSprite(_machineUpgrades[static_cast<std::size_t>(index)]);
}
