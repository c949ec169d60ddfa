#include "Tools/look/Answers.h"

#include <algorithm>
#include <functional>
#include <optional>
#include <stdexcept>

#include <sys/wait.h>
#include <unistd.h>

#include "Backend/LocalBackend.h"
#include "Backend/Phone/PhoneAdvertisement.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Drawing/SilentDrawDevice.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Scene/World.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Tools/look/Edges.h"
#include "Tools/look/Sight.h"
#include "Tools/look/Visit.h"

namespace {

/// What a player sees and hears for a moment, as comparable numbers.
struct Impression {
  std::size_t seen = 0, wanted = 0;
  int heard = 0;  // sounds that have begun; 0 if sounds are not built
  friend bool operator==(const Impression&, const Impression&) = default;
};

/// Hashes all triangles in place of drawing them.
class Onlooker : public SilentDrawDevice {
 public:
  using SilentDrawDevice::SilentDrawDevice;
  void Draw(const DrawList& list, const Color&) override {
    const auto bytes = std::as_bytes(list.Vertices());
    const std::string_view picture(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    seen = seen * 31 + std::hash<std::string_view>()(picture);
  }

  std::size_t seen = 0;
};

/// Taps at `finger`, if there is one, and watches what follows.
Impression Watch(Visit& visit, std::optional<Vector2> finger) {
  constexpr int FramesOfTap = 5, FramesAfterwards = 24, BetweenPictures = 4;
  Impression impression;
  const int before = visit.Hearing().Count();
  Onlooker onlooker(DrawDevice::Current()->Size());
  if (finger) visit.Finger().Land(*finger);
  visit.Finger().Wait((finger ? FramesOfTap : FramesOfTap + 2) * Visit::Frame);
  if (finger) visit.Finger().Leave();
  for (int frame = 0; frame < FramesAfterwards; ++frame) {
    if (AudioManager::Exists())
      impression.wanted += AudioManager::Instance()->NumberOfCurrentSoundsPlaying();
    if (frame % BetweenPictures == 0) SceneDrawing::DrawFrame(onlooker);
    visit.Finger().Wait(Visit::Frame);
  }
  impression.seen = onlooker.seen;
  impression.heard = visit.Hearing().Count() - before;
  return impression;
}

/// Calls `Watch` in a copy of the program, which leaves no trace: its files are frozen, and its
/// back end stores nothing and replies late. None if the copy fails.
std::optional<Impression> WatchInCopy(Visit& visit, std::optional<Vector2> finger) {
  constexpr int MostSeconds = 60;
  int ends[2];
  Files::Flush();
  if (pipe(ends) != 0) throw std::runtime_error("No pipe to a copy of the program");
  const pid_t copy = fork();
  if (copy == 0) {
    alarm(MostSeconds);
    Files::Freeze();
    LocalBackend::Instance().Tables().Run("PRAGMA query_only = ON");
    LocalBackend::Instance().SetDelay(1000);
    const Impression impression = Watch(visit, finger);
    _exit(write(ends[1], &impression, sizeof impression) == sizeof impression ? 0 : 1);
  }
  close(ends[1]);
  Impression impression;
  const bool hasCome = read(ends[0], &impression, sizeof impression) == sizeof impression;
  close(ends[0]);
  waitpid(copy, nullptr, 0);
  return hasCome ? std::optional(impression) : std::nullopt;
}

std::string WayTo(const Ref<SceneObject>& object) {
  return (object->Parent() ? WayTo(object->Parent()) + "/" : "") + object->Name();
}

std::optional<Vector2> Reach(const Sight& sight) {
  if (!sight.control || !sight.control->IsInteractable() || !sight.IsInView()) return {};
  try {
    return Fingertip::Spot(sight.object).Pixels();
  } catch (const std::runtime_error&) {  // something lies over it
    return {};
  }
}

/// The tour does without sounds if they are not built.
bool AreThereSounds() { return AudioManager::Exists() && Assets::Has<SoundClip>("map"); }

/// Music must play unless it is turned off, or an advertisement is on.
bool IsMusicMissing() {
  if (AudioManager::Instance()->GlobalMusicPlayer()->IsMusicDisabled()) return false;
  auto isMusic = [](const Ref<SoundSource>& source) {
    return source->Group() == "Music" && source->IsPlaying();
  };
  return World::FindAll<PhoneAdvertisement>().empty() &&
         std::ranges::none_of(World::FindAll<SoundSource>(), isMusic);
}

}  // namespace

std::vector<std::string> Answers::Missing(Visit& visit) {
  std::vector<std::string> missing;
  const bool isHeard = AreThereSounds();
  if (isHeard && IsMusicMissing()) missing.push_back("No music plays");
  if (isHeard) {
    for (const std::string& popup : visit.Hearing().TakeSilentPopups())
      missing.push_back(popup + " has opened in silence");
  }
  std::optional<Impression> usual;
  for (const Sight& sight : Sight::All()) {
    const std::optional<Vector2> point = Reach(sight);
    const std::string way = WayTo(sight.object);
    if (!point || !_tried.insert(way).second) continue;
    for (const std::string& edge : DeadEdgesOn(*sight.object)) missing.push_back(way + ": " + edge);
    if (!usual) usual = WatchInCopy(visit, {});
    const std::optional<Impression> tapped = WatchInCopy(visit, point);
    if (!usual || !tapped)
      missing.push_back("Nobody knows what a tap does on " + way);
    else if (tapped == usual)
      missing.push_back("Nothing answers a tap on " + way);
    else if (isHeard && tapped->heard <= usual->heard)
      missing.push_back("Nothing is heard of a tap on " + way);
  }
  return missing;
}
