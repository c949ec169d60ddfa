#include "Tools/look/Life/Checks/Countdowns.h"

#include <algorithm>
#include <array>
#include <functional>

#include "Engine/Core/Format.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scene/World.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Hud/MapLivesPanel.h"
#include "Scripts/UI/Notices/TimerNotice.h"
#include "Tools/look/Sight.h"

namespace {

constexpr std::int64_t MostLate = 5000;  // a popup that has just closed may have stopped the texts

/// Whether a text is right for the time that is left, or was so a moment ago: the back end may have
/// set the clock meanwhile.
bool IsRight(const std::function<bool(std::int64_t late)>& tells) {
  for (std::int64_t late = -2 * MostLate; late <= MostLate; late += 1000)
    if (tells(late)) return true;
  return false;
}

/// Whether the text shows this time, in one of the forms of a notice.
bool Tells(const std::string& text, std::int64_t milliseconds) {
  using enum PlayerClockManager::FormatTimeType;
  return std::ranges::any_of(std::array{EVENTHUD, SALEHUD}, [&](auto form) {
    return text == PlayerClockManager::FormatTimeRemaining(form, {milliseconds});
  });
}

/// When the shown lives end or grow. 0 while they are full.
std::int64_t NextChangeOfLives() {
  if (ThePlayer().HasInfiniteLives()) return PlayerRecord().unlimitedLivesMs;
  return ThePlayer().HasMaxLives() ? 0 : PlayerRecord().nextLifeMs;
}

bool ShowsTimeUntil(const MapLivesPanel& panel, std::int64_t change) {
  const std::string right = PlayerClockManager::GetFormattedTimeLeftForLives(change);
  return std::ranges::any_of(panel.Object()->GetAllBelow<Text>(),
                             [&](const Ref<Text>& text) { return text->GetText() == right; });
}

}  // namespace

std::vector<std::string> Countdowns::FindWrong() {
  std::vector<std::string> problems;
  std::int64_t change = NextChangeOfLives();
  bool isInLadder = HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::LADDER);
  for (const Ref<MapLivesPanel>& panel : World::FindAll<MapLivesPanel>()) {
    bool isRight = IsRight([&](auto late) { return ShowsTimeUntil(*panel, change + late); });
    if (change > Clock::Utc() + MostLate && !isInLadder && !isRight)
      problems.push_back("The hearts tell another time than that of the next life");
  }
  for (const Ref<TimerNotice>& notice : World::FindAll<TimerNotice>()) {
    Ref<SceneObject> label = notice->Object()->Find("Body/Face/Timer/Left");
    if (!label || notice->NoticeState() != Notice::NoticeComponentState::Expanded) continue;
    std::int64_t left = notice->GetTimeRemaining().milliseconds;
    std::string shown = label->Get<Text>()->GetText();
    bool awaitsResults = shown == Localize("Ended");
    bool isRight = IsRight([&](auto late) { return Tells(shown, left + late); });
    if (left <= MostLate || awaitsResults || isRight) continue;
    problems.push_back(
        Format("{0} shows {1} for {2} seconds", notice->GetClass().Name(), shown, left / 1000));
  }
  return problems;
}
