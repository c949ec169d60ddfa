#include "Engine/Animation/Clip.h"

#include <algorithm>
#include <cmath>

#include "Engine/Content/JsonAsset.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Records.h"
#include "Engine/Scene/HookCall.h"

namespace {

const JsonAssetKind<Clip> kind("Clips", ReadClip);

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
      own.push_back(Value::MakeList({key[0], key[1].IsList() ? key[1][channel] : key[1], key[2]}));
    }
    Curve curve;
    Reading reading;
    TypeOf<Curve>().Read(own, &curve, reading);
    track.curves.push_back(std::move(curve));
  }
}

}  // namespace

std::shared_ptr<const Clip> ReadClip(const Value& data, const std::string& name) {
  auto clip = std::make_shared<Clip>();
  clip->name = name;
  clip->loop = data["loop"].ToBool();
  float last = 0;
  for (const Value& entry : data["tracks"].Items()) {
    Clip::Track track{entry["path"].ToText("."), entry["field"].ToText(), {}, {}};
    ReadKeys(entry["keys"], track);
    for (const Value& key : entry["keys"].Items()) last = std::max(last, key[0].ToFloat());
    clip->tracks.push_back(std::move(track));
  }
  for (const Value& entry : data["calls"].Items()) {
    NamedCall call(entry);
    if (std::string problem = call.Problem(); !problem.empty()) Log::Warning(name + ": " + problem);
    clip->calls.push_back({entry["time"].ToFloat(), entry["path"].ToText("."), std::move(call)});
    last = std::max(last, clip->calls.back().time);
  }
  std::stable_sort(clip->calls.begin(), clip->calls.end(),
                   [](auto& a, auto& b) { return a.time < b.time; });
  clip->length = data["length"].ToFloat(last);
  return clip;
}

ClipPlayer::ClipPlayer(std::shared_ptr<const Clip> clip, const Ref<SceneObject>& root)
    : _clip(std::move(clip)), _root(root) {
  for (const Clip::Track& track : _clip->tracks) {
    Ref<SceneObject> object = _root->Find(track.path);
    if (!object) Log::Warning(_clip->name + ": " + _root->Name() + " has no " + track.path);
    _targets.push_back(FieldTarget::Find(object, track.field));
  }
}

void ClipPlayer::Pose(float time, float weight) {
  for (std::size_t i = 0; i < _targets.size(); ++i) {
    FieldTarget& target = _targets[i];
    if (!target) continue;
    const Clip::Track& track = _clip->tracks[i];
    if (!track.steps.empty()) {
      auto next = std::find_if(track.steps.begin(), track.steps.end(),
                               [&](auto& step) { return step.first > time; });
      target.Set((next == track.steps.begin() ? next : std::prev(next))->second);
      continue;
    }
    for (std::size_t channel = 0; channel < target.Channels() && !track.curves.empty(); ++channel) {
      float value = track.curves[std::min(channel, track.curves.size() - 1)].At(time);
      target.Set(weight >= 1 ? value : Lerp(target.Get(channel), value, weight), channel);
    }
  }
}

void ClipPlayer::MakeCalls(float from, float to) {
  if (_clip->calls.empty()) return;
  float round = 0;
  if (_clip->loop && _clip->length > 0 && from > 0)
    round = std::floor(from / _clip->length) * _clip->length;
  do {
    for (const Clip::Call& call : _clip->calls) {
      float time = round + call.time;
      if (time <= from || time > to) continue;
      if (Ref<SceneObject> object = _root ? _root->Find(call.path) : nullptr) call.call(*object);
    }
    round += _clip->length;
  } while (_clip->loop && _clip->length > 0 && round <= to);
}
