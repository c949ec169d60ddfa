#pragma once

#include <functional>
#include <string>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Value.h"
#include "Scripts/App/Events.h"

/// The answer to one call of the back end.
struct TransactionResult {
  bool Success = false;
  std::string DataString;  ///< the error, when the back end has named one
  ValueMap DataObject;     ///< the reply's data
};

ENUM(ErrorContext, GameData, Player, Economy)

/// Data that the game cannot do without could not be had.
struct TransactionErrorEvent : GameEvent {
  ErrorContext Context = ErrorContext::GameData;
};

/// The one way to the back end's functions.
namespace PlayerTransactionManager {

using Callback = std::function<void(const TransactionResult&)>;

void CallBackendFunction(const std::string& functionName, const ValueMap& data, Callback callback);
/// The reply's "serverTime" is in milliseconds since 1970.
void FetchServerTime(Callback callback);
/// Each error is a map of "MESSAGE" and "CALLSTACK".
void SendClientErrors(Value::List errors, Callback callback = {});
/// The reply's "objectivesLeftByMovesRemaining" tells how a good play of the level goes.
void GetLevelCurve(int levelId, const std::string& levelVariant, int initialMoves, int initialObjectives, Callback callback);

/// Answers all calls; tests put in their own.
using BackEnd =
    std::function<TransactionResult(const std::string& functionName, const ValueMap& data)>;
void SetBackEnd(BackEnd backEnd);

}  // namespace PlayerTransactionManager
