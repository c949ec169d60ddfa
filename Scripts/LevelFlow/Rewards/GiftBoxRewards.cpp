#include "Scripts/LevelFlow/Rewards/GiftBoxRewards.h"

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LevelFlow/Rewards/Flying.h"
#include "Scripts/LevelFlow/Rewards/HudFlight.h"
#include "Scripts/UI/Items/Items.h"

REGISTER(GiftBoxRewards)

namespace {

constexpr double SecondsUntilBoxBursts = 0.38, SecondsBetweenGifts = 0.05, SecondsToLand = 0.55;
constexpr float ReleasedAlpha = 0.75f, ReleaseFadeSeconds = 1, ReleasedLifeTime = 0.75f;

AudioIdentifier ChestJingle(std::size_t items) {
  using enum AudioIdentifier;
  if (items <= 2) return PROGRESSION_CHEST_SMALL;
  return items <= 4 ? PROGRESSION_CHEST_MEDIUM : PROGRESSION_CHEST_LARGE;
}

}  // namespace

void GiftBoxRewards::TweenRewards(const RewardMap& rewardMap, std::function<void()> onComplete) {
  if (AudioManager::Exists()) {
    AudioManager::Instance()->GlobalMusicPlayer()->PlayMusicThenMapMusic(
        ChestJingle(rewardMap.size()));
  }
  StartRoutine(&GiftBoxRewards::ThrowAll, rewardMap, std::move(onComplete));
}

Task<> GiftBoxRewards::ThrowAll(RewardMap rewardMap, std::function<void()> onComplete) {
  co_await Seconds(SecondsUntilBoxBursts);
  _claimRewards.clear();
  std::size_t count = std::min(rewardMap.size(), _targets.size());
  TweenTarget spots = count > 0 ? _targets[count - 1] : TweenTarget();
  for (std::size_t i = 0; i < std::min(count, spots.Targets.size()); ++i) {
    const auto& [key, amount] = rewardMap.begin()[i];
    StartRoutine(&GiftBoxRewards::Throw, key, amount, spots.Targets[i], spots.Scale);
    co_await Seconds(SecondsBetweenGifts);
  }
  co_await Seconds(SecondsToLand);
  if (onComplete) onComplete();
}

Task<> GiftBoxRewards::Throw(std::string key, int amount, Vector2 spot, float scale) {
  auto item = Templates::Make<Tween::TweenController>("GiftBoxRewardTween", _stage);
  _claimRewards.push_back({key, amount, item ? item->Object() : nullptr});
  if (!item) co_return;
  item->Object()->SetPosition(Object()->Position());
  item->SetTextComponent(Items::AmountText(key, amount, Items::Duration::LongMinutes));
  if (Asset<Sprite> icon = ContentSprite(key)) item->SetImageComponent(icon);

  Vector2 size = _stage->Get<Rectangle>()->Size();
  Vector3 landing((spot.x - 0.5f) * size.x, (spot.y - 0.5f) * size.y, 0);
  auto path = Templates::Make<TweenPath>("GiftBoxRewardPath", Object());
  if (path) Flying::EndPathAt(*path, _stage->ToWorld(landing));
  item->OverrideMoveTarget(path, nullptr, _stage->ToWorld(landing), "GiftBox");
  item->OverrideScaleTarget(nullptr, {scale, scale, 1}, "GiftBox");
  co_await Flying::Arrival(item);
  if (item) item->Object()->SetLocalPosition(landing);  // the screen may have turned meanwhile
}

void GiftBoxRewards::ClaimRewards(std::function<void()> onComplete, bool skipUpdatingHUD) {
  StartRoutine(&GiftBoxRewards::SendAll, std::move(onComplete), skipUpdatingHUD);
}

Task<> GiftBoxRewards::SendAll(std::function<void()> onComplete, bool skipUpdatingHUD) {
  co_await Flying::OpenDisplay();
  std::vector<Ref<HudFlight>> flights;
  for (const auto& [key, amount, item] : std::exchange(_claimRewards, {})) {
    FlightOrder order{.key = key,
                      .value = amount,
                      .scale = item ? item->LocalScale().x : 1,
                      .skipUpdatingHUD = skipUpdatingHUD};
    flights.push_back(HudFlight::Launch(order, _stage, (item ? item : Object())->Position()));
    if (item) item->Destroy();
    co_await Seconds(SecondsBetweenGifts);
  }
  for (const Ref<HudFlight>& flight : flights) co_await Until([flight] { return !flight; });
  if (onComplete) onComplete();
}

void GiftBoxRewards::ReleaseRewards() {
  for (const ThrownItem& item : std::exchange(_claimRewards, {})) {
    if (!item.object) continue;
    Motions::FadeTo(item.object, 0, ReleaseFadeSeconds).From(ReleasedAlpha).Ease(Easing::InQuad);
    item.object->Destroy(ReleasedLifeTime);
  }
}

void GiftBoxRewards::EndFlights() {
  StopRoutines();
  for (const Ref<HudFlight>& flight : _stage->GetAllBelow<HudFlight>()) flight->End();
}
