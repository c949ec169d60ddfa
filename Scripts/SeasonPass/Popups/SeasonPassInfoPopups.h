#pragma once

#include <optional>

#include "Engine/Interface/Text.h"
#include "Scripts/SeasonPass/Popups/ISeasonPassAddonPopup.h"
#include "Scripts/SeasonPass/SeasonPassEventConfig.h"

class CustomTimer;

/// Introduces a season: its name, its chase prize and its time.
class SeasonPassSeasonIntroPopup : public ISeasonPassAddonPopup {
  FIELDS(ISeasonPassAddonPopup, _headerTitle, _message, _timer)

 public:
  void Init() override;
  void OnCancel() override;

 private:
  Ref<Text> _headerTitle, _message;
  Ref<CustomTimer> _timer;
  std::string _seasonId;
};

class SeasonPassRulesPopupController : public ISeasonPassAddonPopup {
  FIELDS(ISeasonPassAddonPopup)

 public:
  void Init() override;
};

/// Shows how many badges each kind of win earns.
class SeasonPassEarnPointsPopupController : public ISeasonPassAddonPopup {
  FIELDS(ISeasonPassAddonPopup, _firstAttemptAmountNormal, _secondAttemptAmountNormal,
         _firstAttemptAmountHard, _secondAttemptAmountHard)
  METHODS(OnContinuePressed)

 public:
  void Init() override;
  void OnContinuePressed();

 private:
  Ref<Text> _firstAttemptAmountNormal, _secondAttemptAmountNormal, _firstAttemptAmountHard,
      _secondAttemptAmountHard;
};

/// Announces a time in which wins pay a multiple of their badges.
class SeasonPassDoubleBadgePopupController : public ISeasonPassAddonPopup {
  FIELDS(ISeasonPassAddonPopup, _badgeMultiplier, _timer)
  METHODS(OnContinueClick)

 public:
  using DoubleBadgeEvent = SeasonPassEventConfig::DoubleBadgeEvent;

  /// `window` is none if the time is over already.
  void Init(const std::optional<DoubleBadgeEvent>& window);
  void OnContinueClick();

 private:
  Ref<Text> _badgeMultiplier;
  Ref<CustomTimer> _timer;
};
