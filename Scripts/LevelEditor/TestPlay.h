#pragma once

#include "Scripts/Board/Model/Levels/Level.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"

/// Plays a copy of the edited level in the level scene, which replaces the desk until the play is
/// left.
class TestPlay : public SceneSingleton<TestPlay> {
  FIELDS(SceneSingleton<TestPlay>, _desk)

 public:
  /// Does nothing if no level is open, or if one is being played.
  static void Start();

 protected:
  void OnCreated() override;

 private:
  Task<> Begin();
  void OnBoardUnloaded(const LevelEditorBoardUnloadEvent&) { ReturnToDesk(); }
  void ReturnToDesk();

  Ref<SceneObject> _desk;
  std::shared_ptr<LevelProfile> _edited;  // while a copy of it is played
  LevelVariant _variant = LevelVariant::BASE;
};
