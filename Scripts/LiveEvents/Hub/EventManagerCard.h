#pragma once

#include "Scripts/LiveEvents/Hub/BaseEventCardData.h"
#include "Scripts/UI/Framework/ComponentController.h"

class CustomTimer;
class Image;
class Text;

/// One event in the events hub.
class EventManagerCard : public ComponentController {
  FIELDS(ComponentController, _title, _description, _icon, _timer, _button, _buttonText,
         _addonContainer, _newBadge, _divider)
  METHODS(OnButtonClickEvent)

 public:
  /// `onExpired` is called when the countdown ends, at once if it has ended already.
  void Init(const BaseEventCardData& data, std::function<void()> onExpired, bool isNew);
  void OnButtonClickEvent();

 private:
  void ShowButton(const BaseEventCardData& data);
  void StartCountdown(std::int64_t endTime, std::function<void()> onExpired);

  Ref<Text> _title, _description, _buttonText;
  Ref<Image> _icon;
  Ref<CustomTimer> _timer;
  Ref<SceneObject> _button, _addonContainer, _newBadge, _divider;
  std::function<void()> _buttonAction;
};
