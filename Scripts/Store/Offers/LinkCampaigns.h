#pragma once

#include <memory>

#include "Engine/Core/Counted.h"
#include "Scripts/Store/Offers/ShowLinkPopupConfig.h"

class PlayerClock;
struct AppEvent;
struct LevelSuccessEvent;

/// Queues the popup of each link campaign once per player, when they have won its level and its
/// time has begun. The sales manager owns it.
class LinkCampaigns : public Counted {
 public:
  LinkCampaigns();
  ~LinkCampaigns() override { ForgetNextStart(); }

  /// Queues what is due, and looks again when the next campaign begins.
  void InitPuzzlePopupSales();

 private:
  void OnAppEvent(const AppEvent& event);
  void OnLevelComplete(const LevelSuccessEvent& event);
  static void AddPuzzlePopupCommand(const ShowLinkPopupConfig& campaign);

  void ForgetNextStart();

  std::shared_ptr<PlayerClock> _nextStart;  // while a campaign is still to begin
};
