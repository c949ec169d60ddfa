#pragma once

#include <functional>
#include <map>
#include <string>

#include "Scripts/Services/Hosted/PhoneServices.h"

/// Who on the phone takes which intent.
class PhoneActivities : public ActivityService {
 public:
  using App = std::function<void(const AndroidIntent&)>;

  /// For an action or an activity's class, in the place of who took it so far; none uninstalls.
  void Install(const std::string& name, App app) { _apps[name] = std::move(app); }

  bool Resolves(const AndroidIntent& intent) const override { return Find(intent) != nullptr; }
  void Start(const AndroidIntent& intent) override;
  bool IsGameCovered() const override;

 private:
  const App* Find(const AndroidIntent& intent) const;

  std::map<std::string, App> _apps;
};
