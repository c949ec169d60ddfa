#include "Scripts/LiveEvents/Hub/TallyingEventCollection.h"

#include <algorithm>

#include "Engine/Animation/Clip.h"
#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Content/ContentSprite.h"

REGISTER(TallyingEventCollection)

void TallyingEventCollection::OnStarted() {
  auto shown = std::ranges::find_if(
      _noticeButtons, [](const Ref<SceneObject>& button) { return button && button->IsActive(); });
  if (shown != _noticeButtons.end()) _noticeButton = (*shown)->Get<Animator>();
}

void TallyingEventCollection::OnDeactivated() {
  StopRoutines();
  _queue.clear();
  HideAll();
}

void TallyingEventCollection::HideAll() {
  for (const Ref<SceneObject>& part :
       {_countText->Object(), _intro->Object(), _burst, _boardPiece->Object()->Parent()})
    part->SetActive(false);
}

void TallyingEventCollection::TallyCollection(const std::string& key, int count) {
  if (count < 1) return;
  _queue.emplace_back(key, count);
  if (!_tallyRoutine.IsRunning()) _tallyRoutine = StartRoutine(&TallyingEventCollection::TallyAll);
}

Task<> TallyingEventCollection::TallyAll() {
  while (!_queue.empty()) {
    auto [key, count] = _queue.front();
    _queue.pop_front();
    PopUp(key, count);
    co_await Seconds(1.5);
    DropIn();
    co_await Seconds(0.37);
    _countText->SetText("");
    _countText->Object()->SetActive(false);
    co_await Seconds(0.5);
  }
}

void TallyingEventCollection::PopUp(const std::string& key, int count) {
  _intro->SetSprite(ContentSprite(key));
  _boardPiece->SetSprite(ContentSprite(key));
  _countText->SetText("+" + std::to_string(count));
  _countText->SetColor({1, 1, 1, 1});
  for (auto [part, from, to] :
       {std::tuple(_intro->Object(), 0.5f, 1.25f), std::tuple(_countText->Object(), 1.f, 1.5f)}) {
    Motions::StopAllOf(part);
    part->SetLocalScale({from, from, 1});
    part->SetActive(true);
    Motions::ScaleTo(part, {to, to, 1}, 1).Ease(Easing::OutElastic);
  }
  _intro->SetColor({1, 1, 1, 0.5f});
  Motions::FadeTo(_intro->Object(), 1, 1).Ease(Easing::OutQuart);
  _burst->SetActive(true);
}

void TallyingEventCollection::DropIn() {
  _intro->Object()->SetActive(false);
  _boardPiece->Object()->Parent()->SetActive(true);
  StartRoutine(&TallyingEventCollection::HidePieceWhenItHasDropped);
  _burst->SetActive(false);
  Motions::ScaleTo(_countText->Object(), {0.5f, 0.5f, 1}, 0.35f).Ease(Easing::InBack);
  Motions::FadeTo(_countText->Object(), 0.5f, 0.35f).Ease(Easing::InQuart);
}

Task<> TallyingEventCollection::HidePieceWhenItHasDropped() {
  std::shared_ptr<const Clip> drop = _tallyAnim.Get();
  double length = drop ? drop->length : 0;
  co_await Seconds(0.75 * length);
  if (_noticeButton) _noticeButton->Play("Wiggle");
  co_await Seconds(0.25 * length);
  _boardPiece->Object()->Parent()->SetActive(false);
}
