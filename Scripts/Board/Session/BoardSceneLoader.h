#pragma once

#include "Scripts/App/Core/Singletons.h"

/// Shows and hides the level scene's board. Exists only while the scene is loaded.
class BoardSceneLoader : public SceneSingleton<BoardSceneLoader> {
  FIELDS(SceneSingleton<BoardSceneLoader>, _boardOjectParent, _uiScrimParent)

 public:
  void LoadBoard() { _boardOjectParent->SetActive(true); }
  void UnloadBoard();
  const Ref<SceneObject>& UIScrimParent() const { return _uiScrimParent; }

 protected:
  void OnCreated() override { _boardOjectParent->SetActive(false); }

 private:
  Ref<SceneObject> _boardOjectParent, _uiScrimParent;
};
