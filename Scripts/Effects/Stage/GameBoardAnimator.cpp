#include "Scripts/Effects/Stage/GameBoardAnimator.h"

#include <algorithm>

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Flights/CollectibleTrail.h"
#include "Scripts/UI/Framework/AnimatorEvents.h"

REGISTER(GameBoardAnimator)

void GameBoardAnimator::OnCreated() { _animator = Get<Animator>(); }

void GameBoardAnimator::Init(GameFeedbackTextOptions option, const Asset<Sprite>& customSprite,
                             std::function<void()> onComplete, bool shadow) {
  _completeCallback = std::move(onComplete);
  _rendererObjects.clear();  // left if a level's end cut a run short
  const TextInfo* info = InfoOf(option);
  if (!info) return DestroyObject();
  for (const RendererInfo& renderer : info->rendererInfo)
    AddRenderer(renderer.RendererName, customSprite, shadow);
  Events::AddListenerWhileActive(this, &GameBoardAnimator::OnAnimatorEvent);
  _animator->Restart();
  _animator->SetTrigger(info->triggerName);
}

const GameBoardAnimator::TextInfo* GameBoardAnimator::InfoOf(GameFeedbackTextOptions option) const {
  auto info = std::ranges::find(_textInfo, option, &TextInfo::feedbackID);
  if (info == _textInfo.end())
    DebugLog::LogError("Unable to get TextInfo for " + ToText(option));
  else if (info->triggerName.empty())
    DebugLog::LogError("Trigger name is null!");
  else
    return &*info;
  return nullptr;
}

void GameBoardAnimator::AddRenderer(const std::string& name, const Asset<Sprite>& customSprite,
                                    bool shadow) {
  Ref<PooledItem> item = BoardPoolingManager::Instance()->GetObjectFromPool(name);
  if (!item) return;
  if (customSprite) {
    auto pictures = item->Object()->GetAllBelow<SpriteRenderer>();
    pictures.resize(std::min<std::size_t>(pictures.size(), shadow ? 2 : 1));
    for (const Ref<SpriteRenderer>& picture : pictures) picture->SetSprite(customSprite);
  }
  item->Object()->SetParent(Object(), false);
  _rendererObjects.push_back(item);
}

void GameBoardAnimator::InitCollectibleTrail(const Vector3& startPosition,
                                             const Vector3& destination, const Vector3& center,
                                             const std::function<void()>& onTweenEnds) {
  for (const Ref<PooledItem>& item : _rendererObjects) {
    if (!item) continue;
    item->Object()->SetPosition(startPosition);
    if (auto trail = item->Get<CollectibleTrail>())
      trail->Init(destination, center, onTweenEnds, 0, 1);
  }
}

void GameBoardAnimator::OnAnimatorEvent(const AnimatorEvent& event) {
  if (event.SourceAnimator == _animator && event.Event == AnimatorEvent::EventType::STATE_EXIT)
    DestroyObject();
}

void GameBoardAnimator::DestroyObject() {
  Events::RemoveListener(this, &GameBoardAnimator::OnAnimatorEvent);
  if (auto onComplete = std::exchange(_completeCallback, {})) onComplete();
  for (const Ref<PooledItem>& item : std::exchange(_rendererObjects, {})) {
    if (item) item->ReturnToPool();
  }
  BoardPoolingManager::ReturnObjectToPool(Object());
}
