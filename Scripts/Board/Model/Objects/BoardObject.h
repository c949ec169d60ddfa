#pragma once

#include <functional>
#include <string>

#include "Engine/Animation/Animator.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/Board/Model/Objects/HitStage.h"
#include "Scripts/Board/Model/PieceKinds.h"

class Board;
struct CollectEvent;

/// Base of pieces and of the objects under and over them. They can be hit and count for an
/// objective. A hit changes the grid at once, and is seen `visualDelay` later.
class BoardObject : public Component {
  FIELDS(Component, _contentID, _renderer, _animator, _stages)

 public:
  /// Higher rows are drawn over lower ones. The orders in between are free for use within a row.
  static constexpr int OrdersPerRow = 10;

  const std::string& ContentID() const { return _contentID; }
  virtual std::string GetObjectiveName() const { return _contentID; }
  /// Null if the object is not a `T`.
  template <class T>
  T* As() {
    return dynamic_cast<T*>(this);
  }

  /// Counts the object for its objective, once per life.
  virtual void RaiseCollectionEvent(float delay);
  void AnimatorTrigger(const std::string& trigger);
  /// Calls at once if there is no delay or the object is hidden. Does not call if it is hidden
  /// during the delay.
  void DelayCall(std::function<void()> callback, float delay);

  Ref<Board> GameBoard;
  bool IsDestroyed = false;

 protected:
  /// What has happened to the object, for its stages.
  struct StageCue {
    std::string_view on = "Hit";
    int layers = 1;  ///< before it happened
    float delay = 0;
    BoardPieceColor color = BoardPieceColor::NoColor;
  };

  void OnCreated() override;

  void BeginLife(Ref<Board> board);
  /// Where the object bursts, and from where it flies to its objective.
  virtual Vector3 PlaceOfBreaking() const { return Object()->Position(); }
  /// Raises the event under this object's id and from its place:
  ///   RaiseCollect({.Delay = delay, .SkipTween = true});
  void RaiseCollect(CollectEvent event) const;
  static void RaiseLayerRemoval();
  static void PlaySound(AudioIdentifier sound, float delay = 0);
  /// After the delay, ends what the animator plays and sets the trigger. The default is the
  /// object's own animator.
  void TriggerAfter(const std::string& trigger, float delay, Ref<Animator> animator = nullptr);
  /// Plays the template's stages that fit: PlayStages({.delay = visualDelay, .color = Info.Color});
  void PlayStages(const StageCue& cue);
  /// Called by a stage that changes the picture.
  virtual void ShowLayersLeft(int layers) {}
  void ShowPicture(const std::string& contentId);
  /// The content id with a number after it: "CAGE_BLOCKER_2".
  std::string NumberedID(int number) const { return _contentID + "_" + std::to_string(number); }
  /// Shows the picture for this many layers, or the last there is.
  void ShowLayers(int layers);
  /// Whether the running level still asks for objects of this id.
  bool IsObjective() const;
  static bool BoardWaitsForTap();

  std::string _contentID;
  Ref<SpriteRenderer> _renderer;
  Ref<Animator> _animator;
  std::vector<HitStage> _stages;
  bool _hasRaisedCollection = false;
  bool _matchedForThisTurn = false;

 private:
  void PlayStage(const HitStage& stage, const StageCue& cue);
  Task<> CallAfter(std::function<void()> callback, float delay);
};
