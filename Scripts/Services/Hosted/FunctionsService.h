#pragma once

#include <string>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Value.h"
#include "Engine/Tasks/Completion.h"

ENUM(StatusCode, Ok, Cancelled, Unknown, InvalidArgument, DeadlineExceeded, NotFound, AlreadyExists,
     PermissionDenied, ResourceExhausted, FailedPrecondition, Aborted, OutOfRange, Unimplemented,
     Internal, Unavailable, DataLoss, Unauthenticated)

struct FunctionCall {
  std::string Name;
  ValueMap Data;
  std::string Region;  ///< empty for the default one
};

struct FunctionReply {
  StatusCode Status = StatusCode::Cancelled;
  Value Data;
};

/// Calls the back end's functions, in the name of the signed-in user. A hosted service itself
/// refuses calls with `ResourceExhausted` when it is too busy, and may write 1 as 1.0 in replies.
class FunctionsService {
 public:
  virtual ~FunctionsService() = default;
  virtual void Call(const FunctionCall& call, Completion<FunctionReply> done) = 0;
};
