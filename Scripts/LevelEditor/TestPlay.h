#pragma once

#include "Scripts/Board/Model/Levels/Level.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"

/// Plays the edited level in the level scene, which takes the desk's place until the play is left.
/// What the level becomes meanwhile is forgotten.
class TestPlay : public SceneSingleton<TestPlay> {
  FIELDS(SceneSingleton<TestPlay>, _desk)

 public:
  /// Nothing while no level is open, or one is played.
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
