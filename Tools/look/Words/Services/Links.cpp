#include "Backend/Phone/LinkBox.h"
#include "Engine/App/Device.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Tools/look/Visit.h"

namespace {

const Words linkWords(
    "Links",
    {
        {"follow LINK", "as a second copy hands it over: follow bwk://inbox",
         [](Visit&, Arguments a) { LinkBox::Leave(a[0].text); }},
        {"browse ADDRESS", "the game opens it",
         [](Visit&, Arguments a) { Device::OpenLink(a[0].text); }},
        {"invite by sheet", "", [](Visit&, Arguments) { SDKManager::Instance()->NativeShare(); }},
        {"invite by mail", "",
         [](Visit&, Arguments) { SDKManager::Instance()->NativeShareViaEmail(); }},
        {"invite by message", "",
         [](Visit&, Arguments) { SDKManager::Instance()->NativeShareViaSMS(); }},
    });

}  // namespace
