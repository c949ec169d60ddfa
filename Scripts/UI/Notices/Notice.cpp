#include "Scripts/UI/Notices/Notice.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/UI/Framework/LayoutHelpers.h"

REGISTER(Notice)

constexpr double NoticeDelay = 0.5;  // seconds

int Notice::CompareTo(const Notice& other) const {
  if (!other._endTime) return 1;
  if (!_endTime) return -1;
  return (*_endTime > *other._endTime) - (*_endTime < *other._endTime);
}

void Notice::OnActivated() {
  if (_animator) _animator->SetBool("active", _active);
}

// A hidden notice's animator never reaches the end that destroys it.
void Notice::OnDeactivated() {
  if (_isLeaving) Object()->Destroy();
}

bool Notice::IsAnimated() const { return _animator && _animator->IsActive(); }

bool Notice::IsOut() const {
  return IsAnimated() &&
         (_animator->IsIn("Expand") || _animator->IsIn("Expanded") || _animator->IsIn("Collapse"));
}

Task<> Notice::AfterDelay(void (Notice::*move)()) {
  co_await Seconds(NoticeDelay);
  (this->*move)();
}

void Notice::DelayedEnter() {
  if (Object()->IsActive()) StartRoutine(&Notice::AfterDelay, &Notice::Enter);
}

void Notice::Enter() {
  if (_isLeaving || !IsAnimated()) return;
  _active = true;
  _animator->SetBool("active", true);
}

void Notice::DelayedExit() {
  BeginToLeave();
  if (IsOut()) StartRoutine(&Notice::AfterDelay, &Notice::Exit);
}

void Notice::Exit() {
  BeginToLeave();
  _active = false;
  if (IsOut()) _animator->SetBool("active", false);
}

void Notice::BeginToLeave() {
  _isLeaving = true;
  SetInteractable(false);
  if (!IsOut()) Object()->Destroy();
}

void Notice::SetInteractable(bool isInteractable) {
  if (_canvasGroup) _canvasGroup->SetInteractable(isInteractable);
}

void Notice::EnableParticles() {
  for (const Ref<Particles>& particles : _particleSystems) {
    if (!particles->IsPlaying()) particles->Play();
  }
}

void Notice::DisableParticles() {
  for (const Ref<Particles>& particles : _particleSystems) {
    if (particles->IsPlaying()) particles->Stop();
  }
}

void Notice::StateBehaviorOnEnter(const std::string& state, Animator&) {
  if (state == "Collapsed") {
    _noticeState = NoticeComponentState::Collapsed;
  } else if (state == "Expand") {
    SetInteractable(true);
  } else if (state == "Expanded") {
    _noticeState = NoticeComponentState::Expanded;
    EnableParticles();
  } else if (state != "Collapse") {
    return;
  }
  Events::Raise(ForceRebuildRectTransEvent{.Force = true});
}

void Notice::StateBehaviorOnExit(const std::string& state, Animator&) {
  if (state == "Collapsed" && _hasTimer) StartTimer();
  if (state == "Expand") EndMovement();
  if (state == "Expanded" && _hasTimer) StopTimer();
  if (state == "Collapse") {
    DisableParticles();
    EndMovement();
    Object()->Destroy();
  }
}

void Notice::EndMovement() {
  Events::Raise(ForceRebuildRectTransEvent{.Force = false});
  if (_callback) _callback();
}
