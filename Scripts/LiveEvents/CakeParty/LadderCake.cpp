#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/Map/Decorations/ProgressionPropGroup.h"

namespace {

/// The cake of the Cake Party. It has a look for each number of layers, and the pictures "cake_1_1"
/// to "cake_1_5" and "cake_1_top".
class LadderCake : public ProgressionPropGroup {
  FIELDS(ProgressionPropGroup, pictures)

 public:
  std::string pictures = "cake_1";
};
REGISTER(LadderCake)

/// One layer of the cake. The name of its parent says which one. The last has the candle.
class LadderCakeLayer : public Component {
  FIELDS(Component, _layer, _candle)

 protected:
  void OnCreated() override {
    Ref<LadderCake> cake = Object()->GetAbove<LadderCake>();
    if (!cake) return;
    _layer->SetSprite(Asset<Sprite>(cake->pictures + "_" + Object()->Parent()->Name()));
    if (_candle) _candle->SetSprite(Asset<Sprite>(cake->pictures + "_top"));
  }

 private:
  Ref<SpriteRenderer> _layer, _candle;
};
REGISTER(LadderCakeLayer)

}  // namespace
