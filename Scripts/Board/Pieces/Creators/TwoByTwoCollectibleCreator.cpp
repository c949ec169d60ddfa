#include "Scripts/Board/Pieces/Creators/TwoByTwoCollectibleCreator.h"

#include <algorithm>

#include "Engine/Content/Template.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Pieces/Creators/CollectibleCreatorMan.h"
#include "Scripts/Board/Pieces/Figures/GingerbreadMan.h"
#include "Scripts/Board/Session/BoardManager.h"

REGISTER(TwoByTwoCollectibleCreator)

void TwoByTwoCollectibleCreator::InitPieceInfo(const BoardPieceInfo& info) {
  MultiPartBlocker::InitPieceInfo(info);
  CollectibleCount = std::clamp(info.Layer, 1, MostFigures);
  if (CollectibleCount != info.Layer)
    DebugLog::LogWarning(Format("A gingerbread house cannot hold {0} figures", info.Layer));
  Info.Layer = HitsForAFigure;
}

void TwoByTwoCollectibleCreator::Init(Ref<Board> board, const BoardPieceInfo& info,
                                      bool placeholder) {
  MultiPartBlocker::Init(std::move(board), info, placeholder);
  CreateGingerbreadMen();
}

void TwoByTwoCollectibleCreator::CreateGingerbreadMen() {
  for (const Locators& windows :
       {Locators{_singleManLocator}, _doubleManLocators, _tripleManLocators}) {
    bool isUsed = std::ssize(windows) == CollectibleCount;
    for (const Ref<SceneObject>& window : windows) {
      window->SetActive(isUsed);
      auto man =
          isUsed ? Templates::Make<CollectibleCreatorMan>(_creatorManTemplate, window) : nullptr;
      if (!man) continue;
      man->Init(this);
      _gingerbreadMen.push_back(man);
    }
  }
}

void TwoByTwoCollectibleCreator::OnDeactivated() {
  MultiPartBlocker::OnDeactivated();
  for (const auto& man : std::exchange(_gingerbreadMen, {})) {
    if (man) man->Object()->Destroy();
  }
}

Ref<CollectibleCreatorMan> TwoByTwoCollectibleCreator::FrontMan() const {
  bool hasAny = CollectibleCount > 0 && CollectibleCount <= std::ssize(_gingerbreadMen);
  return hasAny ? _gingerbreadMen.end()[-CollectibleCount] : nullptr;
}

void TwoByTwoCollectibleCreator::MatchedEffect(float delay) {
  constexpr float untilHeIsReady = 1, untilHeCheers = 1.3f;
  MultiPartBlocker::MatchedEffect(delay);
  Ref<CollectibleCreatorMan> man = FrontMan();
  if (!man || _currentLayer == 1) return;
  DelayCall([man] { man->AnimateMatch(); }, delay);
  if (_currentLayer != 2) return;

  auto flairUnlessHeHasLeft = [this] {
    if (_currentLayer == 1) PlayStages({.on = "Ready"});
  };
  DelayCall(flairUnlessHeHasLeft, delay + untilHeIsReady);
  DelayCall(man->Bind([man] { man->AnimateGingerBreadIntro(); }), delay + untilHeCheers);
}

Task<> TwoByTwoCollectibleCreator::RemoveLastLayer(float visualDelay) {
  ReleaseFrontMan(visualDelay);
  if (--CollectibleCount > 0) {
    _currentLayer = _originalLayerCount;
    return DoneTask();
  }
  PlayStages({.on = "Empty", .delay = visualDelay});
  return MultiPartBlocker::RemoveLastLayer(visualDelay);
}

void TwoByTwoCollectibleCreator::ReleaseFrontMan(float delay) {
  if (AudioManager::Exists())
    AudioManager::Instance()->StopSound(AudioIdentifier::COLLECTIBLE_CREATOR_FLAIR, 0, true);
  GingerbreadMan::Exclaim();
  Ref<CollectibleCreatorMan> man = FrontMan();
  BoardManager::Instance()->AddPieceToCreate(
      {.originPosition = (man ? man->Object() : Object())->Position(),
       .Info = {.Type = BoardPieceType::Collectible,
                .Color = BoardPieceColor::NoColor,
                .IsMatchable = false},
       .Delay = delay + _jumpUpDuration});
  if (!man) return;
  DelayCall([man] { man->AnimateJumpUp(); }, delay);
  DelayCall([man] { man->Object()->Destroy(); }, delay + _jumpUpDuration);
}

void TwoByTwoCollectibleCreator::OnTapRelease() {
  if (auto man = FrontMan(); man && _currentLayer == 1) man->SkeletonMan->PlayTapAnimation();
}

void TwoByTwoCollectibleCreator::ForceIdle() {
  for (const auto& man : _gingerbreadMen) {
    if (man) man->SkeletonMan->ForceIdle();
  }
}
