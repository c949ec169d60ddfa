#include "Scripts/Map/Decorations/Arrivals/Arrival.h"

#include <algorithm>
#include <cmath>

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Depth/IsoObject.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Layers.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Decorations/Arrivals/Dust.h"
#include "Scripts/Map/Decorations/Arrivals/LivingParts.h"
#include "Scripts/Map/Decorations/Arrivals/Neighbours.h"
#include "Scripts/Map/Decorations/Arrivals/Shape.h"
#include "Scripts/Map/Decorations/ProgressionPropGroup.h"
#include "Scripts/Map/Scenery/MapAnimator.h"

REGISTER(Arrival)

namespace {

// Seconds, for something light and for a house.
constexpr float WorkLight = 0.45f, WorkHeavy = 0.85f;
constexpr float HideSeconds = 0.26f;
constexpr float LookLight = 1.1f, LookHeavy = 2;
constexpr float StarSeconds = 0.42f, WhirlSeconds = 0.85f;
constexpr float Heavy = 0.45f;  // from here on, the ground shakes
constexpr int Blows = 3;

std::vector<Ref<CharacterMover>> People() {
  if (!CharacterManager::Exists()) return {};
  return CharacterManager::Instance()->GetSequenceCharacters();
}

void LetWork(Vector2 place) {
  for (const Ref<CharacterMover>& worker : People()) {
    bool isLeft = worker->Object()->Position().x < place.x;
    worker->OrientCharacter(isLeft ? 90 : 270, 0.15f);
    worker->SetAnimationTrigger("work");
  }
}

void LetCheer() {
  constexpr float ToUs = 180;
  for (const Ref<CharacterMover>& friendly : People()) {
    friendly->OrientCharacter(ToUs, 0.1f);
    friendly->SetAnimationTrigger("cheer");
  }
}

/// Flowers and remains where a heap lay, one after another.
void LetSprout(const SceneObject& model) {
  Ref<SceneObject> body = model.Find("Body");
  float delay = 0.05f;
  for (const Ref<SceneObject>& flower : body ? body->Children() : std::vector<Ref<SceneObject>>()) {
    const Vector3 scale = flower->LocalScale();
    flower->SetLocalScale(scale * 0.01f);
    Motions::ScaleTo(flower, scale, 0.4f).Delay(delay).Ease(Easing::OutBack, 2.2f);
    delay += 0.06f;
  }
}

}  // namespace

Ref<Arrival> Arrival::Of(std::string_view slot) {
  for (const Ref<Arrival>& arrival : World::FindAll<Arrival>()) {
    Ref<CustomPropGroup> group = arrival->Slot();
    if (group && group->PropName == slot) return arrival;
  }
  DebugLog::LogError(Format("Nothing can arrive at {0}", slot));
  return nullptr;
}

Ref<CustomPropGroup> Arrival::Slot() const { return Get<CustomPropGroup>(); }

/// A cleared heap counts as light, because only small things are left.
float Arrival::WeightOf(const Rect& shape) const {
  return _clearsAway ? 0 : Shape::WeightOf(shape);
}

/// The area of the old look and the new one together.
Rect Arrival::ShapeOf(int place, int look) const {
  Ref<CustomPropGroup> slot = Slot();
  Ref<CustomProp> old = slot->GetCustomProp(place);
  Rect shape = old ? Shape::Of(*old->Object()) : Rect();
  auto picture = slot->propConfigurations().at(look).Sprite.Get();
  if (!picture) return shape;
  Rect fresh = Shape::Of(*picture);
  Vector2 at = slot->GetLocators(place).front()->Object()->Position().Flat();
  return Shape::Join(shape, {fresh.x + at.x, fresh.y + at.y, fresh.width, fresh.height});
}

