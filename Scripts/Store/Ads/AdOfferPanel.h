#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Interface/ScaleFitter.h"
#include "Scripts/Store/Ads/AdsManager.h"

class Animator;
class Text;
struct UIOrientationChangedEvent;

/// Slides out from behind a popup with the offer to watch an advertisement: below it, or beside it
/// on a screen that lies on its side. The popup makes room. Its template is `AdOffer`.
class AdOfferPanel : public Component {
  FIELDS(Component, _animator, _messages, _plateBelow, _plateBeside, _buttonBelow, _buttonBeside)
  METHODS(OnWatchAds)

 public:
  struct Terms {
    AdPlacement placement = AdPlacement::NONE;
    std::string rewardKey;                ///< in the reward map
    std::string messageKey;               ///< its text takes the amount
    std::function<void(int)> onRewarded;  ///< with the amount; the popup may have gone by then
  };
  /// Whether the switch, the game mode and the service allow rewarded advertisements now.
  static bool CanOffer();
  /// The whole course: asks for an advertisement, comes out when that is ready, and shows it when
  /// the player wants.
  void Offer(Terms terms);
  void OnWatchAds();

  // For a popup that follows the advertisement itself.
  void SlideOut(const std::string& message);
  void SlideIn();
  bool IsOut() const { return _dropdownActive; }
  /// The button on the side where the panel comes out now.
  Ref<SceneObject> WatchButton() const;
  /// In place of what a press on the button does.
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
