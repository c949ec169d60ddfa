#pragma once

#include <vector>

#include "Scripts/Teams/Events/GlobalLeaderboardData.h"
#include "Scripts/UI/Framework/PopupController.h"

/// A championship has begun.
class GuildChampionshipStartPopupController : public PopupController {
  FIELDS(PopupController)
};

/// How a championship has ended.
class GuildChampionshipEndPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  using PopupController::Init;
  void Init(const std::vector<GlobalEventLeaderboardEntry>& best,
            const GlobalEventLeaderboardEntry& own);
};
