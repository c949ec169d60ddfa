#include "Scripts/LevelFlow/LevelLook.h"

#include "Engine/Content/ContentCheck.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"

namespace {

const ContentRule levelLooks("LevelLooks", [](ContentCheck& check) {
  auto looks = Assets::Get<Value>("LevelLooks");
  if (!looks) return;
  for (const auto& [name, look] : looks->Entries()) {
    if (!ParseEnum<LevelLook>(name)) check.Complain(look, "there is no look " + name);
    check.Expect("sprite", look["sprites"]);
    check.Expect("text style", look["styles"]);
  }
});

/// The name that replaces a plain picture or text style. Empty if it stays.
std::string Replacement(LevelLook look, const char* kind, const std::string& plain) {
  auto looks = Assets::Get<Value>("LevelLooks");
  return looks ? (*looks)[ToText(look)][kind][plain].ToText() : "";
}

}  // namespace

LevelLook LookOfLevel(int levelId, MetaGameMode mode) {
  bool isExtreme = MetaGameModeUtils::IsExtremeDisplayableMetaMode(mode) &&
                   LevelManager::IsExtremeLevel(levelId);
  if (!HasAny(mode, MetaGameMode::TLL) && (isExtreme || LevelManager::IsHardLevel(levelId)))
    return LevelLook::Hard;
  return HasAny(mode, MetaGameMode::LEAGUE) ? LevelLook::Cupcake : LevelLook::Plain;
}

std::string SpriteIn(LevelLook look, const std::string& plainSprite) {
  std::string sprite = Replacement(look, "sprites", plainSprite);
  return sprite.empty() ? plainSprite : sprite;
}

void DressIn(LevelLook look, const Ref<SceneObject>& popup) {
  for (const Ref<Image>& image : popup->GetAllBelow<Image>(true)) {
    std::string sprite = Replacement(look, "sprites", image->GetSprite().Key());
    if (!sprite.empty()) image->SetSprite(Asset<Sprite>(sprite));
  }
  for (const Ref<Text>& text : popup->GetAllBelow<Text>(true)) {
    std::string style = Replacement(look, "styles", text->StyleName());
    if (!style.empty()) text->SetStyle(style);
  }
}
