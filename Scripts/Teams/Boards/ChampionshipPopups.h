#pragma once

#include <vector>

#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Events/GlobalLeaderboardData.h"
#include "Scripts/UI/Framework/PopupController.h"

class CustomTimer;
class GuildTeamChampionshipEndListItemComponent;

/// Base of the championship's popups, whose button opens the board.
class ChampionshipPopup : public PopupController {
  FIELDS(PopupController)
  METHODS(OnPlayBtn)

 public:
  virtual void OnPlayBtn();
};

/// Announces a championship.
class GuildChampionshipStartPopupController : public ChampionshipPopup {
  FIELDS(ChampionshipPopup, _previewText, _timer)

 public:
  void Init() override;

 private:
  Ref<Text> _previewText;
  Ref<CustomTimer> _timer;
};

/// Shows a championship's result.
class GuildChampionshipEndPopupController : public ChampionshipPopup {
  FIELDS(ChampionshipPopup, _components, _localUserComp)

 public:
  using PopupController::Init;
  /// The player's team has a row of its own if it is not among the best.
  void Init(const std::vector<GlobalEventLeaderboardEntry>& best,
            const GlobalEventLeaderboardEntry& own);

 private:
  std::vector<Ref<GuildTeamChampionshipEndListItemComponent>> _components;
  Ref<GuildTeamChampionshipEndListItemComponent> _localUserComp;
};

/// Explains the championship.
class GuildChampionshipInfoPopupController : public ChampionshipPopup {
  FIELDS(ChampionshipPopup)

 public:
  void OnPlayBtn() override;
};
