#include "Tools/look/Life/Checks/Checks.h"

#include <algorithm>
#include <utility>

#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

void Checks::Hear(const GameRecords::Record& record) {
  if (record.says["social_event_type"] == "gs_mail_claimed") _hearts.NoteGift();
  if (record.says["ad_event_type"] == "ad_reward_earned") HearOfAdvertisement(record);
  _ledger.Hear(record);
  _hearts.Hear(record);
  _prizes.Hear(record);
  _mail.Hear(record);
}

/// Some pay lives, a booster that the game chooses, or the level's reward once more.
void Checks::HearOfAdvertisement(const GameRecords::Record& record) {
  constexpr const char* Others[] = {"POST_LEVEL_SEQUENCE", "GAMEBOARD_BOOSTERS", "PREGAME"};
  const std::string placement = record.says["ad_placement"].ToText();
  _hearts.NoteGift();
  if (std::ranges::count(Others, placement) > 0) _ledger.NoteSilentPayment();
  if (placement == "POST_LEVEL_SEQUENCE") _prizes.NoteDoubledWin();
}

Checks::Problems Checks::AtHome() {
  Problems problems = _ledger.Settle();
  if (std::string problem = _hearts.Settle(); !problem.empty()) problems.push_back(problem);
  if (std::string problem = _mail.Settle(); !problem.empty()) problems.push_back(problem);
  for (const std::string& prize : _prizes.TakeRepeated()) problems.push_back(prize);
  Progress now = Progress::Now();
  std::string loss = now.LossSince(_progress, std::exchange(_stepsLost, 0));
  if (!loss.empty()) problems.push_back("The player has lost progress: " + loss);
  _progress = now;
  return problems;
}

Checks::Problems Checks::AtRest(bool isSynced) {
  Problems problems = isSynced ? _purchases.FindMissing() : Problems();
  const FTUEManager& lessons = *FTUEManager::Instance();
  if (lessons.InFtueSequence()) {
    if (!lessons.FtueObjectsExist()) problems.push_back("A lesson that is over does not let go");
    return problems;
  }
  const ScrimController& scrim = *ScrimController::Instance();
  const UIManager& screen = *UIManager::Instance();
  if (scrim.InputBlocked() || screen.BlockingInput() || screen.MapInputBlocked())
    problems.push_back("The screen stays blocked");
  if (scrim.ScrimEnabled()) {
    std::string lifted;
    for (const Ref<SceneObject>& object : scrim.LiftedObjects()) lifted += ' ' + object->Name();
    problems.push_back("The screen stays dark, with these lifted:" + lifted);
  }
  return problems;
}

void Checks::NoteKill() {
  GoOnFromAnyMoment();
  _stepsLost = 1;
}

void Checks::GoOnFromAnyMoment() {
  _ledger.GoOnFromAnyMoment();
  _hearts.NoteGift();
  _prizes.ForgetLatest();
  _mail.Forget();
}

void Checks::NoteGap() {
  _ledger.NoteSilentPayment();
  _mail.Forget();
  _hearts.NoteGift();
}
