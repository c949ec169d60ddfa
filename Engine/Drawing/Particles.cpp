/*
 * Plays effects read from JSON: bears particles over time, moves them and draws each as one
 * picture. LateTick does a frame's work in a fixed order: it moves the living, drops those past
 * their life, and then has Emit bear new ones. Particles are kept either in the world or in the
 * object's own points, and LateTick, BeBorn and Draw have to agree on which. The data is the
 * effect's shared one until OwnData makes a copy.
 */
#include "Engine/Drawing/Particles.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Engine/Content/JsonAsset.h"
#include "Engine/Core/Chance.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Records.h"
#include "Engine/Data/Register.h"
#include "Engine/Time/Clock.h"

template <>
class TypeFor<Span> : public TypedType<Span> {
 protected:
  // Takes 3 as a range from 3 to 3. If the form is wrong, `into` keeps what it had.
  void ReadInto(const Value& from, Span& into, Reading& reading) const override {
    if (from.IsNumber())
      into = {from.ToFloat(), from.ToFloat()};
    else if (from.IsList() && from.Items().size() == 2)
      into = {from[0].ToFloat(), from[1].ToFloat()};
    else
      reading.Report("expected a number, or [from, to]");
  }
  Value WriteFrom(const Span& from, const Writing&) const override {
    if (from.from == from.to) return from.from;
    return Value::MakeList({from.from, from.to});
  }
};

REGISTER(Particles)

namespace {

constexpr const char* Folder = "Effects";
constexpr int MostAncestors = 8;  // stops at files that extend each other

ParticleData Read(const Value& file, const std::string& place, int ancestors = 0) {
  ParticleData data;
  // The base is read first, so that the file's own fields are laid over it. If it cannot be read,
  // or after eight ancestors, an error is logged and the file's own fields still count.
  if (const Value& name = file["extends"]; !name.IsNone()) {
    auto base = ContentFiles::Read(Folder, name.ToText());
    if (base && ancestors < MostAncestors)
      data = Read(base->ParseJson(), base->place, ancestors + 1);
    else
      Log::Error(place + ": cannot extend " + name.ToText());
  }
  ReadRecord(file, data, place);
  return data;
}

const JsonAssetKind<ParticleData> effects(Folder, [](const Value& file, const std::string& place) {
  return std::make_shared<ParticleData>(Read(file, place));
});

constexpr float Degrees = 180 / std::numbers::pi_v<float>;
constexpr std::size_t Most = 2000;  // of one effect; a slip in a file must not stop the game

Vector2 Towards(float degrees) {
  float angle = degrees / Degrees;
  return {std::cos(angle), std::sin(angle)};
}

}  // namespace

void Particles::FieldsChanged() {
  Renderer::FieldsChanged();
  if (!_ownsData) _data = _effect.Get();
}

void Particles::SetEffect(const Asset<ParticleData>& effect) {
  _effect = effect;
  _data = effect.Get();
  _ownsData = false;
}

ParticleData& Particles::OwnData() {
  if (!_ownsData)
    _data = _data ? std::make_shared<ParticleData>(*_data) : std::make_shared<ParticleData>();
  _ownsData = true;
  // The cast is allowed because this method made the object, and made it non-const. The reference
  // is good until SetEffect replaces the data.
  return const_cast<ParticleData&>(*_data);
}

void Particles::OnActivated() {
  if (_playsOnStart) Play();
}

void Particles::Play() {
  if (!_data) return;
  _playing = true;
  _time = _unborn = 0;
  // Otherwise the first births would be spread from where the object was when it last played.
  _origin = Object()->Position();
  _chance = _data->seed ? static_cast<std::uint64_t>(_data->seed)
                        : static_cast<std::uint64_t>(Chance::Range(1, 1 << 30));
}

void Particles::Stop(bool clear) {
  _playing = false;
  if (clear) _living.clear();
}

float Particles::Share() {
  // The top 24 bits fit a float exactly, so the result stays below 1. Effects with a seed repeat
  // because they take their numbers in the same order; one more call changes all that follow.
  _chance = _chance * 6364136223846793005u + 1442695040888963407u;
  return static_cast<float>(_chance >> 40) / (1 << 24);
}

void Particles::LateTick() {
  if (!IsAlive()) return;
  float seconds = Clock::Delta();
  // Has to come before Move and Emit, which use it. Particles in the world get the object's scale
  // here, the others only in Draw, through the object's World.
  _unitsPerCell = _data->staysInWorld ? _scale * Object()->World().y.Length() : _scale;
  for (std::size_t i = 0; i < _living.size();) {
    Move(_living[i], seconds);
    if (_living[i].age < _living[i].life) {
      ++i;
    } else {
      // The last particle moves into the gap and has not had its turn yet, so `i` stays.
      _living[i] = _living.back();
      _living.pop_back();
    }
  }
  if (_playing) Emit(seconds);
  _origin = Object()->Position();
}

