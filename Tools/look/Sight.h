#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

class Control;
class Image;
class Text;

/// A text, a control or a blank image of the interface that is being shown, and where.
struct Sight {
  /// Without what is hidden or faded out.
  static std::vector<Sight> All();
  /// Those objects of a name, path or class that are neither hidden, faded out, nor off the screen.
  static std::vector<Ref<SceneObject>> Find(const std::string& path);
  /// Of an object of the world, which has no rectangle, only its being active is known.
  static bool IsSeen(const Ref<SceneObject>& object);
  /// What a text takes of its rectangle, in its own points.
  static Rect AreaOfLines(const Text& text);

  friend bool operator==(const Sight&, const Sight&) = default;

  /// Whether any of it is on the screen and within its masks.
  bool IsInView() const;
  /// Of a text, without its tags.
  std::string Wording() const;

  Ref<SceneObject> object;
  Ref<Text> text;  ///< one of these three
  Ref<Control> control;
  Ref<Image> blank;                       ///< opaque and white, for it has no picture
  Rect area;                              ///< in pixels; of a text, what its lines take
  Rect window{-1e5f, -1e5f, 2e5f, 2e5f};  ///< what the masks above it let through
  /// Of a text that lies on a card: what the card's frame leaves free, in pixels.
  std::optional<Rect> card;
  float alpha = 1;
  bool takesTouches = true;
  bool scrollsAcross = false, scrollsUpright = false;
  bool isInWorld = false;  ///< so the camera may leave it
};
