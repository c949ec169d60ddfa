#include "Tools/look/Life/Checks/Announcements.h"

#include <algorithm>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scene/World.h"
#include "Scripts/UI/Notices/Notice.h"

std::set<std::string> Announcements::All() {
  std::set<std::string> all;
  for (const Ref<Notice>& notice : World::FindAll<Notice>()) {
    if (notice->NoticeState() != Notice::NoticeComponentState::Expanded) continue;
    std::string told(notice->GetClass().Name());
    for (const Ref<Text>& text : notice->Object()->GetAllBelow<Text>()) {
      const std::string& words = text->GetText();
      bool isNumber = std::ranges::any_of(words, [](char c) { return c >= '0' && c <= '9'; });
      if (!isNumber && text->IsActive()) told += " \"" + words + "\"";
    }
    for (const Ref<Image>& image : notice->Object()->GetAllBelow<Image>())
      if (image->IsActive() && image->GetSprite()) told += " " + image->GetSprite().Key();
    all.insert(told);
  }
  return all;
}
