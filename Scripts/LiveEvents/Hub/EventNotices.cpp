#include "Scripts/LiveEvents/Hub/EventNotices.h"

#include "Scripts/App/Core/DebugLog.h"

namespace EventNotices {
namespace {

using enum EventManagerEvent;
using Kind = NoticesController::EventType;

constexpr struct {
  EventManagerEvent family;
  const char* noticeClass;
  Kind kind;
} Rows[] = {
    {CupcakeLeague, "EndOFContentNotice", Kind::EndOfContentNotice},
    {Ladder, "LadderEventNotice", Kind::LadderEventNotice},
    {TenLayerLadder, "TenLayerLadderEventNotice", Kind::TenLayerLadderEventNotice},
    {Progress, "ProgressEventNotice", Kind::ProgressEventNotice},
    {Progress, "ProgressRepeatableEventNotice", Kind::ProgressEventNoticeCookieStack},
    {Hotstreak, "HotStreakEventNotice", Kind::HotStreakEventNotice},
    {Hotstreak, "HotStreak5LevelsEventNotice", Kind::HotStreakEventNoticeBoosterBonanza},
    {Unlimited, "UnlimtedLivesEventNotice", Kind::UnlimtedLivesEventNotice},
    {BakeOffLeague, "SinglePlayerLeagueNotice", Kind::SinglePlayerLeagueEventNotice},
    {Team, "GuildEventNotice", Kind::GuildEventNotice},
    {BakingPass, "SeasonPassEventNotice", Kind::BakingPassEventNotice},
    {FirstTryTreasures, "FirstTryTreasuresEventNotice", Kind::FirstTryTreasuresNotice},
    {InfiniteStreakLeague, "InfiniteStreakLeagueNotice", Kind::InfiniteStreakLeagueNotice},
    {CakeDecorator, "CakeDecoratorEventNotice", Kind::CakeDecoratorNotice},
};

}  // namespace

std::vector<std::string> ClassesOf(EventManagerEvent family) {
  std::vector<std::string> classes;
  for (const auto& row : Rows) {
    if (row.family == family) classes.push_back(row.noticeClass);
  }
  return classes;
}

std::optional<Kind> KindOf(EventManagerEvent family, const std::string& noticeClass) {
  bool hasVariants = ClassesOf(family).size() > 1;
  for (const auto& row : Rows) {
    if (row.family == family && (!hasVariants || row.noticeClass == noticeClass)) return row.kind;
  }
  if (hasVariants) DebugLog::LogError("Unable to initialize notice of type " + noticeClass);
  return std::nullopt;
}

}  // namespace EventNotices
