#pragma once

#include <functional>

#include "Scripts/App/Core/Notify.h"
#include "Scripts/UI/Framework/ComponentController.h"

class Text;

/// The piggy bank among the rewards of a win. It only shows what it holds.
class PostLevelWin_PiggyButton : public ComponentController {
  FIELDS(ComponentController, _coinToPiggyAmountText)

 public:
  void Init(Notify<bool>& isSkipping, Notify<bool>& isPaused);
  void Run(const std::function<void()>& onComplete) { onComplete(); }

 private:
  Ref<Text> _coinToPiggyAmountText;
};
