#pragma once

#include <functional>
#include <string>

#include "Engine/Data/Value.h"

/// A present of the signed-in user that waits for his tap, or what he buys and has not paid yet. It
/// is kept on the device until then, for the game may end before.
class OwedPresent {
 public:
  /// The names lie in players' folders.
  explicit OwedPresent(std::string name) : _name(std::move(name)) {}

  /// None when nothing is owed.
  Value Kept() const;
  /// A map, in place of the one before. False when its "id" has been paid; one without gets an id.
  bool Keep(Value present);
  /// Pays what is kept, once.
  void Pay(const std::function<void()>& pay);

 private:
  std::string StorageKey() const;

  std::string _name;
};
