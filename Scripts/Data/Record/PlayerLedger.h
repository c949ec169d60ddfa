#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "Engine/Data/Fields.h"

/// Keeps the record in step with others who know of what the player gets: the back end, the
/// platform's store, his other devices.
struct PlayerLedger {
  /// The kind of what is bought with real money.
  static constexpr const char* Purchases = "Purchases";

  /// When each thing was paid that somebody may tell of again, by its kind and id.
  std::map<std::string, std::map<std::string, std::int64_t>> Paid;
  /// Purchases that went to another device's record, in whose place the back end has put this one:
  /// the product by the transaction's id.
  std::map<std::string, std::string> Owed;
  /// In which offer each bundle was last bought with real money; it may be granted weeks later.
  std::map<std::string, std::string> Offers;
  /// The same of what has been granted, by the transaction's id: another record may come to owe it.
  std::map<std::string, std::string> GrantedOffers;

  /// The back end numbers the records that it takes. From which one this was made, and the device
  /// that had sent that.
  std::int64_t Number = 0;
  std::string Device;

  bool operator==(const PlayerLedger&) const = default;

  RECORD(Paid, Owed, Offers, GrantedOffers, Number, Device)
};
