#pragma once

#include <functional>
#include <string>

#include "Engine/Animation/Animator.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/Board/Model/Objects/HitStage.h"
#include "Scripts/Board/Model/PieceKinds.h"

class Board;
struct CollectEvent;

/// What pieces have in common with the things under and over them: they can be hit and count for
/// an objective. A hit changes the grid at once; its `visualDelay` says how much later it is seen.
class BoardObject : public Component {
  FIELDS(Component, _contentID, _renderer, _animator, _stages)

 public:
  /// Higher rows are drawn over lower ones; what lies between these steps is for one row to use.
  static constexpr int OrdersPerRow = 10;

  const std::string& ContentID() const { return _contentID; }
  virtual std::string GetObjectiveName() const { return _contentID; }
  /// This object as one of its derived classes or interfaces; null when it is none.
  template <class T>
  T* As() {
    return dynamic_cast<T*>(this);
  }

  /// Counts it for its objective, once a life.
  virtual void RaiseCollectionEvent(float delay);
  void AnimatorTrigger(const std::string& trigger);
  /// At once without a delay, or on a hidden object; never when it is hidden meanwhile.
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
  /// Where its burst is seen, and from where it flies to its objective.
  virtual Vector3 PlaceOfBreaking() const { return Object()->Position(); }
  /// Raises the event under this object's id and from its place:
  ///   RaiseCollect({.Delay = delay, .SkipTween = true});
  void RaiseCollect(CollectEvent event) const;
  static void RaiseLayerRemoval();
  static void PlaySound(AudioIdentifier sound, float delay = 0);
  /// After the delay the animator, its own if none is given, ends what it plays and gets the
  /// trigger.
  void TriggerAfter(const std::string& trigger, float delay, Ref<Animator> animator = nullptr);
  /// Shows what the template lists: PlayStages({.delay = visualDelay, .color = Info.Color});
  void PlayStages(const StageCue& cue);
  /// For a stage that changes the picture.
  virtual void ShowLayersLeft(int layers) {}
  void ShowPicture(const std::string& contentId);
  /// The content id with a number after it: "CAGE_BLOCKER_2".
  std::string NumberedID(int number) const { return _contentID + "_" + std::to_string(number); }
  /// The picture of that id; with more layers than there are pictures, the last of these.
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
