/*
 * Turns clip data into tracks and timed calls, and plays them on an object. ClipPlayer looks up
 * the object and field of each track once; Pose then samples track by track and hands each result
 * to the target of the same index. Pose makes no calls, so whoever advances the time also has to
 * run MakeCalls.
 */
#include "Engine/Animation/Clip.h"

#include <algorithm>
#include <cmath>

#include "Engine/Content/JsonAsset.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Types.h"
#include "Engine/Tasks/Scheduler.h"

namespace {

const JsonAssetKind<Clip> clips("Clips", ReadClip);

/// `[time, value, easing]`, where the value may have several numbers: one curve for each.
void ReadKeys(const Value& keys, Clip::Track& track) {
  bool isNumber = true;
  std::size_t channels = 1;
  for (const Value& key : keys.Items()) {
    const Value& value = key[1];
    if (value.IsList())
      channels = std::max(channels, value.Items().size());
    else if (!value.IsNumber())
      isNumber = false;
  }
  if (!isNumber) {
    for (const Value& key : keys.Items()) track.steps.emplace_back(key[0].ToFloat(), key[1]);
    return;
  }
  for (std::size_t channel = 0; channel < channels; ++channel) {
    Value::List own;
    for (const Value& key : keys.Items()) {
      // A plain number counts for each channel: [0, 1] followed by [1, [2, 3]] gives one curve
      // from 1 to 2 and another from 1 to 3.
      own.push_back(Value::MakeList({key[0], key[1].IsList() ? key[1][channel] : key[1], key[2]}));
    }
    Curve curve;
    Reading reading;
    TypeOf<Curve>().Read(own, &curve, reading);
    track.curves.push_back(std::move(curve));
  }
}

/// `"Row/Icon:position.y"`, or `"position.y"` for the object itself.
Clip::Track ReadTrack(const std::string& name, const Value& keys) {
  std::size_t colon = name.find(':');
  Clip::Track track;
  track.path = colon == std::string::npos ? "." : name.substr(0, colon);
  track.field = colon == std::string::npos ? name : name.substr(colon + 1);
  ReadKeys(keys, track);
  return track;
}

}  // namespace

FieldSample Clip::Track::At(float time) const {
  FieldSample sample;
  if (!steps.empty()) {
    // The step before the first later one holds, which needs steps in order of time. With steps at
    // 0.5 and 1, time 0.7 gives the first and time 1 the second; time 0.2 also gives the first.
    auto next = std::find_if(steps.begin(), steps.end(),
                             [&](const auto& step) { return step.first > time; });
    sample.whole = &(next == steps.begin() ? next : std::prev(next))->second;
    return sample;
  }
  sample.count = std::min(curves.size(), sample.numbers.size());
  for (std::size_t i = 0; i < sample.count; ++i) sample.numbers[i] = curves[i].At(time);
  return sample;
}

void Clip::MakeCalls(const SceneObject& root, double from, double to, bool loops) const {
  if (calls.empty()) return;
  // A length of 0 would divide by zero below and never end the loop.
  loops = loops && length > 0;
  // The start of the round that `from` lies in, as both times run on over the rounds. With length
  // 2, from 3.5 and to 4.5 it is 2: a call at 1.8 is made for 3.8, then one at 0.2 for 4.2.
  double round = loops && from > 0 ? std::floor(from / length) * length : 0;
  do {
    for (const Call& call : calls) {
      double time = round + call.time;
      if (time <= from || time > to) continue;
      if (Ref<SceneObject> object = root.Find(call.path))
        Scheduler::Step("clip " + name, [&] { call.call(*object); });
    }
    round += length;
  } while (loops && round <= to);
}

std::shared_ptr<const Clip> ReadClip(const Value& data, const std::string& name) {
  auto clip = std::make_shared<Clip>();
  clip->name = name;
  clip->loop = data["loop"].ToBool();
  float last = 0;
  for (const auto& [track, keys] : data["tracks"].Entries()) {
    clip->tracks.push_back(ReadTrack(track, keys));
    for (const Value& key : keys.Items()) last = std::max(last, key[0].ToFloat());
  }
  for (const Value& entry : data["calls"].Items()) {
    NamedCall call(entry);
    if (std::string problem = call.Problem(); !problem.empty()) Log::Warning(name + ": " + problem);
    clip->calls.push_back({entry["time"].ToFloat(), entry["path"].ToText("."), std::move(call)});
    last = std::max(last, clip->calls.back().time);
  }
  // Stable, so that calls at the same time keep their order in the data.
  std::stable_sort(clip->calls.begin(), clip->calls.end(),
                   [](const Clip::Call& a, const Clip::Call& b) { return a.time < b.time; });
  clip->length = data["length"].ToFloat(last);
  return clip;
}

ClipPlayer::ClipPlayer(std::shared_ptr<const Clip> clip, const Ref<SceneObject>& root)
    : _clip(std::move(clip)) {
  for (const Clip::Track& track : _clip->tracks) {
    Ref<SceneObject> object = root->Find(track.path);
    if (!object) ContentFiles::Report(_clip->name, root->Name() + " has no " + track.path);
    // Added even without an object, since Pose pairs targets with tracks by index. Such a target
    // tests false, and Set passes over it.
    _targets.push_back(FieldTarget::Find(object, track.field));
  }
}

void ClipPlayer::Pose(float time, float weight) {
  for (std::size_t i = 0; i < _targets.size(); ++i)
    _targets[i].Set(_clip->tracks[i].At(time), weight);
}
