#include "Scripts/Data/PlayerTransactionManager.h"

#include "Engine/Core/Reset.h"
#include "Engine/Time/Clock.h"

namespace {

/// Knows no player yet, only the time.
TransactionResult AnswerLocally(const std::string& functionName, const ValueMap&) {
  if (functionName != "GET_SERVER_TIME") return {};
  return {.Success = true, .DataObject = {{"serverTime", static_cast<std::int64_t>(Clock::Utc())}}};
}

PlayerTransactionManager::BackEnd backEnd = AnswerLocally;
const Reset reset([] { backEnd = AnswerLocally; });

}  // namespace

void PlayerTransactionManager::CallBackendFunction(const std::string& functionName,
                                                   const ValueMap& data, Callback callback) {
  TransactionResult result = backEnd(functionName, data);
  if (callback) callback(result);
}

void PlayerTransactionManager::FetchServerTime(Callback callback) {
  CallBackendFunction("GET_SERVER_TIME", {}, std::move(callback));
}

void PlayerTransactionManager::SendClientErrors(Value::List errors, Callback callback) {
  CallBackendFunction("CLIENT_ERROR", {{"ERRORS", std::move(errors)}}, std::move(callback));
}

void PlayerTransactionManager::GetLevelCurve(int levelId, const std::string& levelVariant, int initialMoves, int initialObjectives, Callback callback) {
  ValueMap data{{"levelId", levelId}, {"initialMoves", initialMoves}, {"initialObjectives", initialObjectives}};
  if (!levelVariant.empty()) data["variant"] = levelVariant;
  CallBackendFunction("getLevelCurve", data, std::move(callback));
}

void PlayerTransactionManager::SetBackEnd(BackEnd answers) { backEnd = std::move(answers); }
