/*
 * Flies a single icon to a place on the display that depends on its kind. TweenIcon looks up the
 * route, prepares the icon and its rays and starts FlyTo, which waits for the arrival and then for
 * AfterLanding before it ends the flight. Derived classes supply kind and key; lives also make
 * their counter wait, and a profile picture keeps the flight open until its editor has been
 * opened.
 */
#include "Scripts/LevelFlow/Rewards/TweenIconToHUD.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LevelFlow/Rewards/Flying.h"
#include "Scripts/LiveEvents/Framework/BaseEventHUD.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Hud/MapLivesPanel.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Profile/EditProfilePopupController.h"

REGISTER(TweenIconToHUD)
REGISTER(TweenLivesToHUD)
REGISTER(TweenBoosterToHUD)
REGISTER(TweenProfileToHUD)

namespace {

struct IconRoute {
  enum class Rays { Scaled, Hidden, Unchanged };

  Ref<SceneObject> (MapHUD::*onMap)() const;
  Ref<SceneObject> (BaseEventHUD::*onEventScene)() const;  ///< null if always the map's
  bool liftsParent;
  bool repeatsSound;  ///< also while the sound is playing
  Rays rays;

  Ref<SceneObject> FindTarget() const {
    Ref<UIManager> interface = UIManager::Instance();
    // On an event scene, a route with an event locator does not fall back to the map: without an
    // event display there is no target. Profile pictures have no such locator and go to the map's
    // settings even there.
    if (onEventScene && MetaGameModeUtils::IsEventOnScene())
      return interface->EventHud() ? (*interface->EventHud().*onEventScene)() : nullptr;
    return interface->MapHUD() ? (*interface->MapHUD().*onMap)() : nullptr;
  }
};

/// In the order of `Kind`.
constexpr IconRoute IconRoutes[] = {
    {&MapHUD::LivesLocator, &BaseEventHUD::LivesLocator, true, true, IconRoute::Rays::Scaled},
    {&MapHUD::PlayLocator, &BaseEventHUD::PlayLocator, true, false, IconRoute::Rays::Hidden},
    {&MapHUD::SettingsLocator, nullptr, false, true, IconRoute::Rays::Unchanged}};

void PlayIconSound(bool repeats) {
  constexpr auto sound = AudioIdentifier::ITEM_TWEEN_HUD;
  // Boosters that start together thus do not restart a sound that is already playing.
  if (AudioManager::Exists() && (repeats || !AudioManager::Instance()->IsClipPlaying(sound)))
    AudioManager::Instance()->PlaySound(sound);
}

void LetLivesWait(bool waits) {
  Ref<MapHUD> display = UIManager::Exists() ? UIManager::Instance()->MapHUD() : nullptr;
  if (!display) return;
  display->LivesCounter()->isWaitingForReward = waits;
  display->LivesCounter()->UpdateLivesHUD();
}

}  // namespace

void TweenIconToHUD::TweenIcon(Kind kind, const std::string& key, float scale) {
  // The kind is the index, so Booster, 1, takes the row with PlayLocator. A new kind without a row
  // would read past the table.
  const IconRoute& route = IconRoutes[static_cast<int>(kind)];
  Ref<SceneObject> target = route.FindTarget();
  if (!target || !IsActive()) return End();
  PlayIconSound(route.repeatsSound);
  _rewardTween->Object()->SetActive(true);
  _rewardTween->Object()->SetLocalScale({scale, scale, 1});
  if (Asset<Sprite> icon = ContentSprite(key)) _rewardTween->SetImageComponent(icon);
  _rays->SetActive(route.rays != IconRoute::Rays::Hidden);
  // Multiplies the rays' present scale, whereas the icon's is set outright: at 0.5, rays of 0.8
  // become 0.4.
  if (route.rays == IconRoute::Rays::Scaled) _rays->SetLocalScale(_rays->LocalScale() * scale);
  LiftTarget(route.liftsParent ? target->Parent() : target);
  StartRoutine(&TweenIconToHUD::FlyTo, target, key);
}

// Takes the key by value, as the caller's string may be gone before the icon lands.
Task<> TweenIconToHUD::FlyTo(Ref<SceneObject> target, std::string key) {
  _rewardTween->OverrideMoveTarget(nullptr, target, {}, "Move");
  co_await Flying::Arrival(_rewardTween);
  co_await AfterLanding(key);
  End();
}

void TweenLivesToHUD::TweenLives(std::int64_t, float scale) {
  // Comes before TweenIcon, which may end the flight at once. In the other order, the counter
  // would be set waiting after Settle had released it.
  LetLivesWait(true);
  TweenIcon(Kind::Lives, Constants::UnlimitedLivesItemId, scale);
}

void TweenLivesToHUD::Settle() { LetLivesWait(false); }

Task<> TweenProfileToHUD::AfterLanding(std::string key) {
  Answer<bool> opened;
  UIManager::Instance()->OpenPopup<EditProfilePopupController>(
      [key, answer = Completion<bool>(opened)](Ref<EditProfilePopupController> editor) {
        if (editor) editor->InitAndFocusOnPic(key);
        // Answers even if there is no editor, since FlyTo would otherwise wait forever.
        answer(true);
      });
  co_await opened;
}