void Particles::Emit(float seconds) {
  const ParticleData& data = *_data;
  float start = _time;
  _time += seconds;
  // Births are spread over the frame, and over the object's way in it. Otherwise fast ones would
  // come in clumps.
  Vector3 way = Object()->Position() - _origin;
  float end = data.loop ? _time : std::min(_time, data.length);
  // At a rate of 25, a frame of 0.1 seconds brings 2.5 births: two now, and 0.5 is kept.
  _unborn += data.rate * std::max(0.f, end - start);
  float count = std::floor(_unborn);
  _unborn -= count;
  // Of two births, the first is halfway along and half a frame old, the second at the object and
  // new.
  for (float i = 1; i <= count; ++i) BeBorn(_origin + way * (i / count), seconds * (1 - i / count));

  for (const ParticleData::Burst& burst : data.bursts) {
    auto heardUntil = [&](float time) {  // how often the burst came before `time`
      if (!data.loop || data.length <= 0) return time > burst.time ? 1.f : 0.f;
      // With a length of 2 and a burst at 0.5, this gives 0 at 0.5, 1 at 0.6 and 2 at 2.6. The
      // difference between the frame's end and start is what is due.
      return std::max(0.f, std::ceil((time - burst.time) / data.length));
    };
    float due = burst.count * (heardUntil(_time) - heardUntil(start));
    for (float i = 0; i < due; ++i) BeBorn(Object()->Position(), 0);
  }
  _playing = data.loop || _time < data.length;
}

void Particles::BeBorn(const Vector3& origin, float age) {
  if (_living.size() >= Most) return;
  const ParticleData& data = *_data;
  Vector2 place;
  // The root spreads births evenly: a quarter of them fall within half the radius, which is a
  // quarter of the area.
  if (data.areaIsRound)
    place = Towards(Share() * 360) * std::sqrt(Share()) * data.area;
  else
    place = Vector2{Share() * 2 - 1, Share() * 2 - 1} * data.area;

  Particle born{.place = place * _scale,
                .speed = Towards(Pick(data.angle)) * (Pick(data.speed) * _scale),
                .life = std::max(Pick(data.life), 1e-3f),
                .size = Pick(data.size) * _unitsPerCell,
                .rotation = Pick(data.rotation),
                .spin = Pick(data.spin),
                .color = data.startColors.At(Share()),
                .sprite = static_cast<std::uint32_t>(Share() * 0xffff)};
  // Only directions are converted, since `origin` already holds the position.
  if (data.staysInWorld) {
    const Affine& world = Object()->World();
    born.place = origin + world.Direction(born.place);
    born.speed = world.Direction(born.speed);
    born.rotation += std::atan2(world.x.y, world.x.x) * Degrees;
  }
  Move(born, age);
  _living.push_back(born);
}

void Particles::Move(Particle& particle, float seconds) const {
  const ParticleData& data = *_data;
  particle.age += seconds;
  // With a positive drag, even a long frame slows a particle without turning it back: drag 2 over
  // 0.5 seconds halves the speed.
  particle.speed *= 1 / (1 + data.drag * seconds);
  particle.speed.y -= data.gravity * _unitsPerCell * seconds;
  // Scales this step only, not the speed that drag and gravity go on changing.
  float factor =
      data.speedOverLife.IsEmpty() ? 1 : data.speedOverLife.At(particle.age / particle.life);
  particle.place += particle.speed * (seconds * factor);
  particle.rotation += particle.spin * seconds;
}

void Particles::Draw(Painter& painter) {
  if (_living.empty()) return;
  static const Sprite white;
  static const Material light{.additive = true};
  const ParticleData& data = *_data;
  auto count = static_cast<std::uint32_t>(data.sprites.size());
  for (const Particle& particle : _living) {
    // A particle born older than its whole life is still drawn until the next LateTick.
    float share = std::min(particle.age / particle.life, 1.f);
    const Sprite* sprite = &white;
    if (count > 0) {
      std::uint32_t number =
          data.spritesOverLife ? static_cast<std::uint32_t>(share * count) : particle.sprite;
      sprite = data.sprites[number % count].Get().get();
    }
    if (!sprite) continue;

    float size = particle.size;
    if (!data.sizeOverLife.IsEmpty()) size *= data.sizeOverLife.At(share);
    float angle = particle.rotation / Degrees;
    if (data.facesFlight) angle += std::atan2(particle.speed.y, particle.speed.x);
    Vector3 right{std::cos(angle) * size, std::sin(angle) * size};
    Affine place{right, {-right.y, right.x}, {0, 0, 1}, particle.place};
    if (!data.staysInWorld) place = Object()->World() * place;

    // The longer side becomes 1, so 64 by 32 gives 1 by 0.5. `place` then scales this to the
    // particle's size, with the pivot at its point.
    Vector2 shape = sprite->size / std::max(sprite->size.x, sprite->size.y);
    Rect area{-sprite->pivot.x * shape.x, -sprite->pivot.y * shape.y, shape.x, shape.y};
    Color color = particle.color * _tint;
    if (!data.colorOverLife.IsEmpty()) color = color * data.colorOverLife.At(share);
    painter.Draw(*sprite, place, area, color, data.additive ? &light : nullptr);
  }
}
