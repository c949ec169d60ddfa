#include "Backend/Phone/PhoneBanner.h"

#include <algorithm>

#include "Engine/Animation/Animator.h"
#include "Engine/App/Device.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scene/World.h"
#include "Engine/Tasks/Waits.h"

REGISTER(PhoneBanner)

void PhoneBanner::Show(Content content) {
  if (Ref<PhoneBanner> shown = World::FindAny<PhoneBanner>()) shown->Object()->Destroy();
  Ref<PhoneBanner> banner = Templates::Make<PhoneBanner>("PhoneBanner");
  if (!banner) return;
  banner->Object()->Persist();
  banner->_heading->SetText(content.heading);
  banner->_message->SetText(content.message);
  if (!content.icon.empty()) banner->_icon->SetSprite(Asset<Sprite>(content.icon));
  banner->_opened = std::move(content.opened);
  banner->_leaving = banner->LeaveLater();
}

void PhoneBanner::OnTap() {
  _leaving.Stop();
  Object()->Destroy();
  _opened();
}

/// Makes room for a notch, and keeps the banner narrower than the screen.
void PhoneBanner::LateTick() {
  constexpr float SideMargin = 20;
  Ref<Canvas> screen = Canvas::Of(*_animator->Object());
  float notch = (Device::ScreenSize().y - Device::SafeArea().Top()) / screen->ScaleFactor();
  float width = std::min(_size.x, screen->ScreenSize().x - 2 * SideMargin);
  _animator->Get<Rectangle>()->SetSize({width, _size.y + notch});
}

Task<> PhoneBanner::LeaveLater() {
  constexpr float SlideSeconds = 0.5f;
  Ref<PhoneBanner> self = this;
  co_await RealSeconds(_seconds);
  if (!self) co_return;
  _animator->SetTrigger("Exit");
  co_await RealSeconds(SlideSeconds);
  if (self) Object()->Destroy();
}
