#include "Scripts/LiveEvents/Hub/EventManagerCard.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/UI/Kit/CustomTimer.h"

REGISTER(EventManagerCard)

namespace {

/// Many events have the same icon. Data/SpriteAliases.json tells them apart by their titles' keys.
Asset<Sprite> PictureOf(const BaseEventCardData& data) {
  Asset<Sprite> own;
  if (data.Icon == Constants::UnderConstruction) own = ContentSprite(data.Title);
  return own ? own : ContentSprite(data.Icon);
}

}  // namespace

void EventManagerCard::Init(const BaseEventCardData& data, std::function<void()> onExpired,
                            bool isNew) {
  _newBadge->SetActive(isNew);
  _title->SetText(Localize(data.Title));
  _description->SetText(Localize(data.Description));
  _icon->SetSprite(PictureOf(data));
  ShowButton(data);
  bool hasOwnPart = static_cast<bool>(data.BottomComponentGenerator);
  _divider->SetActive(hasOwnPart);
  _addonContainer->SetActive(hasOwnPart);
  if (hasOwnPart) data.BottomComponentGenerator(_addonContainer);
  ComponentController::Init();
  StartCountdown(data.EndTimeUtc, std::move(onExpired));
}

void EventManagerCard::ShowButton(const BaseEventCardData& data) {
  _buttonAction = data.ButtonAction;
  _button->SetActive(static_cast<bool>(_buttonAction));
  if (_buttonAction) _buttonText->SetText(Localize(data.ButtonText));
}

void EventManagerCard::OnButtonClickEvent() {
  if (auto action = _buttonAction) action();
}

void EventManagerCard::StartCountdown(std::int64_t endTime, std::function<void()> onExpired) {
  bool hasCountdown = endTime != BaseEventCardData::NoCountdown;
  _timer->Object()->SetActive(hasCountdown);
  if (!hasCountdown) return;
  _timer->Init({
      .timerType = CustomTimer::FormatTimeType::EVENTHUD,
      .isExpiredCheck =
          [endTime] { return PlayerClockManager::TimeLeftUntil(endTime).milliseconds <= 0; },
      .timeRemainingAction = [endTime] { return endTime; },
      .onExpired = std::move(onExpired),
      .expiredTextKey = "Ended",
  });
  _timer->StartTimer();
}
