#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Interface/ScaleFitter.h"
#include "Scripts/Store/Ads/AdsManager.h"

class Animator;
class Text;
struct UIOrientationChangedEvent;

/// Offers an advertisement. Slides out from behind its popup: below it, or beside it in landscape.
/// The popup makes room. The panel's template is `AdOffer`.
class AdOfferPanel : public Component {
  FIELDS(Component, _animator, _messages, _plateBelow, _plateBeside, _buttonBelow, _buttonBeside)
  METHODS(OnWatchAds)

 public:
  struct Terms {
    AdPlacement placement = AdPlacement::NONE;
    std::string rewardKey;                ///< in the reward map
    std::string messageKey;               ///< of a text with the amount as {0}
    std::function<void(int)> onRewarded;  ///< gets the amount; the popup may be gone by then
  };
  /// Whether the switch, the game mode and the service allow rewarded advertisements now.
  static bool CanOffer();
  /// Requests an advertisement, slides out when it is ready, and shows it when the player presses
  /// the button.
  void Offer(Terms terms);
  void OnWatchAds();

  // For popups that show the advertisement themselves.
  void SlideOut(const std::string& message);
  void SlideIn();
  bool IsOut() const { return _dropdownActive; }
  /// The button on the side where the panel comes out now.
  Ref<SceneObject> WatchButton() const;
  /// Replaces what the button does.
  void SetOnWatch(std::function<void()> onWatch) { _onWatch = std::move(onWatch); }

 protected:
  void OnCreated() override;
  void LateTick() override;

 private:
  void OnAdUpdated(const AdsManagerUpdateEvent& event);
  void OnOrientationChanged(const UIOrientationChangedEvent& event) { Slide(); }
  void Slide();

  Ref<Animator> _animator;
  std::vector<Ref<Text>> _messages;
  Ref<SceneObject> _plateBelow, _plateBeside, _buttonBelow, _buttonBeside;

  Ref<ScaleFitter> _popupFitter;
  Insets _popupMargins;  // without the panel
  Terms _terms;
  std::function<void()> _onWatch;
  bool _dropdownActive = false;
};
