#include "Tools/look/Life/Checks/Announcements.h"

#include <algorithm>
#include <set>

#include "Backend/Calendar/Calendar.h"
#include "Backend/Calendar/CalendarRun.h"
#include "Backend/LocalBackend.h"
#include "Backend/Server/CloudFunctions.h"
#include "Engine/Core/Format.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scene/World.h"
#include "Engine/Time/Clock.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/UI/Notices/TimerNotice.h"

namespace {

bool IsNumber(const std::string& words) {
  return std::ranges::any_of(words, [](char letter) { return letter >= '0' && letter <= '9'; });
}

std::string ToldBy(const SceneObject& notice) {
  std::string told;
  for (const Ref<Text>& text : notice.GetAllBelow<Text>())
    if (const std::string& words = text->GetText(); !words.empty() && !IsNumber(words))
      told += words + " ";
  return told;
}

/// None for a notice of something else than a live event.
Ref<EventFamily> FamilyOf(const std::string& notice) {
  for (const Ref<EventFamily>& family : PlayerEventManager::All()) {
    if (std::ranges::count(family->Traits().notices, notice, &EventNotice::noticeClass) > 0)
      return family;
  }
  return nullptr;
}

/// Whether only the open game still has the notice's event. The makers can remove or postpone an
/// event that had not begun at the back end's last call.
bool IsWithdrawn(const Notice& notice) {
  Ref<EventFamily> family = FamilyOf(std::string(notice.GetClass().Name()));
  if (!family || !family->BaseCurrentEvent()) return false;
  auto run = LocalBackend::Instance().Cloud().Schedule().Find(family->BaseCurrentEvent()->Id);
  return !run || run->start > Clock::Utc();
}

/// Whether the notice ends within `soon` milliseconds, or just has. The game's clock is behind if
/// time has passed before it was told the time.
bool IsOver(Notice& notice, std::int64_t soon) {
  constexpr std::int64_t JustNow = -10'000;
  const std::int64_t behind = Clock::Utc() - PlayerClockManager::CurrentEpoch();
  auto* timed = dynamic_cast<TimerNotice*>(&notice);
  std::int64_t left = timed ? timed->GetTimeRemaining().milliseconds : 0;
  return (left != 0 && left > JustNow && left < soon + behind) ||
         ToldBy(*notice.Object()).find("Ended") != std::string::npos;
}

}  // namespace

std::map<std::string, std::string> Announcements::All(std::int64_t leastLeft) {
  std::map<std::string, std::string> all;
  for (const Ref<Notice>& notice : World::FindAll<Notice>()) {
    bool isAnswered = notice->Object()->Name() == "FacebookNotice";  // by connecting at the title
    if (notice->NoticeState() == Notice::NoticeComponentState::Expanded && !isAnswered &&
        !IsOver(*notice, leastLeft) && !IsWithdrawn(*notice))
      all[notice->Object()->Name()] = ToldBy(*notice->Object());
  }
  return all;
}

bool Announcements::IsWon(const std::string& notice) {
  Ref<EventFamily> family = FamilyOf(notice);
  return family && family->HasPlayerCompletedEvent();
}

std::vector<std::string> Announcements::FindStale() {
  std::set<std::string> shown;
  for (const Ref<Notice>& notice : World::FindAll<Notice>()) {
    if (notice->NoticeState() == Notice::NoticeComponentState::Expanded)
      shown.emplace(notice->GetClass().Name());
  }
  std::vector<std::string> problems;
  for (const Ref<EventFamily>& family : PlayerEventManager::All()) {
    if (!family->Traits().hubKind || family->IsShown()) continue;
    for (const EventNotice& notice : family->Traits().notices) {
      if (shown.contains(notice.noticeClass))
        problems.push_back(Format("{0} is shown without its event", notice.noticeClass));
    }
  }
  return problems;
}
