#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Time/Timers.h"
#include "Scripts/Store/Offers/ShowLinkPopupConfig.h"

struct LevelSuccessEvent;

/// Queues the popup of each link campaign, once a player, when he has come far enough and its time
/// has begun. The sales manager owns it.
class LinkCampaigns : public Counted {
 public:
  ~LinkCampaigns() override { _nextLook.Cancel(); }

  /// Looks which are due, and again later while some are to come.
  void InitPuzzlePopupSales();

 private:
  void OnLevelComplete(const LevelSuccessEvent& event);
  static void AddPuzzlePopupCommand(const ShowLinkPopupConfig& campaign);

  Timer _nextLook;  // while a campaign is to come
};
