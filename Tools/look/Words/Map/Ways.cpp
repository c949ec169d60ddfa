#include <stdexcept>

#include "Scripts/UI/Framework/UIManager.h"
#include "Tools/look/Visit.h"

namespace {

/// Waits for the next popup before each press: without one, the key asks to leave the game.
void ClosePopups(Visit& visit, Arguments) {
  constexpr int MostPresses = 20;
  for (int presses = 0;; ++presses) {
    visit.Finger().Wait(1);
    const auto& popups = UIManager::Instance()->ActivePopups();
    if (popups.empty()) return;
    std::string topmost(popups.back().Controller->GetClass().Name());
    if (presses == MostPresses) throw std::runtime_error("The back key does not close " + topmost);
    visit.Finger().Press("Escape");
  }
}

const Words wayWords(
    "Ways that many scripts go, so that a change of the game is mended in one place",
    {
        {"enter", "from the title to the map",
         [](Visit& v, Arguments) { v.Say("tap PlayButton  see MapHUD  gone Title"); }},
        {"clear", "closes popups with the back key, until no more come", ClosePopups},
        {"play", "from the map into the next level, one with a popup before it",
         [](Visit& v, Arguments) {
           v.Say("tap NextLevel  tap PreLevelPopupController/Play  ready");
         }},
    });

}  // namespace
