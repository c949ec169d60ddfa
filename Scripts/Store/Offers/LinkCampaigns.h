#pragma once

#include <vector>

#include "Engine/Core/Counted.h"
#include "Engine/Time/Timers.h"
#include "Scripts/Store/Offers/ShowLinkPopupConfig.h"

struct LevelSuccessEvent;

/// Queues the popup of each link campaign, once a player, when he has come far enough and its time
/// has begun. The sales manager owns it.
class LinkCampaigns : public Counted {
 public:
  ~LinkCampaigns() override { CancelStarts(); }

  /// Anew, whatever the last call has left waiting.
  void InitPuzzlePopupSales();

 private:
  void OnLevelComplete(const LevelSuccessEvent& event);
  void Schedule(const ShowLinkPopupConfig& campaign);
  static void AddPuzzlePopupCommand(const ShowLinkPopupConfig& campaign);
  void CancelStarts();

  std::vector<Timer> _starts;
};
