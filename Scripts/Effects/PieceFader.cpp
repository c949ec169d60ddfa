#include "Scripts/Effects/PieceFader.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"

REGISTER(PieceFader)

namespace {

constexpr float kPulseAlpha = 0.5f, kPulseSeconds = 0.8f;
constexpr float kFadeDelay = 0.2f, kFadeSeconds = 0.2f;

}  // namespace

void PieceFader::OnCreated() { _group = Object()->GetOrAdd<RendererGroup>(); }

void PieceFader::Pulse() {
  Restore();
  _fading =
      Motions::FadeTo(Object(), kPulseAlpha, kPulseSeconds).Ease(Easing::InOutSine).PingPong(-1);
}

void PieceFader::FadeOut() {
  Restore();
  _fading =
      Motions::FadeTo(Object(), 0, kFadeSeconds).Delay(kFadeDelay).OnEnd([this] { Restore(); });
}

void PieceFader::Restore() {
  _fading.Stop();
  if (_group) _group->SetAlpha(1);
}
