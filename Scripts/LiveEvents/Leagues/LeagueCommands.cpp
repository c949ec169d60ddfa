// The popups that leagues queue, and the end of a league.

#include <algorithm>

#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Commands/MultiPartCommand.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/EventEnds.h"
#include "Scripts/LiveEvents/Framework/EventGreetings.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Leagues/CommonLeaderboard.h"
#include "Scripts/LiveEvents/Leagues/LeaguePopup.h"
#include "Scripts/LiveEvents/Leagues/LeagueQualificationPopup.h"
#include "Scripts/LiveEvents/Leagues/SinglePlayerLeagueProgressionPopupController.h"

namespace {

using Exclusivity = CommandQueue::ExclusivityType;
using Sequence = CommandQueue::EventSequenceType;

/// The command is named after its popup, for time-outs and exclusivity.
template <class Popup>
Owner<AbstractCommand> OpenLeaguePopup(
    const Class& popup, Sequence sequence, std::function<void(Popup&)> init,
    std::function<bool()> canExecute = &OpenPopupCommand::IsMapFree) {
  constexpr std::string_view Ending = "Controller";
  std::string name(popup.Name());
  if (name.ends_with(Ending)) name.resize(name.size() - Ending.size());
  auto command = Make<OpenEventPopupCommand>(
      OpenPopupCommand::Kind{"Open" + name, CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY,
                             std::move(canExecute)},
      sequence, popup, [init](PopupController& opened) { init(static_cast<Popup&>(opened)); });
  command->Pause();  // the popup has no time limit
  return command;
}

/// Most commands wait for the back end, and the player may be on the map by then.
void Queue(Owner<AbstractCommand> command, Exclusivity exclusivity) {
  CommandQueue::Instance().AddCommand(std::move(command), false, exclusivity);
  CommandQueueHelpers::RunIfIdle();
}

/// Throws if the value is no number.
int ToNumber(const Value& value) {
  if (value.IsNone()) return 0;
  constexpr int None = std::numeric_limits<int>::min();
  int number = value.ToInt(None);
  if (number == None) throw std::invalid_argument(value.ToText("no number"));
  return number;
}

/// Without a new tier, the player stays in the old one.
void ReadTiers(const LeagueReward& reward, LeagueResult& result) {
  try {
    result.newTier = ToNumber(reward.newTier.IsNone() ? reward.previousTier : reward.newTier);
    result.tier = ToNumber(reward.previousTier);
    result.partitionSize = ToNumber(reward.partitionSize);
    PlayerEventManager::Instance()->LeagueTier = result.newTier;
  } catch (const std::exception& error) {
    DebugLog::LogError(Format("Unable to convert LeagueTier/ShardSize: {0}", error.what()));
  }
}

}  // namespace

void CommonLeaderboard::ShowLeaderboardPopupWithCommand() {
  if (!IsEventActive() || !CurrentEventData()) return;
  Queue(OpenLeaguePopup<LeaguePopup>(_league.popup(), Sequence::Collection,
                                     [](LeaguePopup& popup) { popup.Init(false); }),
        Exclusivity::KeepNewOnly);
}

void CommonLeaderboard::ShowQualificationPopupWithCommand(bool qualified, Exclusivity addType) {
  if (!IsEventActive() || !CurrentEventData()) return;
  // The end of the last league comes first. The reward for qualifying needs a connection.
  auto canExecute = [=, self = Ref<CommonLeaderboard>(this)] {
    return OpenPopupCommand::IsMapFree() && !(self && self->_farewell.IsPending()) &&
           !(qualified && IsOffline());
  };
  Queue(OpenLeaguePopup<LeagueQualificationPopup>(
            _league.qualificationPopup(), Traits().sequence,
            [=, eventId = BaseCurrentEvent()->Id](LeagueQualificationPopup& popup) {
              EventGreetings::Note(eventId);
              popup.Init(qualified);
            },
            canExecute),
        addType);
}

