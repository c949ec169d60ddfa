#include "Backend/Phone/PhoneAdvertisement.h"

#include "Backend/Phone/PhoneSheet.h"
#include "Engine/App/Device.h"
#include "Engine/Content/Template.h"
#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Touch.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scene/World.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"

REGISTER(PhoneAdvertisement)

namespace {

std::size_t nextPicture = 0;
const Reset resetPhoneAdvertisement([] { nextPicture = 0; });

}  // namespace

bool PhoneAdvertisement::Play(Content content) {
  Ref<PhoneAdvertisement> advertisement = Templates::Make<PhoneAdvertisement>("PhoneAdvertisement");
  if (!advertisement) return false;
  advertisement->Object()->Persist();
  advertisement->_content = std::move(content);
  advertisement->_countingDown = advertisement->CountDown();
  return true;
}

bool PhoneAdvertisement::IsPlaying() {
  return static_cast<bool>(World::FindAny<PhoneAdvertisement>());
}

void PhoneAdvertisement::OnCreated() {
  for (const Ref<SceneObject>& picture : _pictures) picture->SetActive(false);
  if (!_pictures.empty()) _pictures[nextPicture++ % _pictures.size()]->SetActive(true);
  _backKey = Input::BackPressed().Add(Bind([this] {
    if (_isOver) OnClose();
  }));
}

Task<> PhoneAdvertisement::CountDown() {
  Ref<PhoneAdvertisement> self = this;
  for (int left = _seconds; left > 0; --left) {
    _countdown->SetText(
        Localize(_content.paysReward ? "Phone_Ad_Reward_In" : "Phone_Ad_Ends_In", left));
    co_await RealSeconds(1);
    if (!self) co_return;
  }
  _isOver = true;
  _countdown->SetTerm(_content.paysReward ? "Phone_Ad_Reward_Earned" : "Phone_Ad_Over");
  if (_content.watched) _content.watched();
}

void PhoneAdvertisement::OnClose() {
  Object()->Destroy();
  _content.closed();
  PhoneSheet::ReturnToGame();
}

void PhoneAdvertisement::LateTick() {
  Rect area = Device::SafeArea();
  Vector2 screen = Device::ScreenSize();
  _safeArea->SetAnchors({area.x / screen.x, area.y / screen.y},
                        {area.Right() / screen.x, area.Top() / screen.y});
}

void PhoneAdvertisement::OnDestroyed() { Input::BackPressed().Remove(_backKey); }
