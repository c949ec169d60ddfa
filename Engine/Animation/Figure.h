#pragma once

#include <deque>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Animation/FigureData.h"
#include "Engine/Drawing/Renderer.h"

/// A jointed figure made of sprites, which plays one animation of its file at a time and mixes from
/// each to the next. Stands with its feet at its object's place, in the world or in the interface.
class Figure : public Renderer {
  FIELDS(Renderer, _file, _animation, _mood, _timeScale)
  METHODS(PlayOnce, SetMood)

 public:
  using Call = std::function<void()>;

  const Asset<FigureData>& File() const { return _file; }
  void SetFile(const Asset<FigureData>& file);

  /// Replaces what plays and what is queued. `onEnd` is called at the end of each round. An
  /// animation that does not loop stays at its end if nothing is queued.
  void Play(std::string_view animation, bool loop = false, Call onEnd = {});
  /// Plays after what is already queued. A looping animation first ends its round, and continues
  /// for `delay` more seconds; any other stays at its end for that long.
  void Queue(std::string_view animation, bool loop = false, Call onEnd = {}, double delay = 0);
  /// Returns to the looping animation afterwards.
  void PlayOnce(std::string animation);
  /// Plays nothing: the figure stands as its rig does.
  void Clear() { Play(""); }

  /// Empty if nothing plays.
  std::string_view Playing() const;
  float LengthOf(std::string_view animation) const;
  /// Where the animation has moved the figure's feet, in the world.
  Vector3 FeetPosition() const;
  void SetTimeScale(float scale) { _timeScale = scale; }
  /// All parts that have a picture of this name show it, unless the animation says otherwise.
  void SetMood(std::string mood) { _mood = std::move(mood); }
  /// For all parts; null for the plain one.
  void SetMaterial(std::shared_ptr<const Material> material) { _material = std::move(material); }
  /// Shows the view for this direction of walking. Up is away from the viewer.
  void SetDirection(Vector2 direction);

  void Draw(Painter& painter) override;

 protected:
  void OnActivated() override;
  void LateTick() override;

 private:
  struct Turn {
    std::string animation;
    bool loop = false;
    Call onEnd;
    double delay = 0;
    bool isOver = false;
  };
  using Poses = std::vector<PartPose>;
  /// What a part shows: its old picture until the new one has been loaded.
  struct Shown {
    FigureView::Look look;
    Asset<Sprite> sprite, next;

    void Change(const FigureView::Look& wanted);
  };

  const FigureView& View() const;
  const FigureView::Animation* Find(std::string_view animation) const;
  void Begin();
  bool BeginNext(double elapsed);
  void EndRound(double length);
  Poses Pose() const;
  void MixIn(Poses& poses) const;

  Asset<FigureData> _file;
  std::string _animation, _mood;
  float _timeScale = 1;

  std::deque<Turn> _turns;  // the first one plays
  bool _isNextDue = false;  // only its delay is left
  double _time = 0;
  unsigned _beginnings = 0;
  Poses _from;  // where it stood when the animation began
  float _sinceChange = 0;
  enum class Side { Front, Side, Back } _side = Side::Front;
  bool _isMirrored = false;
  std::vector<Shown> _shown;  // one for each part
  std::shared_ptr<const Material> _material;
};
