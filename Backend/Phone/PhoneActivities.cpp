#include "Backend/Phone/PhoneActivities.h"

#include <stdexcept>

#include "Backend/Phone/PhoneAdvertisement.h"
#include "Backend/Phone/PhoneSheet.h"

const PhoneActivities::App* PhoneActivities::Find(const AndroidIntent& intent) const {
  auto app = _apps.find(intent.activityClass.empty() ? intent.action : intent.activityClass);
  return app != _apps.end() && app->second ? &app->second : nullptr;
}

void PhoneActivities::Start(const AndroidIntent& intent) {
  const App* app = Find(intent);
  if (!app) throw std::runtime_error("No activity found to handle the intent");
  (*app)(intent);
}

bool PhoneActivities::IsGameCovered() const {
  return PhoneSheet::IsOpen() || PhoneAdvertisement::IsPlaying();
}
