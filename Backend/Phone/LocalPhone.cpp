#include "Backend/Phone/LocalPhone.h"

#include <memory>
#include <stdexcept>

#include "Backend/Phone/PhoneApps.h"
#include "Engine/App/Links.h"
#include "Engine/Core/Reset.h"
#include "Engine/Storage/Settings.h"
#include "Scripts/App/Core/Guid.h"
#include "Scripts/Services/Android/Android.h"
#include "Scripts/Services/Android/AndroidUtils.h"

namespace {

std::unique_ptr<LocalPhone> localPhone;
const Reset resetLocalPhone([] { localPhone.reset(); });

}  // namespace

PhoneServices& PhoneServices::Instance() { return LocalPhone::Instance(); }

LocalPhone& LocalPhone::Instance() {
  if (!localPhone) localPhone = std::make_unique<LocalPhone>();
  return *localPhone;
}

LocalPhone::LocalPhone() {
  _activities.Install(AndroidActivityUtils::AndroidActivityClassSignature,
                      [this](const AndroidIntent& intent) { AskForPermissions(intent); });
  _activities.Install(Android::ActionApplicationDetailsSettings,
                      [this](const AndroidIntent&) { _permissions.OpenSettingsPage(); });
  _activities.Install(AndroidIntent::ActionSend, PhoneApps::Share);
  Device::SetLinkOpener(PhoneApps::Open);
}

void LocalPhone::Initialize(Listener listener) {
  _game = std::move(listener);
  _notifications.Start(_game.onLocalNotification);
}

std::string LocalPhone::AdvertisingId() const {
  constexpr const char* Key = "Phone.AdvertisingId";
  if (!Settings::Has(Key)) Settings::Set(Key, NewGuid());
  return Settings::GetText(Key);
}

const LocalPhone& LocalPhone::Answering() const {
  if (_isFailing) throw std::runtime_error("The system does not answer");
  return *this;
}

void LocalPhone::AskForPermissions(const AndroidIntent& intent) {
  const Value extras = intent.extras;
  PhonePermissions::Names names;
  for (const Value& name : extras[AndroidActivityUtils::EXTRAS_PERMISSIONS].Items())
    names.push_back(name.ToText());
  _permissions.Ask(names, [this](std::string json) {
    if (_game.onPermissionsResult) _game.onPermissionsResult(std::move(json));
  });
}
