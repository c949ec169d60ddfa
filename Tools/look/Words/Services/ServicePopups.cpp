#include "Scripts/App/Commands/AppCommands.h"
#include "Scripts/Services/Popups/OpenApologyMessagePopupCommand.h"
#include "Scripts/Services/Popups/TextMessageCrmManager.h"
#include "Tools/look/Visit.h"

namespace {

void QueueNow(Owner<AbstractCommand> command) {
  CommandQueue::Instance().AddCommand(std::move(command), true);
}

void QueueApology(Visit&, Arguments) {
  RewardMap gift{{"HARD_CURRENCY", 200}, {"UNLIMITED_LIVES", 1'800'000}};
  QueueNow(
      Make<OpenApologyMessagePopupCommand>("Msg_Apology", "Ttl_Apology", gift, nullptr, nullptr));
}

const Words servicePopupWords(
    "The makers' popups, queued on the map",
    {
        {"queue text-offer", "",
         [](Visit&, Arguments) { TextMessageCrmManager::Instance().ShowPopupWithCommand(); }},
        {"queue survey ADDRESS", "",
         [](Visit&, Arguments a) { QueueNow(AppCommands::OpenSurvey(a[0].text)); }},
        {"queue apology", "which pays nothing", QueueApology},
    });

}  // namespace
