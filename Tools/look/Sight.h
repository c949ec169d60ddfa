#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

class Control;
class Image;
class Text;

/// A text, control or blank image that the interface shows, and where.
struct Sight {
  /// All that are neither hidden nor faded out.
  static std::vector<Sight> All();
  /// Those objects of a name, path or class that are neither hidden, faded out, nor off the screen.
  static std::vector<Ref<SceneObject>> Find(const std::string& path);
  /// An object of the world has no rectangle, and counts as seen while it is active.
  static bool IsSeen(const Ref<SceneObject>& object);
  /// What a text fills of its rectangle, in its own points.
  static Rect AreaOfLines(const Text& text);

  friend bool operator==(const Sight&, const Sight&) = default;

  /// Whether any of it is on the screen and within its masks.
  bool IsInView() const;
  /// A text's words, without tags.
  std::string Wording() const;

  Ref<SceneObject> object;
  Ref<Text> text;  ///< one of these three is set
  Ref<Control> control;
  Ref<Image> blank;                       ///< opaque and white, because it has no picture
  Rect area;                              ///< in pixels; for a text, the area of its lines
  Rect window{-1e5f, -1e5f, 2e5f, 2e5f};  ///< what the masks above it let through
  /// For a text on a card: the area inside the card's frame.
  std::optional<Rect> card;
  float alpha = 1;
  bool takesTouches = true;
  bool scrollsAcross = false, scrollsUpright = false;
  bool isInWorld = false;  ///< so the camera may look elsewhere
};
