#include <cmath>
#include <optional>

#include "Engine/Animation/Clip.h"
#include "Engine/Content/Asset.h"
#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Time/Clock.h"

namespace {

/// Plays single clips on its object, without an animator.
class ClipPlaying : public Component {
  FIELDS(Component)

 protected:
  void Play(std::shared_ptr<const Clip> clip) {
    if (!clip) return;
    _player.emplace(clip, Object());
    _player->Pose(0);
    _clip = clip;
    _time = 0;
    clip->MakeCalls(*Object(), -1, 0, false);
  }
  void Tick() override {
    if (!_player) return;
    std::shared_ptr<const Clip> clip = _clip;  // a call may hide the object
    double before = std::exchange(_time, _time + Clock::Delta());
    bool isOver = !clip->loop && _time >= clip->length;
    if (isOver) _time = clip->length;
    bool repeats = clip->loop && clip->length > 0;
    _player->Pose(static_cast<float>(repeats ? std::fmod(_time, clip->length) : _time));
    if (isOver) _player.reset();
    clip->MakeCalls(*Object(), before, _time, clip->loop);
  }
  void OnDeactivated() override { _player.reset(); }

 private:
  std::shared_ptr<const Clip> _clip;
  std::optional<ClipPlayer> _player;
  double _time = 0;
};

}  // namespace

/// Plays one clip from its object's first frame on, until the object is hidden.
class PlayClip : public ClipPlaying {
  FIELDS(ClipPlaying, clip)

 protected:
  void OnStarted() override { Play(clip.Get()); }

 private:
  Asset<Clip> clip;
};
REGISTER(PlayClip)

/// Plays one of its clips, by chance, whenever its object is shown.
class RandomAnimationOnEnable : public ClipPlaying {
  FIELDS(ClipPlaying, _animationsList)

 protected:
  void OnActivated() override {
    if (_animationsList.empty()) return;
    int pick = Chance::Range(0, static_cast<int>(_animationsList.size()));
    Play(_animationsList[static_cast<std::size_t>(pick)].Get());
  }

 private:
  std::vector<Asset<Clip>> _animationsList;
};
REGISTER(RandomAnimationOnEnable)
