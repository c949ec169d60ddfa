#include "Scripts/Store/Offers/LinkCampaigns.h"

#include <algorithm>
#include <optional>

#include "Engine/Content/ContentForm.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Store/Offers/PuzzlePopupController.h"

namespace {

const ContentForm<std::vector<ShowLinkPopupConfig>> showLinkPopupForm("remote/show_link_popup");

bool WasShown(const std::string& campaignId) {
  return std::ranges::count(PlayerRecord().PuzzleSaleCampaignIds, campaignId) > 0;
}

/// Logs and skips a campaign that cannot be read.
std::vector<ShowLinkPopupConfig> AllCampaigns() {
  std::vector<ShowLinkPopupConfig> campaigns;
  for (const Value& campaign : ExperimentManager::Instance().ShowLinkPopupConfig().Items()) {
    try {
      campaigns.push_back(RemoteValue::Convert<ShowLinkPopupConfig>(campaign));
    } catch (const std::exception& error) {
      DebugLog::LogError(Format("A link campaign cannot be read: {0}", error.what()));
    }
  }
  return campaigns;
}

}  // namespace

bool ShowLinkPopupConfig::IsMinVersionMet() const {
  return GameManager::Instance()->ClientBuildNumber() >= minClientVersion;
}
bool ShowLinkPopupConfig::IsStarted() const {
  return PlayerClockManager::CurrentEpoch() >= startTime;
}
bool ShowLinkPopupConfig::IsExpired() const { return endTime < PlayerClockManager::CurrentEpoch(); }

LinkCampaigns::LinkCampaigns() { Events::AddListener(this, &LinkCampaigns::OnAppEvent); }

/// Clocks end in the background, so this looks again on return. Not during a restart, which looks
/// again itself: it drops queued popups, but they would count as shown.
void LinkCampaigns::OnAppEvent(const AppEvent& event) {
  if (event.EventType == AppEvent::Type::Open && _nextStart &&
      !GameManager::Instance()->IsRestarting())
    InitPuzzlePopupSales();
}

void LinkCampaigns::InitPuzzlePopupSales() {
  ForgetNextStart();
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return;
  std::optional<std::int64_t> nextStart;
  for (const ShowLinkPopupConfig& campaign : AllCampaigns()) {
    if (PlayerRecord().maxLevelId < campaign.levelId)
      Events::AddListener(this, &LinkCampaigns::OnLevelComplete);
    else if (WasShown(campaign.campaignId) || !campaign.IsMinVersionMet() || campaign.IsExpired())
      continue;
    else if (campaign.IsRunning())
      AddPuzzlePopupCommand(campaign);
    else
      nextStart = std::min(nextStart.value_or(campaign.startTime), campaign.startTime);
  }
  if (!nextStart || !PlayerClockManager::Exists()) return;
  _nextStart = PlayerClockManager::Instance()->CreateClock(
      PlayerClockManager::TimeLeftUntil(*nextStart), [self = Ref<LinkCampaigns>(this)] {
        if (self) self->InitPuzzlePopupSales();
      });
}

void LinkCampaigns::ForgetNextStart() {
  if (_nextStart && PlayerClockManager::Exists())
    PlayerClockManager::Instance()->TerminateClock(_nextStart);
  _nextStart.reset();
}

void LinkCampaigns::OnLevelComplete(const LevelSuccessEvent&) {
  Events::RemoveListener(this, &LinkCampaigns::OnLevelComplete);
  InitPuzzlePopupSales();
}

/// The campaign counts as shown from now on.
void LinkCampaigns::AddPuzzlePopupCommand(const ShowLinkPopupConfig& campaign) {
  PlayerRecord().PuzzleSaleCampaignIds.push_back(campaign.campaignId);
  CommandQueue::Instance().AddCommand(MakeOpenPopupCommand<PuzzlePopupController>(
      {.name = "PuzzleSalePopupCommand",
       .type = CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY,
       .waitsForPlayer = true},
      [campaign](PuzzlePopupController& popup) { popup.Init(campaign, {}); }));
  CommandQueueHelpers::RunIfIdle();  // the player may be on the map already
}
