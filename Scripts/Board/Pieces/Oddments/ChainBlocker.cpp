#include "Scripts/Board/Pieces/Oddments/ChainBlocker.h"

#include <algorithm>

#include "Engine/Content/Template.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Oddments/ChainBlockerStem.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(ChainBlocker)

namespace {

// When the ripple reaches a flower, it shrinks, then its stems do, then it bursts.
constexpr float ShrinkTime = 0.27f, StemTime = 0.14f;
constexpr float ShakeLossPerFlower = 0.1f, LeastShake = 0.2f;
constexpr const char* PluckEffectName = "Pfx_GB_Blocker_Chain_Flower_Burst_01";
constexpr float PluckEffectDuration = 1;

}  // namespace

void ChainBlocker::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  MultiPartBlocker::Init(std::move(board), info, placeholder);
  _chainID = Info.Layer;
  SetVariantSprites(_chainID);
  if (!placeholder) ConnectAdjacentChains();
}

void ChainBlocker::OnDeactivated() {
  MultiPartBlocker::OnDeactivated();
  for (const ConnectedChainInfo& link : std::exchange(_connections, {})) {
    if (link.stem) link.stem->Object()->Destroy();
    if (!link.flower) continue;
    std::erase_if(link.flower->_connections,
                  [this](const ConnectedChainInfo& back) { return back.flower.IfAny() == this; });
  }
}

void ChainBlocker::SetVariantSprites(int chainID) {
  if (_variantOptions.empty()) return;
  if (chainID < 1) DebugLog::LogWarning(Format("No look for the chain {0}", chainID));
  const VariantEntry& look = _variantOptions[std::max(chainID - 1, 0) % _variantOptions.size()];
  for (const Ref<SpriteRenderer>& petals : _petalRenderers) petals->SetSprite(look.PetalSprite);
}

void ChainBlocker::ShowLayersLeft(int layers) {
  for (int i = 0; i < std::ssize(_petalRenderers); ++i) _petalRenderers[i]->SetEnabled(i < layers);
}

void ChainBlocker::ConnectAdjacentChains() {
  for (Direction direction : {Direction::Up, Direction::Right, Direction::Down, Direction::Left}) {
    Ref<BoardBaseObject> piece = GameBoard->GetPiece(*this, BoardPieceUtilities::ToSide(direction));
    auto* flower = piece ? piece->As<ChainBlocker>() : nullptr;
    if (!flower || flower->IsDestroyed || flower->_chainID != _chainID) continue;
    Ref<ChainBlockerStem> stem = GrowStem(direction);
    _connections.push_back({direction, flower, stem});
    flower->_connections.push_back({GravityUtils::Opposite(direction), this, stem});
  }
}

Ref<ChainBlockerStem> ChainBlocker::GrowStem(Direction direction) {
  Ref<SceneObject> made =
      VFXManager::IsSilent() ? nullptr : Templates::Make(_stemTemplate, Object());
  Ref<ChainBlockerStem> stem = made ? made->Get<ChainBlockerStem>() : nullptr;
  if (!stem) return nullptr;
  stem->SetStemDirection(direction);
  stem->SetStemCurve(direction, Info.Row, Info.Column);
  return stem;
}

std::vector<Ref<ChainBlocker>> ChainBlocker::SortChainsInRippleOrder() {
  std::vector<Ref<ChainBlocker>> chain{this};
  for (std::size_t reached = 0; reached < chain.size(); ++reached) {
    for (const ConnectedChainInfo& link : chain[reached]->_connections) {
      if (!link.flower->IsDestroyed && !std::ranges::count(chain, link.flower))
        chain.push_back(link.flower);
    }
  }
  return chain;
}

void ChainBlocker::MatchedEffect(float delay) {
  MultiPartBlocker::MatchedEffect(delay);
  if (VFXManager::IsSilent()) return;
  VFXManager::Instance()->StartVariantBreakingEffect(PluckEffectName, _chainID, PlaceOfBreaking(),
                                                     delay, {}, PluckEffectDuration);
  std::vector<Ref<ChainBlocker>> chain = SortChainsInRippleOrder();
  for (int i = 1; i < std::ssize(chain); ++i)
    chain[i]->DelayCall([flower = chain[i]] { flower->Bump(); }, delay + _bumpDelayPerslot * i);
}

void ChainBlocker::Bump() {
  if (!_matchedForThisTurn && _animator->Progress() >= 1) TriggerAfter("Bump", 0);
}

Task<> ChainBlocker::RemoveLastLayer(float visualDelay) {
  std::vector<Task<>> breaks;
  for (const Ref<ChainBlocker>& flower : SortChainsInRippleOrder())
    breaks.push_back(flower->DestroyChain(visualDelay, std::ssize(breaks)));
  return All(std::move(breaks));
}

Task<> ChainBlocker::DestroyChain(float visualDelay, int destroyOrder) {
  float reached = visualDelay + DestroyChainDelayPerSlot * destroyOrder;
  float shrunk = reached + ShrinkTime, gone = shrunk + StemTime;
  TriggerAfter("ShrinkAll", reached);
  DelayCall([this] { ShrinkStems(); }, shrunk);
  PlaySound(AudioIdentifier::CHAIN_CLEAR, shrunk);
  VFXManager::Instance()->ShakeCameraEffect(
      shrunk, std::max(1 - ShakeLossPerFlower * destroyOrder, LeastShake));
  co_await MultiPartBlocker::RemoveLastLayer(gone);
  MultiPartBlocker::RaiseCollectionEvent(gone);
}

void ChainBlocker::ShrinkStems() {
  for (const ConnectedChainInfo& link : _connections) {
    if (link.stem) link.stem->ShrinkEffect(link.direction);
  }
}

void ChainBlocker::BurstEffect(float delay) {
  VFXManager::Instance()->StartVariantBreakingEffect(DestroyOptions.BurstEffectName, _chainID,
                                                     PlaceOfBreaking(), delay, {},
                                                     DestroyOptions.BurstEffectDuration);
}
