#include "Tools/look/Life/Figures/Homecomings.h"

#include <algorithm>
#include <map>
#include <utility>

#include "Engine/Core/Format.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tools/look/Life/Figures/Moment.h"

namespace {

bool IsAway() {
  return !GameSceneManager::Exists() ||
         GameSceneManager::Instance()->CurrentSceneType() != SceneType::MapScene ||
         CakeDecoratorEventManager::SceneIsLoaded();
}

/// Whether the popup is welcome, or the player has asked for it by winning.
bool IsExpected(std::string_view popup) {
  constexpr std::string_view names[] = {"Reward", "Bonus", "Prize", "Calendar", "PreLevelPopup"};
  return std::ranges::any_of(names, [&](auto name) { return popup.find(name) != popup.npos; });
}

}  // namespace

void Homecomings::LookAt(bool isAtHome) {
  if (IsAway()) {
    _isOnTheWay = true;
    _hasAsked = false;
    _popups.clear();
    _known.clear();
  } else if (_isOnTheWay && isAtHome) {
    _isOnTheWay = false;
    _all.push_back({Moment::Now(), std::exchange(_popups, {})});
  } else if (_isOnTheWay) {
    for (const auto& popup : UIManager::Instance()->ActivePopups())
      Notice(std::string(popup.Controller->GetClass().Name()));
  }
}

void Homecomings::Notice(const std::string& popup) {
  if (std::ranges::count(_known, popup) > 0) return;
  _known.push_back(popup);
  bool isLesson = FTUEManager::Instance()->InFtueSequence();
  if (!std::exchange(_hasAsked, false) && !isLesson && !IsExpected(popup)) _popups.push_back(popup);
}

void Homecomings::NotePress(std::string_view control) {
  constexpr std::string_view waysOut[] = {"Close", "Continue", "Okay", "Claim", "Collect"};
  _hasAsked = !control.starts_with("Popup_") &&  // the whole popup takes the tap
              std::ranges::none_of(waysOut, [&](auto way) { return control.ends_with(way); });
}

void Homecomings::WriteTo(std::ostream& text) const {
  std::map<std::size_t, int> countsByPopups;
  for (const Homecoming& each : _all) ++countsByPopups[each.popups.size()];
  for (const auto& [popups, count] : countsByPopups) text << Format("  {0}: {1}\n", popups, count);
  for (const Homecoming& each : _all) {
    if (each.popups.empty()) continue;
    text << "  " << each.when << ':';
    for (const std::string& popup : each.popups) text << ' ' << popup;
    text << '\n';
  }
}
