#include "Scripts/SeasonPass/SeasonPassCommands.h"

#include <algorithm>

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/LiveOpsEventSequence.h"
#include "Scripts/Quests/Tutorials/EventTutorialCommand.h"
#include "Scripts/SeasonPass/Popups/PremiumPassOffers.h"
#include "Scripts/SeasonPass/Popups/SeasonPassInfoPopups.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/ShownSeason.h"
#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/UI/Framework/UIManager.h"

using CommandType = CommandQueue::CommandType;
using EventSequenceType = CommandQueue::EventSequenceType;

namespace {

bool IsMainPopupOpen() {
  return UIManager::Exists() &&
         UIManager::Instance()->IsPopupActive<SeasonPassMainPopupController>();
}

/// False until the store has reported the pass's price.
bool CanOfferPass() {
  const StoreItem* pass = SeasonPass()->GetStoreItem();
  return pass && EconomyManager::Instance().IapBundleExists(pass->Id) &&
         OpenPopupCommand::IsMapFree();
}

/// Opens a popup. Expires once that is not wanted any more.
template <class Popup>
class SeasonPopupCommand : public OpenPopupCommand {
 public:
  SeasonPopupCommand(std::string name, CommandType type, std::function<bool()> isExpired,
                     std::function<bool()> canExecute, std::function<void(Popup&)> init)
      : OpenPopupCommand({.name = std::move(name),
                          .type = type,
                          .canExecute = [=, this] { return Check(isExpired) && canExecute(); },
                          .waitsForPlayer = true},
                         Class::Of<Popup>(),
                         [=](PopupController& popup) { init(static_cast<Popup&>(popup)); }) {}

 private:
  bool Check(const std::function<bool()>& isExpired) {
    if (isExpired()) SetExpired(true);
    return !IsExpired();
  }
};

/// A tutorial on the open popup of the season pass.
class TutorialCommand : public EventTutorialCommand {
 public:
  using EventTutorialCommand::EventTutorialCommand;
  bool CanExecute() const override { return IsMainPopupOpen(); }
};

/// Whether it is the scene that begins or ends a season.
bool IsScene(const Ref<AbstractCommand>& command, CommandType type) {
  auto* sequence = dynamic_cast<const EventSequenceCommand*>(command.OrNull());
  return sequence && !sequence->IsExpired() && sequence->Type() == type &&
         sequence->EventType() == EventSequenceType::BakingPass;
}

bool HasAnnounced(const SeasonPassEventConfig::DoubleBadgeEvent& time) {
  return IsFtueCompleted(time.Id);
}

bool CanAnnounceDoubleBadges() {
  return IsFeatureOn(FeatureGates::FeatureType::BAKING_PASS_EVENT) && SeasonPass() &&
         SeasonPass()->IsEventActive() && SeasonPass()->CurrentEventData() &&
         SeasonPass()->IsFtueComplete(ToText(LiveOpsEventSequenceType::Intro)) &&
         !SeasonPassCommands::IsSceneQueued(CommandType::LIVE_OPS_EVENT_START) &&
         !SeasonPassCommands::IsSceneQueued(CommandType::LIVE_OPS_EVENT_END) &&
         SeasonPass()->CurrentDoubleBadgeEvent() && OpenPopupCommand::IsMapFree();
}

}  // namespace

void SeasonPassCommands::Queue(Owner<AbstractCommand> command,
                               CommandQueue::ExclusivityType exclusivity) {
  CommandQueue::Instance().AddCommand(std::move(command), false, exclusivity);
}

bool SeasonPassCommands::IsSceneQueued(CommandType type) {
  auto isScene = [=](const Ref<AbstractCommand>& command) { return IsScene(command, type); };
  const CommandQueue& queue = CommandQueue::Instance();
  return isScene(queue.CurrentCommand()) || std::ranges::any_of(queue.Commands(), isScene);
}

void SeasonPassCommands::DropWaitingFarewell() {
  for (const auto& command : CommandQueue::Instance().Commands()) {
    if (IsScene(command, CommandType::LIVE_OPS_EVENT_END)) command->SetExpired(true);
  }
}

/// The farewell of an ended season opens the popup too.
Owner<AbstractCommand> SeasonPassCommands::OpenSeasonPassMainPopupController(int newTier,
                                                                             bool useCachedData) {
  return Make<SeasonPopupCommand<SeasonPassMainPopupController>>(
      "OpenSeasonPassMainPopupController", CommandType::USER_DRIVEN_HIGH_PRIORITY,
      [] { return IsMainPopupOpen() || IsSceneQueued(CommandType::LIVE_OPS_EVENT_END); },
      [] {
        return OpenPopupCommand::IsMapFree() && !IsSceneQueued(CommandType::LIVE_OPS_EVENT_START);
      },
      [=](SeasonPassMainPopupController& popup) {
        if (useCachedData && !ShownSeason::Current().IsFarewell()) return popup.OnCancel();
        popup.Init(newTier);
      });
}

/// A pass paid for too late comes with the next season.
void SeasonPassCommands::QueueBoughtTrack() {
  if (SeasonPass() && SeasonPass()->HasPremiumPass())
    Queue(OpenSeasonPassMainPopupController(-1, false),
          CommandQueue::ExclusivityType::KeepExistingOnly);
}

Owner<AbstractCommand> SeasonPassCommands::OpenSeasonPassFomoPopupController(int triggerType) {
  return Make<SeasonPopupCommand<SeasonPassFomoPopupController>>(
      "OpenSeasonPassFomoPopupController", CommandType::SERVER_DRIVEN_ACTION,
      [=] { return !SeasonPass() || SeasonPass()->DueReminder() != triggerType; }, &CanOfferPass,
      [=](SeasonPassFomoPopupController& popup) { popup.Init(triggerType); });
}

Owner<AbstractCommand> SeasonPassCommands::OpenDoubleBadgeSeasonPassPopupCommand() {
  return Make<SeasonPopupCommand<SeasonPassDoubleBadgePopupController>>(
      "OpenDoubleBadgeSeasonPassPopupCommand", CommandType::USER_DRIVEN_HIGH_PRIORITY,
      [] {
        auto time = SeasonPass() ? SeasonPass()->CurrentDoubleBadgeEvent() : std::nullopt;
        return time && HasAnnounced(*time);
      },
      &CanAnnounceDoubleBadges,
      [](SeasonPassDoubleBadgePopupController& popup) {
        auto time = SeasonPass()->CurrentDoubleBadgeEvent();
        popup.Init(time);
        if (time) PlayerRecord().completedFtues.push_back(time->Id);
      });
}

Owner<AbstractCommand> SeasonPassCommands::TriggerSeasonPassEventFtueCommand(
    Asset<Template> sequence, CommandQueue::CommandType type) {
  return Make<TutorialCommand>("TriggerSeasonPassEventFtueCommand", std::move(sequence), type,
                               EventSequenceType::BakingPass);
}
