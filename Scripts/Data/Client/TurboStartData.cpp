#include "Scripts/Data/Client/TurboStartData.h"

#include "Engine/Core/Signal.h"
#include "Scripts/App/Commands/AppCommands.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/FileStorage.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/StoredDocument.h"

namespace {

/// The subscribers of one member, and its last value.
struct Owners {
  Signal<const Value&> onValue;
  std::optional<Value> lastValue;
};
std::map<std::string_view, Owners> ownersByMember;
bool isLoading = false;
const Reset resetTurboStartData([] { ownersByMember.clear(); });

bool IsBlank(const std::optional<std::string>& text) {
  return !text || text->find_first_not_of(" \t\r\n") == std::string::npos;
}

void AskForTerms(const std::string& country) {
  if (country.empty() || PlayerKeyValue::HasDataForKey(PlayerKeyValue::Key::TosAccepted)) return;
  CommandQueue::Instance().AddCommand(AppCommands::OpenToS(country), false,
                                      CommandQueue::ExclusivityType::KeepNewOnly);
}

/// None without a readable cache. An unreadable one is logged.
Value ReadCache() {
  std::optional<std::string> text = FileStorage::TryGetCachedData(Constants::TurboStartPath);
  if (IsBlank(text)) return {};
  try {
    return StoredDocument::Read(*text);
  } catch (const std::exception& error) {
    DebugLog::LogError(
        Format("[TurboStartData] Exception loading TurboStartData: {0}", error.what()));
    return {};
  }
}

Value CacheDocumentOf(const TurboStartData& record) {
  Value document = ToValue(record, {.onlyChanged = true});
  for (std::size_t i = 0; record.Bundles && i < record.Bundles->size(); ++i) {
    if ((*record.Bundles)[i].IsSubscriptionProduct())
      document["Bundles"].Items()[i]["IsSubscriptionProduct"] = true;
  }
  return document;
}

}  // namespace

void TurboStartData::Subscribe(std::string_view member, Counted* owner,
                               std::function<void(const Value&)> onValue) {
  const Field* field = FieldsOf<TurboStartData>().Find(member);
  if (!field) return DebugLog::LogError(Format("[TurboStartData] No member {0}", member));
  Owners& owners = ownersByMember[field->name];
  owners.onValue.Add([alive = Ref<Counted>(owner), onValue](const Value& value) {
    if (alive) onValue(value);
  });
  if (owners.lastValue) onValue(*owners.lastValue);
}

std::optional<TurboStartData> TurboStartData::Load() {
  const Value cached = ReadCache();
  if (cached.IsNone()) return std::nullopt;
  TurboStartData record;
  isLoading = true;
  record.Take(cached.Entries());  // does not throw
  isLoading = false;
  record._cachedHashes = record.Hashes();
  return record;
}

/// Uses only the cache's hashes: `Load` would hand out its old members again.
void TurboStartData::Refresh() {
  const auto known = DataConverter::ToObject<TurboStartData>(ReadCache());
  PlayerTransactionManager::TurboStart(
      known.EconomyHash, known.GameDataHash, known.EventHash,
      [](const TransactionResult& result) { TurboStartData().Take(result.DataObject); });
}

bool TurboStartData::IsLoading() { return isLoading; }

void TurboStartData::Take(const ValueMap& members) {
  for (const auto& [name, value] : members) {
    try {
      if (const Field* field = FieldsOf<TurboStartData>().Find(name))
        TakeMember(field->name, value);
    } catch (const std::exception& error) {
      DebugLog::LogError(Format("[TurboStartData] Could not take {0}: {1}", name, error.what()));
    }
  }
}

void TurboStartData::TakeMember(std::string_view member, const Value& value) {
  if (member == "Bundles") {
    // Without a catalogue no reward could be paid, so the loaded one stays.
    if (!value.IsList()) throw std::invalid_argument("it is no list");
    Bundles = DataConverter::ToObject<std::vector<StoreItem>>(value);
    EconomyManager::Instance().LoadEconomyData(*Bundles);
  } else {
    DataConverter::FromDictionary(*this, ValueMap{{std::string(member), value}});
  }
  if (member == "PlayerCountry") AskForTerms(PlayerCountry.value_or(""));

  Owners& owners = ownersByMember[member];
  owners.lastValue = value;
  owners.onValue(value);
}

void TurboStartData::SaveAsync() const {
  if (!IsValid() || Hashes() == _cachedHashes) return;
  FileStorage::SaveDataToCacheAsync(Constants::TurboStartPath,
                                    StoredDocument::Write(CacheDocumentOf(*this)), {});
}

bool TurboStartData::IsValid() const { return std::ranges::none_of(Hashes(), IsBlank); }
