#pragma once

#include <string>

#include "Engine/Data/Value.h"

/// The makers' customer support. Ours is in `Backend/Phone`; another takes its place by defining
/// `Instance`.
class SupportKit {
 public:
  static SupportKit& Instance();

  virtual void Install(const std::string& platformId, const std::string& domain,
                       const ValueMap& options) = 0;
  virtual void LogIn(const ValueMap& user) = 0;
  virtual void LogOut() = 0;
  virtual void ShowFaq(const ValueMap& options) = 0;
  virtual void ShowConversation(const ValueMap& options) = 0;

 protected:
  virtual ~SupportKit() = default;
};
