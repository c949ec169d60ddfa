#include "Engine/Data/Register.h"
#include "Engine/Drawing/Sprite.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/Data/Record/CompletedQuests.h"

namespace {

/// One picture until a quest is done and another one from then on; without one, nothing is there.
/// So nobody looks out of a popup whom the player has not met yet.
class PictureByQuest : public Component {
  FIELDS(Component, _quest, _before, _after)

 protected:
  void OnCreated() override {
    const Asset<Sprite>& picture = IsMet() ? _after : _before;
    Object()->SetActive(!picture.Key().empty());
    Get<Image>()->SetSprite(picture);
  }

 private:
  bool IsMet() const { return !PlayerPersistenceManager::Exists() || IsQuestCompleted(_quest); }

  std::string _quest;
  Asset<Sprite> _before, _after;
};
REGISTER(PictureByQuest)

}  // namespace
