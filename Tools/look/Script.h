#pragma once

#include <string>
#include <vector>

#include "Engine/App/Engine.h"
#include "Engine/Drawing/Bitmap.h"
#include "Engine/Input/Fingertip.h"
#include "Scripts/LevelEditor/Players/BoardPlayer.h"

/// Plays a list of words such as `tap Play wait 0.5 shot map` in an engine: touches, keys and time,
/// and pictures of what is seen. Throws std::runtime_error with a plain sentence for what cannot be
/// done.
class Script {
 public:
  /// One line for each word that it knows.
  static std::string Help();

  /// Pictures go to `folder`.
  Script(Engine& engine, std::string folder) : _engine(engine), _finger(engine), _folder(folder) {}

  void Play(const std::vector<std::string>& words);
  void Shoot(const std::string& name);
  /// `count` pictures, `every` frames apart, side by side; with `square` only their middles.
  void ShootSheet(const std::string& name, int count, int every, bool square);
  int Shots() const { return _shots; }

 private:
  friend struct Command;
  Bitmap NextPicture();
  void Write(const std::string& name, const Bitmap& picture);

  Engine& _engine;
  Fingertip _finger;
  std::unique_ptr<BoardPlayer> _careful = BoardPlayer::Create(PlayerKind::Careful, 1);
  std::unique_ptr<BoardPlayer> _careless = BoardPlayer::Create(PlayerKind::Careless, 1);
  std::string _folder;
  int _shots = 0;
};

/// "1080x1920", in pixels.
struct ScreenSize {
  explicit ScreenSize(const std::string& text);
  int width = 0, height = 0;
};
