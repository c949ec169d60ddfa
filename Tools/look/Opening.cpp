#include "Tools/look/Opening.h"

#include <stdexcept>

#include "Tools/look/Visit.h"

Ref<PopupController> OpenPopup(Visit& visit, const Class& type, PopupOptions options) {
  std::string name(type.Name());
  visit.Await([] { return UIManager::Exists() ? "" : "The game has no interface"; });
  auto answer = std::make_shared<std::optional<Ref<PopupController>>>();
  UIManager::Instance()->OpenPopup(type, std::move(options),
                                   [answer](Ref<PopupController> popup) { *answer = popup; });
  visit.Await([&] { return answer->has_value() ? "" : name + " does not come"; });
  if (!answer->value()) throw std::runtime_error(name + " cannot be opened");
  return answer->value();
}