Ref<Dust> Arrival::MakeDust(int place) const {
  Ref<SceneObject> made = Templates::Make(_dust, Object());
  Ref<Dust> dust = made ? made->Get<Dust>() : nullptr;
  Ref<CustomPropGroup> slot = Slot();
  Ref<CustomProp> model = slot->GetCustomProp(place);
  Vector2 at = slot->GetLocators(place).front()->Object()->Position().Flat();
  if (dust)
    dust->Stand(model ? Shape::FootOf(*model->Object()) : FootLine{at}, Shape::Side::Before);
  return dust;
}

void Arrival::Hide(int place, int look, float seconds) {
  Ref<Dust> dust = MakeDust(place);
  if (dust) dust->Hide(ShapeOf(place, look), seconds);
  _covers.resize(Slot()->isoLocators().size());
  _covers[place] = dust;
}

// Before the change.

Task<> Arrival::Prepare(int look, int stars) {
  Ref<CustomPropGroup> slot = Slot();
  if (look < 0 || look >= std::ssize(slot->propConfigurations())) co_return;
  const Rect shape = ShapeOf(0, look);
  const float weight = WeightOf(shape), work = Lerp(WorkLight, WorkHeavy, weight);
  LetWork(shape.Center());
  for (int star = 0; star < stars; ++star) {
    float arrives = work * static_cast<float>(star + 1) / static_cast<float>(stars);
    Motions::After(Object(), std::max(0.f, arrives - StarSeconds),
                   [this, shape] { FlyStar(shape.Center(), StarSeconds); });
  }
  for (int blow = 1; blow <= Blows; ++blow) {
    co_await Seconds(work / Blows);
    Ref<CustomProp> old = slot->GetCustomProp(0);
    float strength = static_cast<float>(blow) / Blows;
    if (Ref<SceneObject> body = old ? old->Object()->Find("Body") : nullptr)
      MapAnimator::Hop(body, 0.12f * strength, 0);
    if (Ref<Dust> dust = MakeDust(0)) {
      float aside = blow % 2 ? -0.32f : 0.32f;
      dust->Hit({shape.Center().x + aside * shape.width, shape.y + shape.height * 0.2f * strength},
                weight * strength);
    }
  }
  for (int place = 0; place < std::ssize(slot->isoLocators()); ++place)
    Hide(place, look, HideSeconds);
  co_await Seconds(HideSeconds - 0.05f);
}

/// In an arc from above, where the player's stars are.
void Arrival::FlyStar(Vector2 to, float seconds) const {
  Ref<Camera> camera = Camera::Main();
  Ref<SceneObject> star = camera ? Templates::Make(_star, Object()) : nullptr;
  if (!star) return;
  const Rect view = camera->View();
  const Vector3 start(to.x - view.width * 0.3f, view.Top()), end(to);
  star->SetPosition(start);
  BezierPath path({start, start + Vector3(view.width * 0.25f, 0.5f),
                   end + Vector3(0.3f, view.height * 0.2f), end});
  Motions::MoveAlong(star, path, seconds).Ease(Easing::InQuad).OnEnd([star] { star->Destroy(); });
  Motions::RotateLocalTo(star, {0, 0, -300}, seconds);
}

void Arrival::Begin(int look) {
  _look = look;
  _appeared = _landed = 0;
  _places = static_cast<int>(Slot()->isoLocators().size());
  const bool isPrepared =
      std::ranges::any_of(_covers, [](const Ref<Dust>& dust) { return !!dust; });
  if (isPrepared) return;
  _covers.clear();
  bool leaps = !Get<ProgressionPropGroup>();
  for (int place = leaps ? 1 : 0; place < _places; ++place) Hide(place, look, 0);
}

