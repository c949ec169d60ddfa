#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorProgressBar.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"

REGISTER(CakeDecoratorProgressBar)

void CakeDecoratorProgressBar::Init(int progress, int max) {
  _max = max;
  for (const Ref<SceneObject>& segment : std::exchange(_segments, {})) segment->Destroy();
  for (int i = 0; i < max && !_useUnsegmentedVersion; ++i)
    _segments.push_back(Templates::Make(_segment, _segmentParent));
  UpdateProgress(progress);
}

void CakeDecoratorProgressBar::UpdateProgress(int progress) {
  for (int i = 0; i < std::ssize(_segments); ++i)
    _segments[i]->Find("Fill")->SetActive(i < progress);
  if (!_useUnsegmentedVersion) return;
  _fulfillment->SetFillAmount(_max > 0 ? static_cast<float>(progress) / static_cast<float>(_max)
                                       : 0);
  _progressText->SetText(Format("{0}/{1}", progress, _max));
}
