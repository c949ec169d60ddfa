/*
 * Plays a queue of animations on a tree of sprites. LateTick advances the first turn, makes its
 * clip's calls and, at the end of a round, repeats it or goes on to the next. Before the turn
 * changes, the present pose is stored, and Pose mixes from it to the new animation. Draw places
 * the parts of that pose from parent to child and then paints them in their drawing order.
 */
#include "Engine/Animation/Figure.h"

#include <algorithm>
#include <cmath>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/PictureLoading.h"
#include "Engine/Time/Clock.h"

REGISTER(Figure)

// Animations.

void Figure::SetFile(const Asset<FigureData>& file) {
  _file = file;
  // Both lists go by the part indices of the old file. The turns stay, since their names are
  // looked up anew at each use.
  _from.clear();
  _shown.clear();
}

void Figure::Play(std::string_view animation, bool loop, Call onEnd) {
  // Taken before the turns are cleared, because Pose reads the first of them. It includes a mix
  // still under way, so an interrupted change goes on from what is seen.
  _from = Pose();
  _turns.clear();
  if (!animation.empty()) _turns.push_back({std::string(animation), loop, std::move(onEnd)});
  Begin();
}

void Figure::Queue(std::string_view animation, bool loop, Call onEnd, double delay) {
  if (_turns.empty() && delay <= 0) return Play(animation, loop, std::move(onEnd));
  if (_turns.empty()) {  // it stands still before the first one
    _turns.push_back({.isOver = true});
    // Lets LateTick count down the delay at once; otherwise it would stop at the finished turn in
    // front.
    _isNextDue = true;
  }
  _turns.push_back({std::string(animation), loop, std::move(onEnd), delay});
}

void Figure::PlayOnce(std::string animation) {
  // The last looping turn wins: if "idle" plays and a looping "walk" is queued, the figure goes on
  // to "walk". It is copied, as Play clears the queue.
  auto looping = std::find_if(_turns.rbegin(), _turns.rend(), [](const Turn& t) { return t.loop; });
  Turn next = looping == _turns.rend() ? Turn{_animation, true, {}} : *looping;
  Play(animation);
  if (!next.animation.empty()) _turns.push_back(std::move(next));
}

void Figure::Begin() {
  ++_beginnings;
  _isNextDue = false;
  _time = 0;
  _sinceChange = 0;
  if (_turns.empty()) return;
  const FigureView::Animation* animation = Find(_turns.front().animation);
  // MakeCalls leaves out its start time, so it takes a start before 0 to include the calls at 0.
  if (animation)
    animation->clip->MakeCalls(*Object(), -1, 0, false);
  else if (_file)
    ContentFiles::Report(_file.Key(), "there is no animation " + _turns.front().animation);
}

void Figure::OnActivated() {
  if (_turns.empty() && !_animation.empty()) Play(_animation, true);
}

void Figure::LateTick() {
  float elapsed = Clock::Delta() * _timeScale;
  _sinceChange += elapsed;
  // A turn begun here has its first step in the next tick. While the delay still runs, a looping
  // turn plays on and a finished one stands.
  if (_turns.empty() || (_isNextDue && BeginNext(elapsed)) || _turns.front().isOver) return;
  std::shared_ptr<const FigureData> data = _file.Get();  // what is called may change the file
  const FigureView::Animation* animation = Find(_turns.front().animation);
  // An unknown animation has length 0 and so ends at once, which lets the queue go on.
  double before = _time, length = animation ? animation->clip->length : 0;
  _time += elapsed;
  // A call may start another animation. Then `_time` and the first turn are no longer those of
  // this round, and EndRound must not touch them.
  unsigned beginning = _beginnings;
  if (animation) animation->clip->MakeCalls(*Object(), before, std::min(_time, length), false);
  if (_time >= length && beginning == _beginnings) EndRound(length);
}

/// False if there is none, or if it still waits.
bool Figure::BeginNext(double elapsed) {
  // The delay shrinks in the queued turn itself: 0.5 with ticks of 0.2 becomes 0.3, 0.1 and -0.1,
  // so the turn begins in the third tick.
  if (_turns.size() < 2 || (_turns[1].delay -= elapsed) > 0) return false;
  _from = Pose();
  _turns.pop_front();
  Begin();
  return true;
}

void Figure::EndRound(double length) {
  // Copied, since BeginNext removes the turn that holds it.
  Call onEnd = _turns.front().onEnd;
  const bool goesOn = _turns.front().loop && length > 0;
  _isNextDue = !goesOn || _turns.size() > 1;
  if (!BeginNext(0)) {
    // What goes beyond the end counts for the next round: 1.05 with length 1 becomes 0.05.
    _time = goesOn ? std::fmod(_time, length) : length;
    _turns.front().isOver = !goesOn;
  }
  // Comes last, so that it can call Play or Queue without the steps above undoing that.
  if (onEnd) onEnd();
}

std::string_view Figure::Playing() const {
  return _turns.empty() ? std::string_view() : _turns.front().animation;
}

float Figure::LengthOf(std::string_view animation) const {
  const FigureView::Animation* found = Find(animation);
  return found ? found->clip->length : 0;
}

void Figure::SetDirection(Vector2 direction) {
  // Sideways only if x clearly outweighs y: (1, 1) shows the back, and (0, 0) the front.
  Side side = std::abs(direction.x) > std::abs(direction.y) ? Side::Side
              : direction.y > 0                             ? Side::Back
                                                            : Side::Front;
  // Views may have different parts, so poses and pictures kept by index no longer fit.
  if (side != _side) _from.clear(), _shown.clear();
  _side = side;
  _isMirrored = side == Side::Side && direction.x > 0;
}

