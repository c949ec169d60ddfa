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

/// What the back end tells at every start. It is cached, so that the next start need not wait for
/// it. Each member goes to whoever owns that part of the game the moment it is read, from the cache
/// and again from the reply.
struct TurboStartData {
  /// Tell the back end what is known here already.
  std::optional<std::string> EconomyHash, GameDataHash, EventHash;
  int LeagueTier = 0;
  std::optional<std::string> PlayerCountry;
  /// Version tables, as JSON texts.
  std::optional<std::string> RegionHashes, LevelHashes, GameDataVersions;
  std::optional<std::vector<StoreItem>> Bundles;
  Value Events;
  /// Only handed on, never cached.
  Value PendingTeamRequests, Team, TeamEventConfig, DailyLogin;

  /// Hands a member's values to its owner for as long as that lives, the last one at once:
  ///   TurboStartData::Subscribe("LevelHashes", this, [this](const Value& table) { ... });
  static void Subscribe(std::string_view member, Counted* owner,
                        std::function<void(const Value&)> onValue);

  /// Hands out what is cached; none without a cache that can be read.
  static std::optional<TurboStartData> Load();
  /// Asks anew, for much of it tells of the player, and another one has come.
  static void Refresh();
  /// What the owners are just being handed is the cache's, and may be outdated.
  static bool IsLoading();
  /// Replaces the members that the map names. One that fails is logged, and the others are taken.
  void Take(const ValueMap& members);
  /// Only when it is valid and a hash has changed.
  void SaveAsync() const;
  bool IsValid() const;

  // The back end writes all of them with a small first letter, and so do the makers.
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
