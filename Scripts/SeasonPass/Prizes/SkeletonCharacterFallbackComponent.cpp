#include "Scripts/SeasonPass/Prizes/SkeletonCharacterFallbackComponent.h"

#include "Engine/Animation/Figure.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Themes/SeasonArt.h"

REGISTER(SkeletonCharacterFallbackComponent)

void SkeletonCharacterFallbackComponent::Init(const SeasonPassEventConfig::LevelData& prize) {
  if (_skeletonCharacter) return;
  auto seasonPass = SeasonPass();
  bool isSecret = _mysteriousHamsterImage && seasonPass && seasonPass->IsChasePrizeAlreadyOwned();
  if (_mysteriousHamsterImage) _mysteriousHamsterImage->Object()->SetActive(isSecret);
  bool isAlive = !isSecret && MakeCharacter(FindCharacter(prize));
  _fallbackImage->Object()->SetActive(!isSecret && !isAlive);
  SeasonArt::Show(SeasonArt::OutfitOf(prize), _fallbackImage);
}

std::string SkeletonCharacterFallbackComponent::FindCharacter(
    const SeasonPassEventConfig::LevelData& prize) const {
  Ref<ContentManager> content = ContentManager::Instance();
  if (!content) return "";
  for (const std::string& itemId : {SeasonPassEventManager::GetLevelBundleKey(prize) + "_SKELETON",
                                    SeasonArt::IdOf(_skeletonCharacterId + "_")}) {
    if (content->ContainsItemId(itemId)) return itemId;
  }
  return "";
}

bool SkeletonCharacterFallbackComponent::MakeCharacter(const std::string& itemId) {
  if (itemId.empty()) return false;
  Asset<Template> source = ContentManager::Instance()->GetAsset(itemId);
  if (!source) return false;
  _skeletonCharacter = Templates::Make(source, _skeletonAnchor)->GetBelow<Figure>();
  if (_skeletonCharacter) Animate();
  return static_cast<bool>(_skeletonCharacter);
}

void SkeletonCharacterFallbackComponent::Animate() {
  if (_skeletonAnimData.empty() && !_startingAnimationName.empty())
    return SetAnimation(_startingAnimationName, true);
  for (const auto& [name, loop, delay] : _skeletonAnimData) {
    if (_skeletonCharacter->LengthOf(name) > 0)
      _skeletonCharacter->Queue(name, loop, {}, delay);
    else
      DebugLog::LogError("Unable to find animation " + name);
  }
}

void SkeletonCharacterFallbackComponent::SetAnimation(const std::string& name, bool loop) {
  if (_skeletonCharacter->LengthOf(name) == 0)
    return DebugLog::LogError("Unable to find animation " + name);
  _skeletonCharacter->Play(name, loop);
}
