#include "Backend/Server/LocalFunctions.h"

#include "Backend/Server/CloudFunctions.h"
#include "Backend/Server/Connection.h"
#include "Backend/SignIn/LocalAuth.h"

void LocalFunctions::Call(const FunctionCall& call, Completion<FunctionReply> done) {
  Called(call);
  _connection.Deliver(std::move(done), Answer(call));
}

FunctionReply LocalFunctions::Answer(const FunctionCall& call) {
  if (_connection.IsOffline) return {StatusCode::Unavailable};
  if (Refusal& refusal = _refusals[call.Name]; refusal.times > 0) {
    --refusal.times;
    return {refusal.status};
  }
  if (Function replacement = _replacements[call.Name]) return replacement(call.Data);
  return _functions.Answer(call, _auth.Token());
}

void LocalFunctions::Refuse(const std::string& name, StatusCode status, int times) {
  _refusals[name] = {status, times};
}

void LocalFunctions::Replace(const std::string& name, Function function) {
  _replacements[name] = std::move(function);
}
