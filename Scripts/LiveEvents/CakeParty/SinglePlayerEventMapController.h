#pragma once

#include "Engine/Content/Template.h"
#include "Engine/Graphs/Graph.h"
#include "Scripts/Map/Decorations/ProgressionPropGroup.h"

struct MapSceneLoadedEvent;
struct RefreshEventMapEvent;

/// The scene of the Cake Party. `CakeIndex` chooses a cake, which has a look for each number of won
/// levels. The characters around it follow a graph, which gets the result of each level.
class SinglePlayerEventMapController : public Component {
  FIELDS(Component, _characterController, _eventProps, _fallbackPropGroup, _propGroupParent,
         _failSequence)

 protected:
  void OnCreated() override;
  void OnDeactivated() override;

 private:
  static int GetLevelProgress();
  void ChoosePropGroup();
  void SetupPropGroup(const Asset<Template>& propGroup);

  void OnMapSceneLoaded(const MapSceneLoadedEvent& event);
  void OnRefreshEventMap(const RefreshEventMapEvent& event);
  void ShowWin(int configIdx);
  Task<> PlayFailSequence();
  Task<> TakeCakeAway();
  void TriggerProp(int index, const std::string& trigger);

  Ref<Graph> _characterController;
  std::vector<std::string> _eventProps;  // templates of the ladder's bundle, by `CakeIndex`
  Asset<Template> _fallbackPropGroup;
  Ref<SceneObject> _propGroupParent;
  Asset<Template> _failSequence;

  Ref<ProgressionPropGroup> _propGroup;
  int _currentLevelProgress = 0;  // won levels, as last shown
  bool _isFalling = false;        // the cake of a lost level
};
