#include "Tools/look/Life/Checks/Countdowns.h"

#include <algorithm>
#include <array>

#include "Engine/Core/Format.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scene/World.h"
#include "Scripts/UI/Notices/TimerNotice.h"
#include "Tools/look/Sight.h"

namespace {

constexpr std::int64_t MostLate = 1000;  // a text follows its time within a second

/// In one of the forms that a notice can have.
bool Tells(const std::string& text, std::int64_t milliseconds) {
  using enum PlayerClockManager::FormatTimeType;
  return std::ranges::any_of(std::array{EVENTHUD, SALEHUD}, [&](auto form) {
    return text == PlayerClockManager::FormatTimeRemaining(form, {milliseconds});
  });
}

}  // namespace

std::vector<std::string> Countdowns::FindWrong() {
  std::vector<std::string> problems;
  for (const Ref<TimerNotice>& notice : World::FindAll<TimerNotice>()) {
    Ref<SceneObject> label = notice->Object()->Find("Body/Face/Timer/Left");
    if (!label || notice->NoticeState() != Notice::NoticeComponentState::Expanded) continue;
    std::int64_t left = notice->GetTimeRemaining().milliseconds;
    std::string shown = label->Get<Text>()->GetText();
    if (left <= MostLate || Tells(shown, left) || Tells(shown, left + MostLate)) continue;
    problems.push_back(
        Format("{0} shows {1} for {2} minutes", notice->GetClass().Name(), shown, left / 60'000));
  }
  return problems;
}