/// The old heap flies up and disappears.
void Arrival::Whirl() const {
  auto picture = Slot()->propConfigurations().front().Sprite;
  if (!picture.Get()) return;
  const Vector2 middle = Shape::Of(*picture.Get()).Center();
  const Vector3 place = Slot()->GetLocators(0).front()->Object()->Position() + Vector3(middle);
  Ref<SceneObject> heap = SceneObject::Make("Whirled", Object());
  Ref<SceneObject> looks = SceneObject::Make("Picture", heap);  // turns about its middle
  looks->SetLocalPosition(Vector3(-middle));
  Ref<SpriteRenderer> renderer = looks->Add<SpriteRenderer>();
  renderer->SetSprite(picture);
  renderer->SetSortingLayer(Layers::Sorting("Effects"));
  Motions::Number(heap, 0, 1, WhirlSeconds, [heap, place](float share) {
    float aside = 1.2f * std::sin(share * 8) * share, up = 7 * share * (0.3f + 0.7f * share);
    heap->SetPosition(place + Vector3(aside, up));
    heap->SetLocalRotation(Quaternion::Euler(0, 0, -700 * share));
    heap->SetLocalScale(Vector3(1, 1, 1) * std::min(0.7f + 2 * share, 1.1f * (1 - share * share)));
  }).OnEnd([heap] { heap->Destroy(); });
}

// After the change.

void Arrival::Appear() {
  const int place = _appeared++;
  if (place >= std::ssize(_covers) || !_covers[place]) return;
  Ref<CustomProp> model = Slot()->GetCustomProp(place);
  _covers[place]->Burst();
  if (!model) return;
  _covers[place]->Stand(Shape::FootOf(*model->Object()), Shape::Side::Behind);
  LivingParts::Sleep(*model->Object());
  if (!_clearsAway) return;
  Whirl();
  LetSprout(*model->Object());
}

void Arrival::Land() {
  const int place = _landed++;
  Ref<CustomProp> model = Slot()->GetCustomProp(place);
  if (!model) return;
  const Rect shape = Shape::Of(*model->Object());
  const float weight = WeightOf(shape);
  const bool isHeavy = weight >= Heavy;
  AudioManager::TryPlaySound(isHeavy ? AudioIdentifier::THUMP : AudioIdentifier::PLOP);
  if (Ref<Dust> dust = MakeDust(place)) dust->RunOut(Shape::FootOf(*model->Object()), weight);
  if (Ref<Camera> camera = isHeavy ? Camera::Main() : nullptr)
    camera->Shake(0.22f * weight, 0.25f + 0.3f * weight);
  Neighbours::Hop(*Object(), shape, weight);
  Celebrate(*model->Object(), weight);
  if (place < std::ssize(_covers) && _covers[place]) LivingParts::Wake(*model->Object());
  if (HasLanded()) Rejoice();
}

/// Large things get more stars, the last look of a landmark most.
void Arrival::Celebrate(const SceneObject& model, float weight) const {
  Ref<SceneObject> made = Templates::Make(_stars, Object());
  if (!made) return;
  const int last = static_cast<int>(Slot()->propConfigurations().size()) - 1;
  const bool isFeast = Get<ProgressionPropGroup>() && last > 1 && _look == last;
  const float plenty = (0.25f + 0.9f * weight) * (isFeast ? 1.8f : 1);
  const float size = Lerp(0.6f, 1.f, weight);
  const Rect shape = Shape::Of(model);
  if (Ref<IsoObject> behind = made->GetBelow<IsoObject>())
    Shape::Stand(*behind, Shape::FootOf(model), Shape::Side::Behind);
  for (const Ref<Particles>& particles : made->GetAllBelow<Particles>()) {
    particles->Object()->SetPosition(Vector3(shape.Center(), particles->Object()->Position().z));
    ParticleData& data = particles->OwnData();
    data.area = shape.Size() * (0.42f / size);
    particles->SetScale(size);
    for (auto& burst : data.bursts)
      burst.count = static_cast<int>(std::ceil(static_cast<float>(burst.count) * plenty));
    particles->Play();
  }
  made->Destroy(4);
}

void Arrival::Rejoice() {
  Ref<CustomProp> model = Slot()->GetCustomProp(0);
  const Rect shape = model ? Shape::Of(*model->Object()) : Rect();
  LetCheer();
  _covers.clear();
  _restsAt = Clock::Now() + Lerp(LookLight, LookHeavy, WeightOf(shape));
}

bool Arrival::IsOver() const { return HasLanded() && Clock::Now() >= _restsAt; }
