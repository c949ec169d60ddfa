#include "Engine/App/Device.h"
#include "Engine/Text/Terms.h"
#include "Tools/look/Visit.h"

namespace {

void Resize(Visit& visit, Vector2 size) {
  visit.GetEngine().GetWindow().Resize(static_cast<int>(size.x), static_cast<int>(size.y));
  visit.Finger().Wait(3 * Visit::Frame);
}

void Turn(Visit& visit, Arguments) {
  Resize(visit, {Device::ScreenSize().y, Device::ScreenSize().x});
}

void Notch(Visit& visit, Arguments) {
  Device::SetNotch(!Device::HasNotch());
  visit.Finger().Wait(3 * Visit::Frame);
}

const Words screenWords("The screen",
                        {
                            {"turn", "on its side, and back", Turn},
                            {"size SIZE", "another one: 1536x2048",
                             [](Visit& v, Arguments a) { Resize(v, a[0].ScreenSize()); }},
                            {"notch", "gives it a notch, and takes it away", Notch},
                            {"device speaks CODE", "ja-JP; before the first frame of a start",
                             [](Visit&, Arguments a) { Device::SetLanguage(a[0].text); }},
                            {"language CODE", "en, de, ja, ar",
                             [](Visit&, Arguments a) { Terms::SetLanguage(a[0].text); }},
                        });

}  // namespace
