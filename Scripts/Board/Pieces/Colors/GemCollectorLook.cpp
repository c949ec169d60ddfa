#include "Scripts/Board/Pieces/Colors/GemCollectorLook.h"

#include <utility>

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Colors/GemCollector.h"
#include "Scripts/Content/ContentSprite.h"

REGISTER(GemCollectorLook)

namespace {

constexpr float RiseTime = 0.2f;

// The bubbles get further as the fluid rises, and boil just before the jar is full.
constexpr int FirstLivelyCount = 5, BoilingCount = 14;
constexpr float FirstBubbleLife = 0.025f, FullBubbleLife = 0.4f;
struct Fizz {
  float size, rate;
};
constexpr Fizz Calm{0.2f, 40}, Boiling{0.3f, 100};

float LevelAt(int fillCount) { return static_cast<float>(fillCount) / GemCollector::MAX_GEM_COUNT; }

}  // namespace

void GemCollectorLook::SetRenderersColor(const std::string& contentId, BoardPieceColor color) {
  auto show = [&](const Ref<SpriteRenderer>& renderer, const char* part) {
    if (auto picture = ContentSprite(contentId + part + BoardPieceUtilities::GetColorID(color)))
      renderer->SetSprite(std::move(picture));
  };
  show(_renderers.Cap, "_CAP_");
  show(_renderers.Fluid, "_FLUID_");
  show(_renderers.Meniscus, "_MENISCUS_");
  show(_renderers.Label, "_LABEL_");
}

void GemCollectorLook::SetCollectorDirection(const Quaternion& rotation) {
  Object()->SetLocalRotation(rotation);
  _belly->SetLocalRotation(rotation.Inverse());
}

void GemCollectorLook::Empty() {
  _rising.Stop();
  _fillCount = 0;
  ShowLevel(0);
}

bool GemCollectorLook::FillTo(int fillCount) {
  if (fillCount <= _fillCount) return false;
  // Gems can land in every frame: each rise begins where the one before would have ended.
  float from = LevelAt(std::exchange(_fillCount, fillCount));
  ShowLevel(from);
  UpdateBubbles();
  _rising.Stop();
  _rising = Motions::Number(Object(), from, LevelAt(fillCount), RiseTime, [this](float level) {
              ShowLevel(level);
            }).Ease(Easing::OutQuad);
  return true;
}

void GemCollectorLook::ShowLevel(float level) {
  float height = _fluidMask->Size().y;
  _fluidMask->Object()->SetActive(level > 0);
  _fluidMask->SetOffset({0, (level - 1) * height});
  const Ref<SceneObject>& surface = _renderers.Meniscus->Object();
  surface->SetLocalPosition({0, (level - 0.5f) * height, 0});
  surface->SetLocalScale({_widthOverLevel.At(level), 1, 1});
}

void GemCollectorLook::UpdateBubbles() {
  int lastOddCount = _fillCount - (_fillCount + 1) % 2;
  float life =
      _fillCount < FirstLivelyCount ? FirstBubbleLife : LevelAt(lastOddCount) * FullBubbleLife;
  Fizz fizz = _fillCount < BoilingCount ? Calm : Boiling;
  ParticleData& bubbles = _bubbles->OwnData();
  bubbles.life = {life, life};
  bubbles.size = {fizz.size, fizz.size};
  bubbles.rate = fizz.rate;
}
