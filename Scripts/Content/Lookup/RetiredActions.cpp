// Actions that no longer load anything, for sequences that still have them.

#include "Engine/Data/Register.h"
#include "Engine/Graphs/Graph.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Content/Lookup/Character2D.h"

namespace {

class LoadPropAssetBundle : public GraphAction {
  FIELDS(GraphAction, propGroup)

 public:
  void OnEnter(const Finisher& finish) override {
    DebugLog::LogWarning("[OBSOLETE] - LoadPropAssetBundle Action used in quest " +
                         GetGraph()->Object()->Name());
    finish();
  }

 private:
  std::string propGroup;
};
REGISTER(LoadPropAssetBundle)

class LoadCharacterAssetBundle : public GraphAction {
  FIELDS(GraphAction, character)

 public:
  void OnEnter(const Finisher& finish) override { finish(); }

 private:
  Characters character = Characters::None;
};
REGISTER(LoadCharacterAssetBundle)

}  // namespace
