#include "Tools/look/Script.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <functional>
#include <stdexcept>

#include "Engine/App/Device.h"
#include "Engine/Core/Format.h"
#include "Engine/Storage/Files.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Tools/look/ContactSheet.h"

namespace {

float Number(std::string_view text) {
  float number = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size())
    throw std::runtime_error(std::string(text) + " is no number");
  return number;
}

int Whole(std::string_view text) { return static_cast<int>(Number(text)); }

Vector2 Pair(std::string_view text, char between) {
  std::size_t at = text.find(between);
  if (at == std::string_view::npos)
    throw std::runtime_error(std::string(text) + " should be two numbers, as in 300" + between +
                             "400");
  return {Number(text.substr(0, at)), Number(text.substr(at + 1))};
}

/// An object by its name or path, or a point as people read it off a picture: from the upper left.
Fingertip::Spot Spot(const std::string& text) {
  if (text.find_first_not_of("0123456789,.") != std::string::npos) return text;
  Vector2 point = Pair(text, ',');
  return Vector2{point.x, Device::ScreenSize().y - point.y};
}

/// To the right and down, as on a picture.
Vector2 Way(const std::string& text) {
  Vector2 way = Pair(text, ',');
  return {way.x, -way.y};
}

}  // namespace

struct Command {
  using Words = const std::string*;

  const char* name;
  int words;
  const char* help;
  void (*play)(Script&, Words);

  static const Command All[];
};

const Command Command::All[] = {
    {"wait", 1, "wait SECONDS", [](Script& s, Words w) { s._finger.Wait(Number(w[0])); }},
    {"shot", 1, "shot NAME            writes NAME.png", [](Script& s, Words w) { s.Shoot(w[0]); }},
    {"sheet", 3, "sheet NAME COUNT EVERY  COUNT pictures, EVERY frames apart, on one sheet",
     [](Script& s, Words w) { s.ShootSheet(w[0], Whole(w[1]), Whole(w[2]), false); }},
    {"boardsheet", 3, "boardsheet NAME COUNT EVERY  the same of the screen's middle square",
     [](Script& s, Words w) { s.ShootSheet(w[0], Whole(w[1]), Whole(w[2]), true); }},
    {"tap", 1, "tap SPOT", [](Script& s, Words w) { s._finger.Tap(Spot(w[0])); }},
    {"press", 1, "press SPOT           the finger stays there",
     [](Script& s, Words w) { s._finger.Land(Spot(w[0])); }},
    {"move", 1, "move X,Y             moves the finger that stays, by pixels right and down",
     [](Script& s, Words w) { s._finger.MoveBy(Way(w[0]), 0.2); }},
    {"release", 0, "release", [](Script& s, Words) { s._finger.Leave(); }},
    {"drag", 2, "drag SPOT X,Y        press, move and release",
     [](Script& s, Words w) { s._finger.Drag(Spot(w[0]), Way(w[1])); }},
    {"wheel", 2, "wheel SPOT NOTCHES   away from the player",
     [](Script& s, Words w) { s._finger.Turn(Spot(w[0]), Number(w[1])); }},
    {"key", 1, "key NAME             Escape, A, F1, Left",
     [](Script& s, Words w) { s._finger.Press(w[0]); }},
    {"type", 1, "type TEXT", [](Script& s, Words w) { s._finger.Type(w[0]); }},
    {"turn", 0, "turn                 turns the screen on its side, and back",
     [](Script& s, Words) {
       Device::TurnScreen();
       s._finger.Wait(0.05);
     }},
    {"size", 1, "size WIDTHxHEIGHT    another screen",
     [](Script& s, Words w) {
       ScreenSize size(w[0]);
       s._engine.GetWindow().Resize(size.width, size.height);
       s._finger.Wait(0.05);
     }},
    {"notch", 0, "notch                gives the screen a notch, and takes it away",
     [](Script& s, Words) {
       Device::SetNotch(!Device::HasNotch());
       s._finger.Wait(0.05);
     }},
    {"language", 1, "language CODE        en, de, ja, ar",
     [](Script&, Words w) { Terms::SetLanguage(w[0]); }},
    {"cell", 1, "cell ROW,COLUMN      taps a cell of the board; 0,0 is the lower left one",
     [](Script& s, Words w) {
       Vector2 cell = Pair(w[0], ',');
       BoardFinger(s._finger).Tap(static_cast<int>(cell.x), static_cast<int>(cell.y));
     }},
    {"settle", 0, "settle               waits until the board takes a tap, or the level is over",
     [](Script& s, Words) { BoardFinger(s._finger).Settle(); }},
    {"auto", 1, "auto MOVES           taps good moves; ends as the finger leaves the last one",
     [](Script& s, Words w) { BoardFinger(s._finger).Play(Whole(w[0]), *s._careful); }},
    {"careless", 1, "careless MOVES       the same with any moves",
     [](Script& s, Words w) { BoardFinger(s._finger).Play(Whole(w[0]), *s._careless); }},
    {"moves", 1, "moves NUMBER         leaves the level so many moves",
     [](Script&, Words w) { BoardFinger::Level().CurrentSession()->SetMoves(Whole(w[0])); }},
};

std::string Script::Help() {
  std::string help;
  for (const Command& command : Command::All) help += std::string("  ") + command.help + '\n';
  return help;
}

void Script::Play(const std::vector<std::string>& words) {
  for (std::size_t at = 0; at < words.size();) {
    const std::string& name = words[at++];
    const Command* command = std::ranges::find(Command::All, name, &Command::name);
    if (command == std::end(Command::All))
      throw std::runtime_error("There is no command " + name + "; --help lists them");
    if (words.size() - at < static_cast<std::size_t>(command->words))
      throw std::runtime_error("Something is missing after " + name + ": " + command->help);
    command->play(*this, words.data() + at);
    at += static_cast<std::size_t>(command->words);
  }
}

void Script::Shoot(const std::string& name) { Write(name, NextPicture()); }

void Script::ShootSheet(const std::string& name, int count, int every, bool square) {
  if (count < 1 || count > 100 || every < 1)
    throw std::runtime_error("A sheet has 1 to 100 pictures, at least one frame apart");
  ContactSheet sheet(count, square);
  for (int i = 0; i < count; ++i) {
    for (int skipped = 1; i > 0 && skipped < every; ++skipped) _finger.Wait(1.0 / 60);
    sheet.Add(NextPicture());
  }
  Write(name, sheet.Picture());
}

Bitmap Script::NextPicture() {
  _engine.SetWatched(true);
  _finger.Wait(1.0 / 60);
  _engine.SetWatched(false);
  return _engine.GetWindow().Drawing().Capture();
}

void Script::Write(const std::string& name, const Bitmap& picture) {
  std::string path = _folder + "/" + name + ".png", problem;
  if (!Files::Write(path, EncodePng(picture), &problem))
    throw std::runtime_error("Can't write " + path + ": " + problem);
  std::puts(path.c_str());
  ++_shots;
}

ScreenSize::ScreenSize(const std::string& text) {
  Vector2 size = Pair(text, 'x');
  constexpr float Largest = 8192;
  if (!(std::min(size.x, size.y) >= 1 && std::max(size.x, size.y) <= Largest))
    throw std::runtime_error("No screen is " + text);
  width = static_cast<int>(size.x), height = static_cast<int>(size.y);
}
