#include "Scripts/App/Components/ClipAnimation.h"

#include <cmath>

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Scene/HookLists.h"
#include "Engine/Time/Clock.h"

REGISTER(ClipAnimation)

void ClipAnimation::Play(std::shared_ptr<const Clip> clip, float speed) {
  if (!clip) return;
  HookLists::Wake(*this);
  _player.emplace(clip, Object());
  _player->Pose(0);
  _clip = clip;
  _time = 0;
  _speed = speed;
  clip->MakeCalls(*Object(), -1, 0, false);
}

void ClipAnimation::Tick() {
  if (!_player) return HookLists::Rest(*this);
  std::shared_ptr<const Clip> clip = _clip;  // a call may hide the object
  double before = std::exchange(_time, _time + Clock::Delta() * _speed);
  bool isOver = !clip->loop && _time >= clip->length;
  if (isOver) _time = clip->length;
  bool repeats = clip->loop && clip->length > 0;
  _player->Pose(static_cast<float>(repeats ? std::fmod(_time, clip->length) : _time));
  if (isOver) _player.reset();
  clip->MakeCalls(*Object(), before, _time, clip->loop);
}

/// Plays one clip from its object's first frame on, until the object is hidden.
class PlayClip : public ClipAnimation {
  FIELDS(ClipAnimation, clip)

 protected:
  void OnStarted() override { Play(clip.Get()); }

 private:
  Asset<Clip> clip;
};
REGISTER(PlayClip)

/// Plays a random one of its clips whenever its object is shown.
class RandomAnimationOnEnable : public ClipAnimation {
  FIELDS(ClipAnimation, _animationsList)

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
