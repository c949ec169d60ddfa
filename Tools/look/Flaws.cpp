#include "Tools/look/Flaws.h"

#include <algorithm>
#include <iterator>
#include <sstream>

#include "Engine/App/Device.h"
#include "Engine/Core/Format.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/PlacedText.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Tools/look/Sight.h"

namespace {

constexpr float PixelsOfGrace = 2, WidestLine = 8;
/// Lines are higher than their letters: this share of the letters' size may stand out.
constexpr float AirOfLines = 0.3f;
/// Texts with this many words are read, not just recognised.
constexpr std::ptrdiff_t WordsToRead = 3;
/// The smallest letters that are easy to read, in pixels, on a screen of 1080 x 1920. A phone on
/// its side is held nearer.
constexpr float SmallestUpright = 30, SmallestOnItsSide = 21;

std::string PathOf(const Ref<SceneObject>& object, int depth = 4) {
  bool goesOn = depth > 1 && object->Parent();
  return (goesOn ? PathOf(object->Parent(), depth - 1) + "/" : "") + object->Name();
}

/// Scrolled content may pass under masks and notches, if its window is on the screen.
bool StandsOut(const Sight& sight, Rect area, Rect frame) {
  Rect shown = area.Common(sight.window);
  Vector2 screen = Device::ScreenSize();
  if (sight.scrollsAcross) {
    area.x = shown.x, area.width = shown.width;
    frame.x = 0, frame.width = screen.x;
  }
  if (sight.scrollsUpright) {
    area.y = shown.y, area.height = shown.height;
    frame.y = 0, frame.height = screen.y;
  }
  Rect room = frame.Grown(PixelsOfGrace);
  bool isScrolledAway = area.width <= 0 || area.height <= 0;
  return !isScrolledAway && !(room.Contains(area.Low()) && room.Contains(area.High()));
}

bool BreaksAWord(const PlacedText& layout) {
  const ShapedText& text = layout.Text();
  return std::ranges::any_of(layout.Lines(), [&](const TextLine& line) {
    return line.next < text.Length() &&
           std::ranges::find(text.words, line.next, &ShapedText::Word::end) == text.words.end();
  });
}

/// The area of a text's lines without the air above and below them.
Rect AreaOfLetters(const Sight& sight, const PlacedText& layout) {
  float air = sight.area.height * AirOfLines * layout.UsedSize() / layout.Size().y;
  return {sight.area.x, sight.area.y + air / 2, sight.area.width, sight.area.height - air};
}

std::ptrdiff_t CountWords(const std::string& wording) {
  std::istringstream stream(wording);
  return std::count_if(std::istream_iterator<std::string>(stream), {}, [](const std::string& word) {
    return std::ranges::any_of(word, [](unsigned char letter) { return letter > '9'; });
  });
}

bool LiesOnFrame(const Sight& sight, const Rect& letters) {
  if (!sight.card) return false;
  Rect room = sight.card->Grown(PixelsOfGrace);
  return !(room.Contains(letters.Low()) && room.Contains(letters.High()));
}

/// Only for texts on popups. Those of the map and the board are mere labels.
std::string SmallnessOf(const Sight& sight, const PlacedText& layout) {
  if (!sight.object->GetAbove<PopupController>() || CountWords(sight.Wording()) < WordsToRead)
    return {};
  const SceneObject& object = *sight.object;
  Vector2 height =
      Elements::ToScreen(object, {0, layout.UsedSize()}) - Elements::ToScreen(object, {});
  Vector2 screen = Device::ScreenSize();
  bool isUpright = screen.x < screen.y;
  float smallest = isUpright ? SmallestUpright * std::min(screen.x / 1080, screen.y / 1920)
                             : SmallestOnItsSide * std::min(screen.x / 1920, screen.y / 1080);
  float pixels = height.Length();
  if (pixels > smallest - 0.5f) return {};
  return Format("is too small to read: {0:0} pixels, not {1:0}", pixels, smallest);
}

std::string FlawOfText(const Sight& sight) {
  if (sight.object->GetAbove<TextField>()) return {};  // what is typed moves within its field
  const auto& layout = dynamic_cast<const PlacedText&>(sight.text->GetLayout());
  Vector2 place{layout.Box().width, layout.Box().height}, size = layout.Size();
  if (sight.Wording().find("{0") != std::string::npos) return "has a gap that nothing fills";
  if (std::ranges::any_of(layout.Lines(), &TextLine::hasDots)) return "is cut short";
  if (BreaksAWord(layout)) return "is cut in the middle of a word";
  if ((place.x > 0 && size.x > place.x + 1) ||
      (place.y > 0 && size.y > place.y + AirOfLines * layout.UsedSize())) {
    return Format("overflows its place: {0:0} x {1:0} in {2:0} x {3:0}", size.x, size.y, place.x,
                  place.y);
  }
  if (!sight.IsInView()) return {};  // still off the screen
  Rect letters = AreaOfLetters(sight, layout);
  if (StandsOut(sight, letters, sight.window)) return "is cut by a mask";
  if (!sight.isInWorld && StandsOut(sight, letters, Device::SafeArea()))
    return "is cut by the edge of the screen";
  if (LiesOnFrame(sight, letters)) return "lies on the frame of its card";
  return SmallnessOf(sight, layout);
}

std::string FlawOfControl(const Sight& sight) {
  if (!sight.takesTouches || sight.isInWorld) return {};
  Rect screen = Device::SafeArea(), reach = sight.area.Grown(PixelsOfGrace);
  bool isBackdrop = reach.Contains(screen.Low()) && reach.Contains(screen.High());
  return !isBackdrop && StandsOut(sight, sight.area, screen) ? "is off the screen" : "";
}

/// Thin white lines are intended.
std::string FlawOfBlank(const Sight& sight) {
  Rect seen = sight.area.Common(sight.window).Common(Rect::Between({}, Device::ScreenSize()));
  bool isBox = std::min(seen.width, seen.height) > WidestLine;
  return isBox ? "is a white box, for it has no picture" : "";
}

}  // namespace

std::string FlawOf(const Sight& sight) {
  std::string flaw = sight.text    ? FlawOfText(sight)
                     : sight.blank ? FlawOfBlank(sight)
                                   : FlawOfControl(sight);
  if (flaw.empty()) return {};
  if (sight.blank) return Format("The image {0} {1}", PathOf(sight.object), flaw);
  if (sight.control) return Format("The control {0} {1}", PathOf(sight.object), flaw);
  return Format("The text {0} (\"{1}\") {2}", PathOf(sight.object), sight.Wording(), flaw);
}