const FigureView::Animation* Figure::Find(std::string_view animation) const {
  const FigureView& view = View();
  auto found = view.animations.find(animation);
  return found == view.animations.end() ? nullptr : &found->second;
}

// The pose.

const FigureView& Figure::View() const {
  static const FigureView none;
  const FigureData* data = _file.Get().get();
  if (!data) return none;
  const FigureView& wanted = _side == Side::Side   ? data->side
                             : _side == Side::Back ? data->back
                                                   : data->front;
  return wanted.parts.empty() ? data->front : wanted;
}

Figure::Poses Figure::Pose() const {
  const FigureView& view = View();
  const FigureView::Animation* animation =
      _turns.empty() ? nullptr : Find(_turns.front().animation);
  Poses poses =
      animation ? view.PoseAt(*animation, static_cast<float>(_time)) : Poses(view.parts.size());
  // A look that the animation gives to part 0 stands in for the mood of the whole figure. A part
  // takes it only if it has such a picture and no look from the animation.
  std::string mood = poses.empty() || poses[0].look.empty() ? _mood : poses[0].look;
  for (std::size_t i = 0; i < poses.size(); ++i) {
    if (poses[i].look.empty() && view.parts[i].looks.contains(mood)) poses[i].look = mood;
  }
  if (!poses.empty() && _from.size() == poses.size()) MixIn(poses);
  return poses;
}

Vector3 Figure::FeetPosition() const {
  Poses poses = Pose();
  return Object()->World().Point(poses.empty() ? Vector2() : poses[0].position);
}

void Figure::MixIn(Poses& poses) const {
  float mix = _file.Get()->mix;
  // Also returns for a mix of 0, before the division below.
  if (_sinceChange >= mix) return;
  float share = Ease(Easing::Smooth, _sinceChange / mix);
  for (std::size_t i = 0; i < poses.size(); ++i) {
    const PartPose& from = _from[i];
    PartPose& pose = poses[i];
    const FigureView::Part& part = View().parts[i];
    // A limb with another picture begins where the end of the old picture was.
    float turn = part.Find(from.look).reach - part.Find(pose.look).reach;
    // Takes the short way round: reaches of 350 and 10 differ by 340, which becomes -20.
    turn = std::remainder(turn, 360.0f);
    pose.position = Lerp(from.position, pose.position, share);
    pose.angle = Lerp(from.angle + turn, pose.angle, share);
    pose.scale = Lerp(from.scale, pose.scale, share);
    pose.alpha = Lerp(from.alpha, pose.alpha, share);
  }
}

void Figure::Shown::Change(const FigureView::Look& wanted) {
  // Draw asks again in each frame until the look has changed, so the sprite is requested only
  // once. Until its texture is there, the old sprite stays together with its look, whose order and
  // reach belong to it.
  if (next.Key() != wanted.sprite) next = Asset<Sprite>(wanted.sprite);
  if (sprite && next && next.Get() && !IsThere(next->texture)) return;
  look = wanted;
  sprite = next;
}

void Figure::Draw(Painter& painter) {
  struct Drawn {
    int order;
    std::size_t part;
    float alpha;
    Affine place;
  };
  const std::vector<FigureView::Part>& parts = View().parts;
  Poses poses = Pose();
  std::vector<Drawn> drawn(parts.size());
  _shown.resize(parts.size());
  for (std::size_t i = 0; i < parts.size(); ++i) {
    const PartPose& pose = poses[i];
    const FigureView::Part& part = parts[i];
    const FigureView::Look& wanted = part.Find(pose.look);
    if (_shown[i].look != wanted) _shown[i].Change(wanted);
    const FigureView::Look& look = _shown[i].look;
    // Turns an old picture so that its end points where the new one's will: with angle 0, a wanted
    // reach of 10 and a shown reach of 90 it is turned by -80.
    float angle = pose.angle + wanted.reach - look.reach;
    // The other parts hang below part 0 and are mirrored through its place.
    float mirror = i == 0 && _isMirrored ? -1.0f : 1.0f;
    Affine own = Affine::Make(part.position + pose.position, Quaternion::Euler(0, 0, angle),
                              {pose.scale.x * mirror, pose.scale.y, 1});
    if (part.parent < 0) {
      drawn[i] = {look.order, i, pose.alpha, Object()->World() * own};
    } else {
      // Already filled in, because ReadParts puts parents before their children.
      const Drawn& parent = drawn[static_cast<std::size_t>(part.parent)];
      drawn[i] = {look.order, i, parent.alpha * pose.alpha, parent.place * own};
    }
  }
  // Sorted only now, as parents are found by part index above. Parts of equal order stay in the
  // order of the rig.
  std::ranges::stable_sort(drawn, {}, &Drawn::order);
  for (const Drawn& part : drawn) {
    const Asset<Sprite>& sprite = _shown[part.part].sprite;
    if (!sprite || !sprite.Get() || part.alpha <= 0) continue;
    Vector2 size = sprite->size;
    // The pivot is a share of the size: for 100 by 200 and a pivot of (0.5, 0), the area starts at
    // (-50, 0).
    Rect area{-sprite->pivot.x * size.x, -sprite->pivot.y * size.y, size.x, size.y};
    painter.Draw(*sprite.Get(), part.place, area, Color(1, 1, 1, part.alpha), _material.get());
  }
}
