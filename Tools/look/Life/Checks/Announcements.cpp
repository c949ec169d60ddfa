#include "Tools/look/Life/Checks/Announcements.h"

#include <algorithm>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scene/World.h"
#include "Scripts/UI/Notices/Notice.h"

namespace {

/// The mark of news goes when he has looked, and a finished cake when he has seen the next.
constexpr std::string_view Passing[] = {"hud_new", "cake_small_"};

bool IsPassing(const std::string& picture) {
  return std::ranges::any_of(Passing, [&](auto name) { return picture.starts_with(name); });
}

bool IsNumber(const std::string& words) {
  return std::ranges::any_of(words, [](char letter) { return letter >= '0' && letter <= '9'; });
}

std::string ToldBy(const SceneObject& notice) {
  std::string told;
  for (const Ref<Text>& text : notice.GetAllBelow<Text>())
    if (!IsNumber(text->GetText())) told += text->GetText() + " ";
  for (const Ref<Image>& image : notice.GetAllBelow<Image>())
    if (!IsPassing(image->GetSprite().Key())) told += image->GetSprite().Key() + " ";
  return told;
}

}  // namespace

std::map<std::string, std::string> Announcements::All() {
  std::map<std::string, std::string> all;
  for (const Ref<Notice>& notice : World::FindAll<Notice>()) {
    if (notice->NoticeState() == Notice::NoticeComponentState::Expanded)
      all[notice->Object()->Name()] = ToldBy(*notice->Object());
  }
  return all;
}
