#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Teams/Boards/TruckComponent.h"
#include "Scripts/Teams/Chat/GuildChatComponent.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

namespace {

constexpr int LastWithTruck = 100, LastOnBoard = 500;

std::string GetTruckString(int rank) {
  int truck = rank <= 3 ? rank : rank <= 10 ? 4 : 5;
  return Localize(Format("Guild_Championship_Foodtruck{0}", truck));
}

/// The team's result in a championship, with the truck that it has won.
class GuildChatChampionshipRewardComponent : public GuildChatComponent {
  FIELDS(GuildChatComponent, _mainText, _truckComponent)

 public:
  void Init(const ChatUIItem& uiItem, bool) override {
    ComponentController::Init();
    auto rank =
        static_cast<int>(PayloadHelper::GetValueFromPayload<std::int64_t>(uiItem.ChatData, "rank"));
    const auto& team = TeamManager::Instance().TeamData();
    std::string name = team ? PlayerUtils::NameInText(team->Name) : "";
    if (rank <= LastWithTruck)
      _mainText->SetText(
          Localize("Guild_Championship_Chat_Copy1_2", name, rank, GetTruckString(rank)));
    else if (rank <= LastOnBoard)
      _mainText->SetText(Localize("Guild_Championship_Chat_Copy2", name, rank));
    else
      _mainText->SetText(Localize("Guild_Championship_Chat_Copy_End"));
    _truckComponent->Init({.rank = rank});
  }

 private:
  Ref<Text> _mainText;
  Ref<TruckComponent> _truckComponent;
};
REGISTER(GuildChatChampionshipRewardComponent)

}  // namespace
