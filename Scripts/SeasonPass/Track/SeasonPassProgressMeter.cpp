#include "Scripts/SeasonPass/Track/SeasonPassProgressMeter.h"

#include <algorithm>
#include <cmath>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/SeasonPass/Popups/SeasonPassInfoPopups.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Track/SeasonPassProgressLevelIcon.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Tweens/TweenController.h"

REGISTER(SeasonPassProgressMeter)

void SeasonPassProgressMeter::OnActivated() {
  Events::AddListenerWhileActive(this, &SeasonPassProgressMeter::OnMegaPrizeClaimed);
  StartRoutine(&SeasonPassProgressMeter::ShowDoubleBadges);
}

void SeasonPassProgressMeter::Init(const ShownSeason& season) {
  _season = season;
  const PlayerEventData& data = season.Data();
  int level = data.currentLevelIndex, badges = data.badges;
  SeasonPassSession& session = SeasonPass()->Session();
  if (!season.IsFarewell() && session.BadgeAnimationStartValue != -1) {
    if (session.LevelAnimationStartValue == -1)  // the badges have brought no new level
      session.LevelAnimationStartValue = session.LevelAnimationEndValue = level;
    badges = session.BadgeAnimationStartValue;
    level = session.LevelAnimationStartValue;
  }
  ShowBar(badges, RequiredBadges(level));
  ShowLevel(level);
}

bool SeasonPassProgressMeter::IsFinal(int level) const {
  return level >= _season.Config().LevelCount() - 1;
}

int SeasonPassProgressMeter::RequiredBadges(int level) const {
  return _season.Config().GetRequiredBadges(level + 1);
}

void SeasonPassProgressMeter::ShowBar(float badges, int required) {
  _fulfillment->SetFillAmount(required > 0 ? std::min(badges / required, 1.f) : 1);
  _progressLabel->SetText(Format("{0}/{1}", static_cast<int>(std::ceil(badges)), required));
}

/// Shows the badge to which the bar leads, and the next one; on the last level, only the key.
void SeasonPassProgressMeter::ShowLevel(int level) {
  bool isFinal = IsFinal(level);
  _megaPrize->SetActive(isFinal);
  _progressIconPrevLevel->Object()->SetActive(!isFinal);
  _progressIconNextLevel->Object()->SetActive(!IsFinal(level + 1));
  if (!isFinal) _progressIconPrevLevel->Init(_season.Config(), level + 1);
  if (!IsFinal(level + 1)) _progressIconNextLevel->Init(_season.Config(), level + 2);
}

void SeasonPassProgressMeter::OnProgressMeterTapped() {
  if (FTUEManager::Exists() && FTUEManager::Instance()->FtueObjectsExist()) return;
  ShowPopup<SeasonPassEarnPointsPopupController>();
}

void SeasonPassProgressMeter::OnMegaPrizeClaimed(const MegaPrizeClaimCompletedEvent&) {
  if (!_season) return;
  _progressLabel->Object()->SetActive(!_season.IsFarewell() && !_season.Config().IsExpired());
  if (_progressLabel->Object()->IsOn())
    StartRoutine(&SeasonPassProgressMeter::EmptyBar, _season.Config().MegaPrize.RequiredBadges);
}

Task<> SeasonPassProgressMeter::ShowDoubleBadges() {
  for (;; co_await Seconds(1)) {
    auto time = SeasonPass()->CurrentDoubleBadgeEvent();
    bool isTeaching = FTUEManager::Exists() && FTUEManager::Instance()->InFtueSequence();
    _doubleBadge->SetActive(time && !isTeaching && !_season.IsFarewell());
    if (!time) continue;
    _doubleBadgeMultiplier->SetText(Format("x{0}", time->BadgeMultiplier));
    _doubleBadgeTimer->SetText(PlayerClockManager::GetFormattedTimeLeftForLives(time->EndTimeUtc));
  }
}
