#include "Tools/look/Life/Checks/Announcements.h"

#include <algorithm>

#include "Engine/Interface/Text.h"
#include "Engine/Scene/World.h"
#include "Scripts/UI/Notices/Notice.h"

namespace {

bool IsNumber(const std::string& words) {
  return std::ranges::any_of(words, [](char letter) { return letter >= '0' && letter <= '9'; });
}

std::string ToldBy(const SceneObject& notice) {
  std::string told;
  for (const Ref<Text>& text : notice.GetAllBelow<Text>())
    if (!IsNumber(text->GetText())) told += text->GetText() + " ";
  return told;
}

}  // namespace

std::map<std::string, std::string> Announcements::All() {
  std::map<std::string, std::string> all;
  for (const Ref<Notice>& notice : World::FindAll<Notice>()) {
    const std::string told = ToldBy(*notice->Object());
    bool saysThatItIsOver = told.find("Ended") != told.npos;
    if (notice->NoticeState() == Notice::NoticeComponentState::Expanded && !saysThatItIsOver)
      all[notice->Object()->Name()] = told;
  }
  return all;
}
