#include <string>
#include <vector>

#include "Engine/Data/Register.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/Data/Record/Completed.h"

namespace {

/// Shows some objects until a quest is completed and others after, so that popups show no character
/// whom the player has not met.
class ShownByQuest : public Component {
  FIELDS(Component, _quest, _before, _after)

 protected:
  void OnActivated() override {
    bool isDone = !PlayerPersistenceManager::Exists() || IsQuestCompleted(_quest);
    for (const Ref<SceneObject>& thing : _before) thing->SetActive(!isDone);
    for (const Ref<SceneObject>& thing : _after) thing->SetActive(isDone);
  }

 private:
  std::string _quest;
  std::vector<Ref<SceneObject>> _before, _after;
};
REGISTER(ShownByQuest)

}  // namespace
