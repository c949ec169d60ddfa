#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Engine/Data/Value.h"
#include "Scripts/Data/Economy/StoreItem.h"

class Counted;

/// The back end's reply to every start of the game, cached so that the next start need not wait for
/// it. Each member is handed to its subscribers as soon as it is read, first from the cache, then
/// from the reply.
struct TurboStartData {
  /// Identify the data that the device already has.
  std::optional<std::string> EconomyHash, GameDataHash, EventHash;
  int LeagueTier = 0;
  std::optional<std::string> PlayerCountry;
  /// Version tables, as JSON texts.
  std::optional<std::string> RegionHashes, LevelHashes, GameDataVersions;
  std::optional<std::vector<StoreItem>> Bundles;
  Value Events;
  /// Never cached.
  Value PendingTeamRequests, Team, TeamEventConfig, DailyLogin;

  /// Passes each value of a member to `onValue` while `owner` lives, the last one at once:
  ///   TurboStartData::Subscribe("LevelHashes", this, [this](const Value& table) { ... });
  static void Subscribe(std::string_view member, Counted* owner,
                        std::function<void(const Value&)> onValue);

  /// Hands out the cached members. None without a readable cache.
  static std::optional<TurboStartData> Load();
  /// Asks the back end again, because another account has signed in.
  static void Refresh();
  /// Whether subscribers are being given cached values, which may be outdated.
  static bool IsLoading();
  /// Replaces the members that the map names. A member that fails is logged and skipped.
  void Take(const ValueMap& members);
  /// Caches this if it is valid and a hash has changed.
  void SaveAsync() const;
  bool IsValid() const;

  // The back end's replies and `TurboStart.json` start these names with a small letter.
  RECORD(Named(EconomyHash, "EconomyHash").Old("economyHash"),
         Named(GameDataHash, "GameDataHash").Old("gameDataHash"),
         Named(EventHash, "EventHash").Old("eventHash"),
         Named(LeagueTier, "LeagueTier").Old("leagueTier"), PlayerCountry,
         Named(RegionHashes, "RegionHashes").Old("regionHashes"),
         Named(LevelHashes, "LevelHashes").Old("levelHashes"),
         Named(GameDataVersions, "GameDataVersions").Old("gameDataVersions"),
         Named(Bundles, "Bundles").Old("bundles"), Named(Events, "Events").Old("events"),
         Named(PendingTeamRequests, "PendingTeamRequests").ReadOnly(),
         Named(Team, "Team").ReadOnly(), Named(TeamEventConfig, "TeamEventConfig").ReadOnly(),
         Named(DailyLogin, "DailyLogin").ReadOnly(), Unsaved(_cachedHashes))

 private:
  void TakeMember(std::string_view member, const Value& value);
  std::vector<std::optional<std::string>> Hashes() const {
    return {EconomyHash, GameDataHash, EventHash};
  }

  std::vector<std::optional<std::string>> _cachedHashes;
};
