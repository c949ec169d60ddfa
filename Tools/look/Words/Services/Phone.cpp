#include "Backend/Phone/LocalPhone.h"
#include "Scripts/Services/Notifications/NotificationHelpers.h"
#include "Tools/look/Visit.h"

namespace {

const Words phoneWords(
    "The phone; on a PhoneSheet tap Choices/NAME or Switches/NAME, on a PhoneBanner Slide/Card",
    {
        {"ask to notify", "the game asks for the permission",
         [](Visit&, Arguments) { NotificationHelpers::AskForPushPermission({}); }},
        {"permit PERMISSION", "it is granted from now on: permit POST_NOTIFICATIONS",
         [](Visit&, Arguments a) {
           LocalPhone::Instance().Permissions().SetGranted({"android.permission." + a[0].text},
                                                           true);
         }},
    });

}  // namespace
