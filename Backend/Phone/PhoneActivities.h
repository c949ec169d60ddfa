#pragma once

#include <functional>
#include <map>
#include <string>

#include "Scripts/Services/Hosted/PhoneServices.h"

/// The phone's apps, by the intents that they take.
class PhoneActivities : public ActivityService {
 public:
  using App = std::function<void(const AndroidIntent&)>;

  /// Replaces the app for an action or an activity's class. An empty `app` uninstalls.
  void Install(const std::string& name, App app) { _apps[name] = std::move(app); }

  bool Resolves(const AndroidIntent& intent) const override { return Find(intent) != nullptr; }
  void Start(const AndroidIntent& intent) override;
  bool IsGameCovered() const override;

 private:
  const App* Find(const AndroidIntent& intent) const;

  std::map<std::string, App> _apps;
};
