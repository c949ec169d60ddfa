#include "Scripts/Effects/Pieces/PieceFader.h"

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"

REGISTER(PieceFader)

namespace {

constexpr float PulseAlpha = 0.5f, PulseSeconds = 0.8f;
constexpr float FadeDelay = 0.2f, FadeSeconds = 0.2f;

}  // namespace

void PieceFader::OnCreated() { _group = Object()->GetOrAdd<RendererGroup>(); }

void PieceFader::Pulse() {
  Restore();
  _light = Templates::Make("HintLight", Object()->Parent());
  if (_light) _light->SetPosition(Object()->Position());
  _fading =
      Motions::FadeTo(Object(), PulseAlpha, PulseSeconds).Ease(Easing::InOutSine).PingPong(-1);
}

void PieceFader::FadeOut() {
  Restore();
  _fading = Motions::FadeTo(Object(), 0, FadeSeconds).Delay(FadeDelay).OnEnd([this] { Restore(); });
}

void PieceFader::Restore() {
  _fading.Stop();
  if (_group) _group->SetAlpha(1);
  if (_light) _light->Destroy();
}
