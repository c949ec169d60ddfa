#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "Engine/Data/Fields.h"

/// Keeps the record consistent with the back end, the platform's store and the player's other
/// devices.
struct PlayerLedger {
  /// The kind in `Paid` for purchases with real money.
  static constexpr const char* Purchases = "Purchases";

  /// When each mail, present or purchase was paid, by kind and id, so that none is paid twice.
  std::map<std::string, std::map<std::string, std::int64_t>> Paid;
  /// Purchases still to be granted, because the record that had them was replaced by this one: the
  /// product by transaction id.
  std::map<std::string, std::string> Owed;
  /// The offer in which each bundle was last bought with real money. It may be granted weeks later.
  std::map<std::string, std::string> Offers;
  /// The offer of each granted purchase, by transaction id, in case another record comes to owe it.
  std::map<std::string, std::string> GrantedOffers;

  /// The back end's number of the record that this one continues, and the device that sent it.
  std::int64_t Number = 0;
  std::string Device;

  bool operator==(const PlayerLedger&) const = default;

  RECORD(Paid, Owed, Offers, GrantedOffers, Number, Device)
};
