#pragma once

#include "Scripts/App/Core/Singletons.h"

/// The player's profile and friends at the social network.
class SocialManager : public SingletonObject<SocialManager> {
 public:
  /// Forgets all that the social network has told.
  void Logout() {}
};
