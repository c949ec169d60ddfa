#include <string>

#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteKeys.h"

/// Passes values to the manager and all subscribers, as if they came from the makers.
class RemoteValuesCheck {
 public:
  static void Read(ContentCheck& check, const std::string& name, const Value& value) {
    const RemoteKey* key = RemoteKeys::FindFor(name);
    if (!key)
      return check.Complain(
          value, Format("there is no remote value {0}{1}", name, check.Hint("remote value", name)));
    check.About(value, [&] {
      ExperimentManager::Instance().Parse(*key, {{name, check.Write(value)}}, true);
    });
    if (value != "") check.Read("remote/" + name, value);  // an empty text sets nothing
  }
};

namespace {

const ContentNames remoteKeys("remote value", [] {
  std::set<std::string> all;
  for (const RemoteKey& key : RemoteKeys::All()) all.emplace(key.Name);
  return all;
});

/// Remote values by their names, such as the calendar has.
const ContentUse remoteValues("remote values", [](const Value& values) {
  for (const auto& [name, value] : values.Entries())
    RemoteValuesCheck::Read(*ContentCheck::Running(), name, value);
});

const ContentRule remoteDefaults("Remote values", [](ContentCheck& check) {
  if (auto values = Assets::Get<Value>("remoteConfigDefaults"))
    check.Read("remote values", *values);
});

}  // namespace
