#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Core/Utilities/SkeletonAnimationData.h"
#include "Scripts/SeasonPass/SeasonPassEventConfig.h"

class Figure;

/// The tailor in the outfit that a chase prize brings. A picture replaces him if the outfit's
/// figure is not there, and a secret one if the player owns the outfit already.
class SkeletonCharacterFallbackComponent : public Component {
  FIELDS(Component, _skeletonCharacterId, _fallbackImage, _mysteriousHamsterImage, _skeletonAnchor,
         _skeletonAnimData, _startingAnimationName)

 public:
  void Init(const SeasonPassEventConfig::LevelData& prize);
  const Ref<Image>& FallbackImage() const { return _fallbackImage; }
  const Ref<Figure>& SkeletonCharacter() const { return _skeletonCharacter; }
  /// Logs an error if the character lacks the animation.
  void SetAnimation(const std::string& name, bool loop);

 private:
  /// The content id of the outfit's figure; empty without one.
  std::string FindCharacter(const SeasonPassEventConfig::LevelData& prize) const;
  bool MakeCharacter(const std::string& itemId);
  void Animate();

  std::string _skeletonCharacterId;  // for a theme whose outfit has no figure of its own
  Ref<Image> _fallbackImage, _mysteriousHamsterImage;
  Ref<SceneObject> _skeletonAnchor;
  std::vector<SkeletonAnimationData> _skeletonAnimData;  // played one after another
  std::string _startingAnimationName;                    // if no list is given
  Ref<Figure> _skeletonCharacter;
};
