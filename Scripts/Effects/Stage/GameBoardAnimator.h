#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Data/Enum.h"
#include "Engine/Scene/SceneObject.h"

class Animator;
class PooledItem;
struct AnimatorEvent;
struct Sprite;

ENUM(GameFeedbackTextOptions, Invalid_Feedback_Item, MatchFeedback_Collectible = 70)

/// Pooled feedback over the board. Takes its pictures from the pools, plays one animator state, and
/// gives them back.
class GameBoardAnimator : public Component {
 public:
  struct RendererInfo {
    std::string RendererName;  ///< in the board's pools
    RECORD(RendererName)
  };
  struct AudioInfo {
    float playbackDelay = 0;
    RECORD(playbackDelay)
  };
  /// One kind of feedback. `name`, `audioList` and `AdditionalText` are notes of its author.
  struct TextInfo {
    std::string name;
    GameFeedbackTextOptions feedbackID{};
    std::string triggerName;
    std::vector<RendererInfo> rendererInfo;
    std::vector<AudioInfo> audioList;
    GameFeedbackTextOptions AdditionalText{};
    RECORD(name, feedbackID, triggerName, rendererInfo, audioList, AdditionalText)
  };

 private:
  FIELDS(Component, _textInfo)

 public:
  /// A `customSprite` replaces the first picture of each renderer, with `shadow` also the second.
  /// `onComplete` is called even if the option cannot be shown.
  void Init(GameFeedbackTextOptions option, const Asset<Sprite>& customSprite,
            std::function<void()> onComplete, bool shadow);
  /// Starts the renderers that are trails.
  void InitCollectibleTrail(const Vector3& startPosition, const Vector3& destination,
                            const Vector3& center, const std::function<void()>& onTweenEnds);
  void DestroyObject();

 protected:
  void OnCreated() override;

 private:
  /// Logs an error and returns null if the option is missing or has no trigger.
  const TextInfo* InfoOf(GameFeedbackTextOptions option) const;
  void AddRenderer(const std::string& name, const Asset<Sprite>& customSprite, bool shadow);
  void OnAnimatorEvent(const AnimatorEvent& event);

  std::vector<TextInfo> _textInfo;
  std::vector<Ref<PooledItem>> _rendererObjects;
  Ref<Animator> _animator;
  std::function<void()> _completeCallback;
};
