#pragma once

#include <memory>
#include <optional>
#include <string>

#include "Engine/Animation/Clip.h"
#include "Engine/Content/Asset.h"
#include "Engine/Data/Fields.h"
#include "Engine/Scene/SceneObject.h"

/// Plays single clips on its object, one at a time, without an animator. Hiding ends the clip.
class ClipAnimation : public Component {
  FIELDS(Component)

 public:
  /// Does nothing without a clip.
  void Play(std::shared_ptr<const Clip> clip, float speed = 1);
  void Play(const std::string& clip) { Play(Assets::Get<Clip>(clip)); }
  void PlayUnlessPlaying(const std::string& clip) {
    if (!IsPlaying()) Play(clip);
  }
  /// Leaves everything where it is.
  void Stop() { _player.reset(); }
  bool IsPlaying() const { return _player.has_value(); }

 protected:
  void Tick() override;
  void OnDeactivated() override { Stop(); }

 private:
  std::shared_ptr<const Clip> _clip;
  std::optional<ClipPlayer> _player;
  double _time = 0;
  float _speed = 1;
};
