#include "Scripts/UI/Kit/ProgressBarAddon.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Content/ContentManager.h"

REGISTER(ProgressBarAddon)

static float Ratio(int part, int total) {
  return total ? static_cast<float>(part) / static_cast<float>(total) : 0;
}

void ProgressBarAddon::Init(int total, int current, const std::string& rewardKey) {
  Events::AddListener(this, &ProgressBarAddon::OnKillTweenEvent);
  _total = total;
  _current = current;
  _bar->SetValue(Ratio(current, total), false);
  _progressText->SetText(total ? Format("{0}/{1}", current, total) : "");
  std::string reward = total ? rewardKey : Constants::UnderConstruction;
  if (!_rewardImage || reward.empty() || !ContentManager::Instance()) return;
  ContentManager::Instance()->GetSprite(
      Bind([image = _rewardImage](const Asset<Sprite>& sprite) { image->SetSprite(sprite); }),
      reward);
}

void ProgressBarAddon::TweenTo(int target, bool clearOnComplete, std::function<void()> callback) {
  if (_static) return;
  _target = target;
  _clearOnComplete = clearOnComplete;
  _callback = std::move(callback);
  _tween.Stop();
  _tween = Motions::Number(Object(), Ratio(_current, _total), Ratio(target, _total), _duration,
                           [this](float ratio) { ShowRatio(ratio); });
  _tween.Delay(_delay).OnEnd([this] { FinishTween(); });
}

void ProgressBarAddon::ShowRatio(float ratio) {
  _bar->SetValue(ratio, false);
  // Corrects whole numbers that rounding made smaller.
  constexpr float Rounding = 1e-3f;
  int shown = static_cast<int>(static_cast<float>(_total) * ratio + Rounding);
  _progressText->SetText(_total ? Format("{0}/{1}", shown, _total) : "");
}

void ProgressBarAddon::FinishTween() {
  float reached = Ratio(_target, _total);
  if (_clearOnComplete)
    Init(0, 0);
  else
    Init(_total, _target);
  if (_target > 0) {
    if (_progressFXRect) {
      // At the end of the fill.
      _progressFXRect->SetAnchors({reached, 0}, {reached, 1});
      _progressFXRect->SetMargins({});
    }
    for (const Ref<Particles>& effect : _particles) effect->Play();
  }
  if (_rewardRect && reached >= 1) Motions::PunchScale(_rewardRect, {0.3f, 0.3f, 0}, 1);
  if (auto callback = _callback) callback();
}

void ProgressBarAddon::ClearParticles() {
  for (const Ref<Particles>& effect : _particles) effect->Stop(true);
}
