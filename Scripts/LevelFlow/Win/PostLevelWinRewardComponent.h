#pragma once

#include <string>
#include <vector>

#include "Engine/Animation/Motion.h"
#include "Scripts/App/Core/Notify.h"
#include "Scripts/UI/Framework/ComponentController.h"

class CanvasGroup;
class Image;
class Text;
class TweenPath;

/// One reward of a win, until it flies into its head-up counter.
class PostLevelWinRewardComponent : public ComponentController {
  FIELDS(ComponentController, _icon, _score, TweenPath, TweenPathEnd, _scoreUpdatePfx, _onEnablePfx,
         _canvas)

 public:
  /// If `canTween` is false, the whole component fades instead of flying.
  void Init(int score, const std::string& iconId, bool canTween, bool setNativeSize);
  Notify<int>& ScoreComponent() { return scoreComponent; }
  void SetScore(int score, bool shineScore);
  void SetIconActive(bool set);
  /// Sets the alpha of the number.
  void SetAlpha(float alpha);
  void EnablePfX(bool enable);
  void FadeScore(bool show);

  Ref<::TweenPath> TweenPath;     ///< where the reward flies
  Ref<SceneObject> TweenPathEnd;  ///< the path's last point

 private:
  void ShowIcon(const std::string& iconId, bool setNativeSize);

  Ref<Image> _icon;
  Ref<Text> _score;
  std::vector<Ref<SceneObject>> _scoreUpdatePfx, _onEnablePfx;
  Ref<CanvasGroup> _canvas;

  Notify<int> scoreComponent;
  Motion _currTween;
  bool _canTween = true;
};
