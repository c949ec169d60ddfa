#pragma once

#include <functional>
#include <string>

#include "Engine/Data/Value.h"

/// A present that the player has not taken yet, or a purchase that they have not paid. It is stored
/// per user, because the game may end first.
class OwedPresent {
 public:
  /// `name` is part of a stored key: never change it.
  explicit OwedPresent(std::string name) : _name(std::move(name)) {}

  /// None if nothing is owed.
  Value Kept() const;
  /// Replaces what is kept by this map. False if its "id" was already paid; a missing id is added.
  bool Keep(Value present);
  /// Runs `pay` once, if anything is kept.
  void Pay(const std::function<void()>& pay);

 private:
  std::string StorageKey() const;

  std::string _name;
};
