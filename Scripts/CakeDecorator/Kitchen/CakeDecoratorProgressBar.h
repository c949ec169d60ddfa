#pragma once

#include <vector>

#include "Engine/Content/Template.h"

class Image;
class Text;

/// How many layers of the cake are done: a segment for each, or one bar.
class CakeDecoratorProgressBar : public Component {
  FIELDS(Component, _segment, _segmentParent, _useUnsegmentedVersion, _fulfillment, _progressText)

 public:
  void Init(int progress, int max);
  void UpdateProgress(int progress);

 private:
  Asset<Template> _segment;  // its "Fill" is shown when the layer is done
  Ref<SceneObject> _segmentParent;
  bool _useUnsegmentedVersion = false;
  Ref<Image> _fulfillment;
  Ref<Text> _progressText;

  int _max = 0;
  std::vector<Ref<SceneObject>> _segments;
};
