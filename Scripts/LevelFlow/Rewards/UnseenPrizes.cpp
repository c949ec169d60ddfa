#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"

#include <algorithm>
#include <functional>

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/FreeBundle.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/OpenProgressionBonusPopupCommand.h"

namespace {

constexpr const char* Unseen = "UnseenPrizes";

/// Written as text, a prize is its own id in the ledger.
struct UnseenPrize {
  RewardMap Prize;
  std::string Occasion;
  int Number = 0;         ///< tells equal prizes apart
  std::int64_t Paid = 0;  ///< the time in the ledger
  RECORD(Prize, Occasion, Number, Unsaved(Paid))

  std::string Id() const { return WriteJson(ToValue(*this)); }
};

std::vector<UnseenPrize> Kept() {
  std::vector<UnseenPrize> prizes;
  const auto& ledger = PlayerRecord().Ledger.Paid;
  if (auto unseen = ledger.find(Unseen); unseen != ledger.end()) {
    for (const auto& [id, time] : unseen->second) {
      prizes.push_back(ToRecord<UnseenPrize>(ParseJson(id)));
      prizes.back().Paid = time;
    }
  }
  return prizes;
}

RewardOccasion TitleOf(const std::string& occasion) {
  if (occasion.empty()) return {.type = RewardType::Event};
  return {.type = RewardType::Custom, .custom = Localize(occasion)};
}

/// Expires when something else has shown the prize.
class ShowPrizeCommand : public OpenProgressionBonusPopupCommand {
 public:
  ShowPrizeCommand(const RewardMap& prize, const std::string& occasion)
      : OpenProgressionBonusPopupCommand(CommandType::LIVE_OPS_EVENT_END, prize,
                                         {.occasion = TitleOf(occasion)}),
        _prize(prize) {}
  bool IsExpired() const override {
    return OpenProgressionBonusPopupCommand::IsExpired() || !UnseenPrizes::Contains(_prize);
  }

 private:
  RewardMap _prize;
};

}  // namespace

const StoreItem* UnseenPrizes::Give(const std::string& bundleId, const std::string& occasion) {
  const StoreItem* bundle = GiveFreeBundle(bundleId);
  if (!bundle) return nullptr;
  Note(bundle->Reward, occasion);
  ShowOnMap(bundle->Reward, occasion);
  return bundle;
}

void UnseenPrizes::Note(const RewardMap& prize, const std::string& occasion) {
  if (prize.empty()) return;
  auto& unseen = PlayerRecord().Ledger.Paid[Unseen];
  UnseenPrize noted{.Prize = prize, .Occasion = occasion};
  while (unseen.contains(noted.Id())) ++noted.Number;
  unseen[noted.Id()] = PlayerClockManager::CurrentEpoch();
}

void UnseenPrizes::ShowOnMap(const RewardMap& prize, const std::string& occasion) {
  if (!prize.empty()) CommandQueue::Instance().AddCommand(Make<ShowPrizeCommand>(prize, occasion));
}

void UnseenPrizes::ShowLeft() {
  for (const UnseenPrize& prize : Kept()) ShowOnMap(prize.Prize, prize.Occasion);
}

bool UnseenPrizes::Contains(const RewardMap& prize) {
  return std::ranges::count(Kept(), prize, &UnseenPrize::Prize) > 0;
}

std::vector<RewardMap> UnseenPrizes::Of(const std::string& occasion) {
  std::vector<UnseenPrize> prizes = Kept();
  std::erase_if(prizes, [&](const UnseenPrize& prize) { return prize.Occasion != occasion; });
  std::ranges::stable_sort(prizes, std::greater(), &UnseenPrize::Paid);
  std::vector<RewardMap> rewards;
  for (UnseenPrize& prize : prizes) rewards.push_back(std::move(prize.Prize));
  return rewards;
}

void UnseenPrizes::SetSeen(const RewardMap& prize) {
  for (const UnseenPrize& unseen : Kept()) {
    if (unseen.Prize != prize) continue;
    PlayerRecord().Ledger.Paid[Unseen].erase(unseen.Id());
    return;
  }
}
