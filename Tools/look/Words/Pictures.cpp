#include <stdexcept>

#include <fmt/format.h>

#include "Engine/App/Device.h"
#include "Engine/Input/Latecomer.h"
#include "Engine/Input/ObjectPaths.h"
#include "Engine/Scene/World.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tools/look/ContactSheet.h"
#include "Tools/look/Flaws.h"
#include "Tools/look/Sight.h"
#include "Tools/look/Visit.h"

namespace {

/// Waits until texts and controls stand still. Some never do.
std::vector<Sight> SightsAtRest(Visit& visit) {
  constexpr int MostGlances = 8;
  constexpr double BetweenGlances = 0.15;
  while (World::FindAny<Latecomer>()) visit.Finger().Wait(BetweenGlances);
  std::vector<Sight> sights = Sight::All();
  for (int glance = 0; glance < MostGlances; ++glance) {
    visit.Finger().Wait(BetweenGlances);
    std::vector<Sight> former = std::exchange(sights, Sight::All());
    if (former == sights) break;
  }
  return sights;
}

/// Takes a picture, and notes the popups in it.
void Picture(Visit& visit, const std::string& name) {
  visit.Pictures().Add(name, Album::Picture());
  if (!UIManager::Exists()) return;
  for (const auto& popup : UIManager::Instance()->ActivePopups())
    visit.popups.insert(popup.Controller->Object()->Name());
}

bool IsExcused(const Visit& visit, const SceneObject& object) {
  for (const std::string& path : visit.excused) {
    for (const Ref<SceneObject>& excused : FollowPath(path + "/."))
      if (object.IsBelow(*excused)) return true;
  }
  return false;
}

void Inspect(Visit& visit, const std::string& name) {
  std::vector<Sight> sights = SightsAtRest(visit);
  bool isUpright = Device::GetTurn() == Device::Turn::Upright;
  for (const Sight& sight : sights) {
    std::string flaw = FlawOf(sight);
    if (!flaw.empty() && !IsExcused(visit, *sight.object))
      visit.NoteFault((isUpright ? "Upright: " : "On its side: ") + flaw);
  }
  Picture(visit, name + (isUpright ? ".upright" : ".side"));
  if (isUpright) visit.TryTaps();
}

std::string NumberedName(Visit& visit, const Argument& name) {
  return fmt::format("{:02}-{}", ++visit.stops, name.text);
}

void Stop(Visit& visit, Arguments words) {
  std::string name = NumberedName(visit, words[0]);
  for (int side = 0; side < 2; ++side) {
    Inspect(visit, name);
    Device::TurnScreen();
    visit.Finger().Wait(3 * Visit::Frame);
  }
}

void Shoot(Visit& visit, Arguments words) {
  visit.Finger().Wait(Visit::Frame);
  Picture(visit, words[0].text);
}

void ShootSheet(Visit& visit, Arguments words, bool square) {
  int count = words[1].Whole(), every = words[2].Whole();
  if (count < 1 || count > 100 || every < 1)
    throw std::runtime_error("A sheet has 1 to 100 pictures, at least one frame apart");
  ContactSheet sheet(count, square);
  for (int i = 0; i < count; ++i) {
    visit.Finger().Wait((i == 0 ? 1 : every) * Visit::Frame);
    if (Bitmap picture = Album::Picture(); !picture.IsEmpty()) sheet.Add(picture);
  }
  visit.Pictures().Add(words[0].text, sheet.Picture());
}

const Words pictureWords(
    "Pictures",
    {
        {"stop NAME", "checks and pictures the screen at rest, upright and on its side", Stop},
        {"desk stop NAME", "the same without turning it: for tools that are never upright",
         [](Visit& v, Arguments a) { Inspect(v, NumberedName(v, a[0])); }},
        {"excuse OBJECT", "from now on stops let it, and what is on it, be cut or off the screen",
         [](Visit& v, Arguments a) { v.excused.insert(a[0].text); }},
        {"shot NAME", "just a picture, of the next frame", Shoot},
        {"sheet NAME COUNT EVERY", "COUNT pictures, EVERY frames apart, on one sheet",
         [](Visit& v, Arguments a) { ShootSheet(v, a, false); }},
        {"boardsheet NAME COUNT EVERY", "the same of the screen's middle square",
         [](Visit& v, Arguments a) { ShootSheet(v, a, true); }},
    });

}  // namespace
