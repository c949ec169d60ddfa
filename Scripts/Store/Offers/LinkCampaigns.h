#pragma once

#include <memory>

#include "Engine/Core/Counted.h"
#include "Scripts/Store/Offers/ShowLinkPopupConfig.h"

class PlayerClock;
struct AppEvent;
struct LevelSuccessEvent;

/// Queues the popup of each link campaign, once a player, when he has come far enough and its time
/// has begun. The sales manager owns it.
class LinkCampaigns : public Counted {
 public:
  LinkCampaigns();
  ~LinkCampaigns() override { ForgetNextStart(); }

  /// Looks which are due, and again when the next one begins.
  void InitPuzzlePopupSales();

 private:
  void OnAppEvent(const AppEvent& event);
  void OnLevelComplete(const LevelSuccessEvent& event);
  static void AddPuzzlePopupCommand(const ShowLinkPopupConfig& campaign);

  void ForgetNextStart();

  std::shared_ptr<PlayerClock> _nextStart;  // while a campaign is to come
};
