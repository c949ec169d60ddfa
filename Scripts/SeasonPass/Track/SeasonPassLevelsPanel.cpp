#include "Scripts/SeasonPass/Track/SeasonPassLevelsPanel.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/SeasonPass/Prizes/SeasonPassMegaPrizeComponent.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/SeasonPrizes.h"
#include "Scripts/SeasonPass/Themes/SeasonArt.h"
#include "Scripts/SeasonPass/Track/SeasonPassChasePrizeToaster.h"
#include "Scripts/SeasonPass/Track/SeasonPassLockBar.h"
#include "Scripts/SeasonPass/Track/SeasonPassTrackEntry.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(SeasonPassLevelsPanel)

using PrizeType = SeasonPassEventConfig::PrizeType;

void SeasonPassLevelsPanel::OnCreated() {
  _scrollRect->Moved().Add([this](Vector2) { UpdateChasePrizeToaster(); });
  _chaseToaster->Init([this] { OnToasterClick(); });
}

void SeasonPassLevelsPanel::OnActivated() {
  Events::AddListenerWhileActive(this, &SeasonPassLevelsPanel::OnPurchasedPass);
  Events::AddListenerWhileActive(this, &SeasonPassLevelsPanel::OnTooltip);
  Events::AddListenerWhileActive(this, &SeasonPassLevelsPanel::OnThemeUpdated);
  Events::AddListenerWhileActive(this, &SeasonPassLevelsPanel::OnTutorialComplete);
}

// The track.

void SeasonPassLevelsPanel::Init(std::function<void()> onPurchaseClick, const ShownSeason& season) {
  _onPurchaseClick = std::move(onPurchaseClick);
  _season = season;
  ShowDecoration();
  MakeEntries();
  RefreshLockBar();
  bool isAtEnd = season.IsReached(season.Config().LevelCount() - 1);
  Layout::Finish();
  _scrollRect->Show(isAtEnd ? *_megaPrize->Get<Rectangle>() : *_lockBar->Place());
  ShowWaitingPrize(0);
  FixedTick();
  UpdateChasePrizeToaster();
}

void SeasonPassLevelsPanel::MakeEntries() {
  for (const Ref<SeasonPassTrackEntry>& entry : std::exchange(_entries, {}))
    entry->Holder()->Destroy();
  _chasePrizeComponents.clear();
  if (_megaPrize) _megaPrize->Object()->Destroy();

  for (int level = 0; level < _season.Config().LevelCount(); ++level) {
    Ref<SceneObject> holder = Templates::Make(_trackEntryKey, _entriesContainer);
    Ref<SeasonPassTrackEntry> entry =
        holder ? holder->GetBelow<SeasonPassTrackEntry>(true) : nullptr;
    if (!entry) return;
    holder->SetName(Format("Level{0}", level));
    entry->Init(_season, level);
    _entries.push_back(entry);
    if (_season.Config().Levels[level].Paid.PrizeType == PrizeType::Chase)
      _chasePrizeComponents.push_back(entry->PaidComponent());
  }
  _megaPrize = Templates::Make<SeasonPassMegaPrizeComponent>(_megaPrizeTemplate, _entriesContainer);
  if (_megaPrize) _megaPrize->Init(_season);
}

void SeasonPassLevelsPanel::RefreshLockBar() {
  int last = static_cast<int>(_entries.size()) - 1;
  if (last < 0) return _lockBar->Hide();
  int reached = std::clamp(_season.Data().currentLevelIndex, 0, last);
  int from = _season.IsFarewell() ? -1 : SeasonPass()->Session().LevelToPromoteFrom;
  if (from >= 0 && from < reached)
    _lockBar->WaitBehind(HolderOf(from), reached < last ? HolderOf(reached) : nullptr);
  else if (reached < last)
    _lockBar->RestBehind(HolderOf(reached));
  else
    _lockBar->Hide();
}

Task<> SeasonPassLevelsPanel::AnimateLockBar() { return _lockBar->Travel(); }

/// Entries that are out of sight must cost nothing.
void SeasonPassLevelsPanel::FixedTick() {
  for (const Ref<SeasonPassTrackEntry>& entry : _entries)
    entry->Object()->SetActive(IsAtHand(*entry->Holder()->Get<Rectangle>()));
  if (_season && _scrollRect->IsHorizontal() == GameCanvas::Instance()->IsLandscape())
    _levelInSight = FindLevelInSight();
}

bool SeasonPassLevelsPanel::IsAtHand(const Rectangle& holder) const {
  constexpr float Ahead = 120;  // units, so that a quick scroll shows no gaps
  Rect window = _scrollViewport->Area();
  auto corners = holder.WorldCorners();
  Vector3 low = _scrollViewport->Object()->ToLocal(corners[0]);
  Vector3 high = _scrollViewport->Object()->ToLocal(corners[2]);
  return high.x > window.x - Ahead && low.x < window.x + window.width + Ahead &&
         high.y > window.y - Ahead && low.y < window.y + window.height + Ahead;
}

bool SeasonPassLevelsPanel::IsInSight(const Rectangle& holder) const {
  constexpr float Edge = 140;  // units; a box nearer to the edge is cut
  Vector3 middle = holder.Object()->ToWorld(holder.Area().Center());
  return _scrollViewport->Area().Grown(-Edge).Contains(
      _scrollViewport->Object()->ToLocal(middle).Flat());
}