void CommonLeaderboard::Invite() {
  if (!_inviting.IsRunning()) _inviting = InviteAfterLastEnd();
}

Task<> CommonLeaderboard::InviteAfterLastEnd() {
  Ref<CommonLeaderboard> self = this;
  if (IsEndToBeTold() && !IsOffline()) {
    co_await EventEnds::MailComes();
    co_await Until([self] { return !self || !self->_farewell.IsPending(); });
  }
  if (!self) co_return;
  // The popup for a player who has qualified meanwhile must stay in the queue.
  if (!IsQualifiedForEvent()) ShowQualificationPopupWithCommand(false, Exclusivity::KeepNewOnly);
  OnInvited();
}

// The end.

/// Also true while the league's mail is on its way.
bool CommonLeaderboard::IsEndToBeTold() const {
  return _farewell.IsPending() ||
         std::ranges::any_of(PlayerRecord().activeEvents, [this](const auto& joined) {
           const EventConfig event = FindConfig(joined.first);
           return event && event->IsExpired() && joined.second.partitionId &&
                  !IsEventExpired(event->Id);
         });
}

void CommonLeaderboard::PlayRewardSequence(const LeagueReward& reward) {
  if (PlayerEventData::IsInitialized(reward.eventId))
    PlayerEventData::GetEventData(reward.eventId).rewardClaimed = true;
  LeagueResult result{.eventId = reward.eventId,
                      .partitionId = reward.partitionId,
                      .collectionPiece = reward.collectionPiece};
  ReadTiers(reward, result);
  RaiseEventUpdate();
  if (reward.eventId.empty())
    return LogError("PlayRewardSequence", "Invalid eventid specified. Analytics will not be sent.");
  PlayerTransactionManager::GetLeaderboard(
      reward.eventId,
      [self = Ref<CommonLeaderboard>(this), rewards = reward.rewards, result,
       onTold = _farewell.Await([] {})](const TransactionResult& reply) mutable {
        if (!self) return;
        if (!reply.Success) {
          self->LogError("PlayRewardSequence", "Failed to fetch single player league leaderboard");
          return CommandQueueHelpers::RunIfIdle();  // the next league's popup may have waited
        }
        self->ParseLeaderboard(reply.DataObject);
        result.entries = self->LeagueData()->Leaderboard;
        result.rank = self->GetLocalPlayerRank();
        self->OnResultKnown(result);
        self->ShowEnd(rewards, result, onTold);
      },
      reward.partitionId);
}

/// Shows the final list twice. The second time it waits for the player.
void CommonLeaderboard::ShowEnd(const RewardMap& rewards, const LeagueResult& result,
                                std::function<void()> onTold) {
  std::vector<Owner<AbstractCommand>> parts;
  parts.push_back(MakeResultCommand(result, true, [] {}));
  if (!rewards.empty()) parts.push_back(MakeRewardCommand(rewards, result));
  using Progression = SinglePlayerLeagueProgressionPopupController;
  parts.push_back(OpenLeaguePopup<Progression>(
      Class::Of<Progression>(), Sequence::Collection,
      [=](Progression& popup) { popup.Init(result.newTier, result.tier); }));
  parts.push_back(MakeResultCommand(result, false, std::move(onTold)));
  Queue(Make<MultiPartCommand>(CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY,
                               std::move(parts)),
        Exclusivity::None);
}

Owner<AbstractCommand> CommonLeaderboard::MakeResultCommand(const LeagueResult& result,
                                                            bool closesByItself,
                                                            std::function<void()> onShown) const {
  constexpr float SecondsToClose = 2;
  return OpenLeaguePopup<LeaguePopup>(
      _league.popup(), Sequence::Collection, [=](LeaguePopup& popup) {
        popup.InitWithSpecificData(result, closesByItself ? [] {} : std::function<void()>(),
                                   SecondsToClose);
        onShown();
      });
}
