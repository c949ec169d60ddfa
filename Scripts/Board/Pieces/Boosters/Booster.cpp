#include "Scripts/Board/Pieces/Boosters/Booster.h"

#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Pieces/Boosters/Breaker.h"
#include "Scripts/Board/Pieces/Boosters/ReplacementBooster.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/ThePlayer.h"

namespace {

/// The step from a kind's number to its unlimited twin's.
constexpr int UnlimitedStep = 10;

BoosterType Shifted(BoosterType type, int by) {
  return static_cast<BoosterType>(static_cast<int>(type) + by);
}

}  // namespace

Owner<Booster> Booster::Create(BoosterType type) {
  if (Breaker::IsKind(type)) return Make<Breaker>(type);
  if (ReplacementBooster::IsKind(type)) return Make<ReplacementBooster>(type);
  DebugLog::LogError("Unknown booster type: " + ToText(type));
  return nullptr;
}

BoosterType Booster::UnlimitedAlias(BoosterType type) {
  BoosterType alias = Shifted(type, UnlimitedStep);
  return IsUnlimited(alias) ? alias : type;
}

BoosterType Booster::NoUnlimitedAlias(BoosterType type) {
  return IsUnlimited(type) ? Shifted(type, -UnlimitedStep) : type;
}

std::string Booster::NoUnlimitedAlias(const std::string& itemId) {
  if (int number = 0; ParseNumber(itemId, number))
    return ToText(NoUnlimitedAlias(static_cast<BoosterType>(number)));
  std::optional<BoosterType> type = ParseEnum<BoosterType>(itemId);
  bool isSpeltExactly = type && ToText(*type) == itemId;
  return isSpeltExactly ? ToText(NoUnlimitedAlias(*type)) : itemId;
}

bool Booster::IsUnlimited(BoosterType type) {
  return type >= BoosterType::UNLIMITED_MATCH5_RANDOM_REPLACEMENT &&
         type <= BoosterType::UNLIMITED_MATCH4_RANDOM_REPLACEMENT;
}

bool Booster::IsActive(BoosterType type) {
  if (!PlayerPersistenceManager::Exists()) return false;
  const auto& ends = PlayerRecord().unlimitedBoostersMs;
  auto end = ends.find(ToText(type));
  return end != ends.end() && PlayerClockManager::CurrentEpoch() < end->second;
}

bool Booster::AffectedByBooster(BoardBaseObject& piece) const {
  return piece.Info.Type != BoardPieceType::Booster;
}

void Booster::RequestUseBooster() const {
  if (!BoardManager::Instance()->CurrentSession()->LevelEditingEnabled)
    ThePlayer().RequestUseBooster(_type);
}
