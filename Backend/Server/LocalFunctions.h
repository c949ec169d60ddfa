#pragma once

#include <climits>
#include <functional>
#include <map>

#include "Engine/Core/Signal.h"
#include "Scripts/Services/Hosted/FunctionsService.h"

class CloudFunctions;
class LocalAuth;
struct Connection;

/// Carries calls to our back end's functions, unless it is told to reply otherwise.
class LocalFunctions : public FunctionsService {
 public:
  using Function = std::function<FunctionReply(const ValueMap& data)>;

  LocalFunctions(const Connection& connection, LocalAuth& auth, CloudFunctions& functions)
      : _connection(connection), _auth(auth), _functions(functions) {}

  void Call(const FunctionCall& call, Completion<FunctionReply> done) override;

  /// Fails the next `times` calls of a function with `status`.
  void Refuse(const std::string& name, StatusCode status, int times = INT_MAX);
  /// Replaces a function of the back end. An empty one restores it.
  void Replace(const std::string& name, Function function);

  /// Raised for every call that leaves the game, even if it never arrives.
  Signal<const FunctionCall&> Called;

 private:
  struct Refusal {
    StatusCode status = StatusCode::Ok;
    int times = 0;
  };

  FunctionReply Answer(const FunctionCall& call);

  const Connection& _connection;
  LocalAuth& _auth;
  CloudFunctions& _functions;
  std::map<std::string, Refusal> _refusals;
  std::map<std::string, Function> _replacements;
};
