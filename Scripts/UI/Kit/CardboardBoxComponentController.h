/*
 * Holds a callback and runs it when the box's animator leaves the state marked "ShippingBox".
 */
#pragma once

#include <functional>

#include "Scripts/UI/Framework/ComponentController.h"

/// A delivery box. Calls back when it has been shipped.
class CardboardBoxComponentController : public ComponentController {
  FIELDS(ComponentController)

 public:
  void Init(std::function<void()> onFinishBoxAnim) {
    _onFinishBoxAnim = std::move(onFinishBoxAnim);
  }
  void StateBehaviorOnExit(const std::string& stringValue, Animator& animator) override {
    // The callback stays stored, so it runs again on each further exit from that state.
    if (stringValue == "ShippingBox" && _onFinishBoxAnim) _onFinishBoxAnim();
  }

 private:
  std::function<void()> _onFinishBoxAnim;
};