void SeasonPassLevelsPanel::ShowDecoration() {
  std::string theme = SeasonArt::IdOf("SeasonPass_Stars_") + "_" + _decorationSuffix;
  if (std::exchange(_shownDecoration, theme) == theme) return;
  for (const Ref<SceneObject>& old : _uiContent->Children()) old->Destroy();
  Templates::Make(theme, _uiContent);
}

// Scrolling.

Ref<SceneObject> SeasonPassLevelsPanel::HolderOf(int level) const {
  return level < std::ssize(_entries) ? _entries[level]->Holder() : _megaPrize->Object();
}

float SeasonPassLevelsPanel::DistanceTo(int level) const {
  Vector3 way = HolderOf(level)->Position() - _scrollViewport->Object()->Position();
  return std::abs(_scrollRect->IsHorizontal() ? way.x : way.y);
}

int SeasonPassLevelsPanel::FindLevelInSight() const {
  int nearest = 0;
  for (int level = 1; level <= std::ssize(_entries); ++level) {
    if (DistanceTo(level) < DistanceTo(nearest)) nearest = level;
  }
  return nearest;
}

void SeasonPassLevelsPanel::ScrollToLevel(int level, float seconds) {
  if (IsActive()) ScrollToLevel(HolderOf(level), seconds);
}

void SeasonPassLevelsPanel::ScrollToLevel(const Ref<SceneObject>& holder, float seconds) {
  _scrollRect->Show(*holder->Get<Rectangle>(), seconds);
}

/// A player who reaches several levels at once can miss a prize.
void SeasonPassLevelsPanel::ShowWaitingPrize(float seconds) {
  if (_scrollRect->IsDragged()) return;
  int nearest = -1;
  for (int level = 0; level <= std::ssize(_entries); ++level) {
    if (SeasonPrizes::IsWaitingAt(level, _season.Config(), _season.Data()) &&
        (nearest == -1 || DistanceTo(level) < DistanceTo(nearest)))
      nearest = level;
  }
  if (nearest != -1 && !IsInSight(*HolderOf(nearest)->Get<Rectangle>()))
    ScrollToLevel(HolderOf(nearest), seconds);
}

float SeasonPassLevelsPanel::ScrollNormalizedPosition() const {
  Vector2 place = _scrollRect->Place();
  return _scrollRect->IsHorizontal() ? place.x : place.y;
}

Task<> SeasonPassLevelsPanel::ScrollTo(float position) {
  co_await Motions::Number(Object(), ScrollNormalizedPosition(), position, 1, [this](float place) {
    _scrollRect->SetPlace({place, place});
  }).Ease(Easing::InOutSine);
}

// The chase prize.

Ref<SceneObject> SeasonPassLevelsPanel::ChasePrize() const {
  return _chasePrizeComponents.empty() ? nullptr : _chasePrizeComponents.front()->Object();
}

Ref<SceneObject> SeasonPassLevelsPanel::FirstFree() const {
  return _entries.empty() ? nullptr : _entries.front()->FreeComponent()->Object();
}

void SeasonPassLevelsPanel::UpdateChasePrizeToaster() {
  if (_season) _chaseToaster->UpdateToaster(_season, _scrollViewport, _chasePrizeComponents);
}

void SeasonPassLevelsPanel::OnToasterClick() {
  constexpr float Seconds = 0.5f;
  if (auto box = _chaseToaster->Current()) ScrollToLevel(box->LevelNumber(), Seconds);
}

// The premium pass has been bought.

void SeasonPassLevelsPanel::OnPurchasedPass(const SeasonPassPurchasedEvent&) {
  if (!_season || _season.IsFarewell() || std::exchange(_isUnlocking, true)) return;
  StartRoutine(&SeasonPassLevelsPanel::AnimateUnlockPremiumPass);
}

/// Scrolls to the start and back, to show what the pass brings. Then all padlocks fade together.
Task<> SeasonPassLevelsPanel::AnimateUnlockPremiumPass() {
  float place = ScrollNormalizedPosition();
  co_await ScrollTo(_scrollRect->IsHorizontal() ? 0 : 1);
  co_await Seconds(0.5);
  co_await ScrollTo(place);
  SeasonPass()->Session().PlayUnlock = false;
  for (const Ref<SeasonPassTrackEntry>& entry : _entries)
    entry->PaidComponent()->PlayUnlockAnimation(1);
  co_await Seconds(1);
  if (_megaPrize) _megaPrize->PlayUnlockAnimation(1);
  co_await Seconds(1);
  EndUnlock();
  ShowWaitingPrize();
}

/// If the screen turns meanwhile, the other track shows the prizes unlocked.
void SeasonPassLevelsPanel::OnDeactivated() {
  if (_isUnlocking && SeasonPass()) EndUnlock();
}

void SeasonPassLevelsPanel::EndUnlock() {
  _isUnlocking = false;
  SeasonPass()->Session().PlayUnlock = false;
  SeasonPass()->Session().UpdateCache();
  const auto& levels = _season.Config().Levels;
  if (levels.empty() || levels.front().Paid.PrizeType != PrizeType::PremiumUnlock) return;
  SeasonPass()->SetPrizeAsClaimed(0, true);
  Events::Raise(PrizeComponentUpdatedEvent{.Level = 0, .AnimateCheck = true});
}
