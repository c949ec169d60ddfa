#pragma once

#include <functional>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/SeasonPass/ShownSeason.h"

class SeasonPassChasePrizeToaster;
class SeasonPassLockBar;
class SeasonPassMegaPrizeComponent;
class SeasonPassPrizeComponent;
class SeasonPassToolTipAddon;
class SeasonPassTrackEntry;
enum class TooltipReason : int;
struct FTUECompleteEvent;
struct SeasonPassPurchasedEvent;
struct SeasonPassThemeUpdatedEvent;
struct SeasonPassTooltipEvent;

/// The track: the season's levels, the chest behind them, and the lock bar. One runs down, for
/// portrait, another to the right, for landscape.
class SeasonPassLevelsPanel : public Component {
  FIELDS(Component, _trackEntryKey, _megaPrizeTemplate, _tooltipTemplate, _entriesContainer,
         _scrollRect, _scrollViewport, _lockBar, _chaseToaster, _background, _uiContent,
         _decorationSuffix)

 public:
  /// `onPurchaseClick` offers the premium pass.
  void Init(std::function<void()> onPurchaseClick, const ShownSeason& season);
  bool IsInitialized() const { return static_cast<bool>(_season); }
  /// Puts the lock bar into its current place.
  void RefreshLockBar();

  /// The level in the middle; the chest counts as the level after the last. Right after a turn of
  /// the screen, still the old one.
  int LevelInSight() const { return _levelInSight; }
  void ScrollToLevel(int level, float seconds);
  void ScrollToLevel(const Ref<SceneObject>& holder, float seconds);
  /// Scrolls to the nearest prize that can be claimed, unless it is in sight.
  void ShowWaitingPrize(float seconds = 0.5f);

  /// Moves the lock bar on to the level that the player has reached by now.
  Task<> AnimateLockBar();

  // For tutorials.

  Ref<SeasonPassTrackEntry> GetLevel(int level) const { return _entries.at(level); }
  Ref<SceneObject> ChasePrize() const;
  Ref<SceneObject> FirstFree() const;
  Ref<SceneObject> GetEntriesContainer() const { return _scrollRect->Object(); }
  const Ref<SceneObject>& GetBackgroundContainer() const { return _background; }

 protected:
  void OnCreated() override;
  void OnActivated() override;
  void OnDeactivated() override;
  void FixedTick() override;

 private:
  void MakeEntries();
  void UpdateChasePrizeToaster();
  void OnToasterClick();
  void ShowDecoration();
  void OnThemeUpdated(const SeasonPassThemeUpdatedEvent&) { ShowDecoration(); }
  void OnTutorialComplete(const FTUECompleteEvent&) { UpdateChasePrizeToaster(); }
  bool IsAtHand(const Rectangle& holder) const;
  bool IsInSight(const Rectangle& holder) const;
  Ref<SceneObject> HolderOf(int level) const;
  /// From the middle of the view. The chest counts as the level after the last.
  float DistanceTo(int level) const;
  int FindLevelInSight() const;

  void OnPurchasedPass(const SeasonPassPurchasedEvent& event);
  Task<> AnimateUnlockPremiumPass();
  void EndUnlock();
  /// From the left, or from the bottom.
  float ScrollNormalizedPosition() const;
  Task<> ScrollTo(float position);

  // Tooltips (PrizeTooltips.cpp)

  void OnTooltip(const SeasonPassTooltipEvent& event);
  void ShowRewardMapTooltip(const SeasonPassPrizeComponent& box);
  void ShowMegaPrizeTooltip(const SeasonPassMegaPrizeComponent& box, TooltipReason reason);
  void ShowTooltip(const SeasonPassPrizeComponent& box, const std::string& text,
                   const std::vector<RewardMap>& options) const;

  std::string _trackEntryKey, _megaPrizeTemplate;
  Asset<Template> _tooltipTemplate;
  Ref<SceneObject> _entriesContainer;
  Ref<ScrollView> _scrollRect;
  Ref<Rectangle> _scrollViewport;
  Ref<SeasonPassLockBar> _lockBar;
  Ref<SeasonPassChasePrizeToaster> _chaseToaster;
  Ref<SceneObject> _background;
  Ref<SceneObject> _uiContent;    // holds the theme's decoration
  std::string _decorationSuffix;  // for portrait or landscape

  std::function<void()> _onPurchaseClick;
  ShownSeason _season;
  std::vector<Ref<SeasonPassTrackEntry>> _entries;  // by level
  Ref<SeasonPassMegaPrizeComponent> _megaPrize;
  std::vector<Ref<SeasonPassPrizeComponent>> _chasePrizeComponents;
  int _levelInSight = 0;
  bool _isUnlocking = false;
  std::string _shownDecoration;
};
